import { LAYER_FOG } from '../../model/mapLayers';
import { FogBlock } from './FogBlock';
import type { Fogs } from './Fogs';
import { FogsConfig } from './FogsConfig';
import { BEHIND_OBSTACLE, markReach } from './markReach';

/** The part of the map's view that this module needs. */
interface MapView {
  getCell?(layer: number, x: number, y: number): unknown;
}

/** Fog over opened cells that can't be reached yet because a tree or a rock is in the way. */
export class FogBlockedGround extends FogBlock {
  static readonly ID = 'blockedGroundFog';

  constructor(fogs: Fogs) {
    super(fogs, FogBlockedGround.ID, {});
    this.state = FogBlock.CANTOPEN;
  }

  override click(): void {
    this.game.onHintMessage('messages:FogBlockedGround.clickMessage');
  }

  updateBlockedGrounds(): void {
    const { map } = this.game;
    const marks = this.markReach();
    const isCutOff = (x: number, y: number) => marks[x + y * map.width] === BEHIND_OBSTACLE;
    for (let y = 0; y < map.height; y++)
      for (let x = 0; x < map.width; x++)
        if (isCutOff(x, y) && !map.getFog(x, y) && this.hasPlaceInView(x, y)) this.add(x, y);

    const clear = this.tiles.filter((tile) => !isCutOff(tile.x, tile.y));
    this.tiles = this.tiles.filter((tile) => isCutOff(tile.x, tile.y));
    for (const tile of clear) tile.open();
  }

  private markReach(): Uint8Array {
    const { map } = this.game;
    return markReach(
      map,
      Object.keys(FogsConfig).flatMap((id) => map.regions[id]?.head ?? []),
      {
        isClosed: (x, y) => {
          const block = map.getFog(x, y)?.fogBlock;
          return !!block && block !== this;
        },
        isObstacle: (x, y) =>
          (!!map.getFog(x, y) && !!this.fogs.getFakeUnit(x, y)?.grounded) || !!map.getUnit(x, y)?.isGrounded(),
      },
    );
  }

  /** The map's view creates fog cells only once: fog can't be added where there was none at that time. */
  private hasPlaceInView(x: number, y: number): boolean {
    const view = this.game.map.getView() as MapView | undefined;
    return !view?.getCell || !!view.getCell(LAYER_FOG, x, y);
  }
}
