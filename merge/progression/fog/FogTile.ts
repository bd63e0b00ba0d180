import { noop } from '../../../framework/core/noop';
import type { Cell } from '../../model/Cell';
import { Game } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import { LAYER_FOG, LAYER_UNITS } from '../../model/mapLayers';
import type { MapUnit } from '../../model/readMapUnit';
import type { FogBlock } from './FogBlock';

/** The fog over one cell. It hides what the level put there until it lifts. */
export class FogTile implements Cell {
  onOpen: () => void = noop;
  onUpdateState: (state: number) => void = noop;
  onClick: () => void = noop;

  constructor(
    readonly x: number,
    readonly y: number,
    /** Forgotten once the cell is open. */
    public fogBlock: FogBlock | undefined,
    /** Where the signs of the block stand. */
    readonly isHead = false,
  ) {
    this.game.map.add(LAYER_FOG, x, y, this);
    this.game.map.onAdd(LAYER_FOG, x, y, this);
  }

  clear(): void {
    this.onOpen = this.onUpdateState = this.onClick = noop;
  }

  /** The player touched the cell. */
  onClickEvent(): void {
    this.fogBlock?.click();
  }

  updateState(state: number): void {
    this.onUpdateState(state);
  }

  /** Whether another piece of land, or none, begins beside the cell. */
  isBorderFog({ x, y }: Cell): boolean {
    return this.game.map.getFog(this.x + x, this.y + y)?.fogBlock !== this.fogBlock;
  }

  /** What the level puts on the cell. */
  getFakeUnit(): MapUnit | undefined {
    return this.fogBlock?.fogs.getFakeUnit(this.x, this.y);
  }

  /** The cell comes to light, and with it whoever is there. */
  open(): void {
    const { map } = this.game;
    const { x, y } = this;
    const record = this.getFakeUnit();
    map.remove(LAYER_FOG, x, y);
    // Something of the player's own that got here first stays.
    if (record && !map.getUnit(x, y)) {
      const unit = this.game.place(record, this);
      map.onAdd(LAYER_UNITS, x, y, unit);
      this.game.onUnitAvailable(unit);
      unit.onFogOpen();
    }
    this.onOpen();
    this.fogBlock = undefined;
  }

  private get game(): Merge {
    return Game.currentGame as Merge;
  }
}
