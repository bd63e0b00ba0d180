import { noop } from '../../../framework/core/noop';
import type { Cell } from '../../model/Cell';
import { getGame } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import { LAYER_FOG, LAYER_UNITS } from '../../model/mapLayers';
import type { MapUnit } from '../../model/readMapUnit';
import type { FogBlock } from './FogBlock';

/** Fog over one cell. The level's unit is created when the fog opens. */
export class FogTile implements Cell {
  onOpen: () => void = noop;
  onUpdateState: (state: number) => void = noop;
  onClick: () => void = noop;

  constructor(
    readonly x: number,
    readonly y: number,
    /** Undefined once the cell is open. */
    public fogBlock: FogBlock | undefined,
    /** True for the cell that shows the block's price and conditions. */
    readonly isHead = false,
  ) {
    this.game.map.add(LAYER_FOG, x, y, this);
    this.game.map.onAdd(LAYER_FOG, x, y, this);
  }

  clear(): void {
    this.onOpen = this.onUpdateState = this.onClick = noop;
  }

  onClickEvent(): void {
    this.fogBlock?.click();
  }

  updateState(state: number): void {
    this.onUpdateState(state);
  }

  /** True when the neighbour in this direction belongs to another fog block or to none. */
  isBorderFog({ x, y }: Cell): boolean {
    return this.game.map.getFog(this.x + x, this.y + y)?.fogBlock !== this.fogBlock;
  }

  /** Returns the unit that the level puts on this cell. */
  getFakeUnit(): MapUnit | undefined {
    return this.fogBlock?.fogs.getFakeUnit(this.x, this.y);
  }

  /** Removes the fog and creates the level's unit. */
  open(): void {
    const { map } = this.game;
    const { x, y } = this;
    const record = this.getFakeUnit();
    map.remove(LAYER_FOG, x, y);
    // A unit of the player on this cell stays; the level's unit is dropped.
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
    return getGame();
  }
}
