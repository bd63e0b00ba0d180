import { FogBlock } from '../fog/FogBlock';
import { MergeAdviceBaseLogic } from './MergeAdviceBaseLogic';
import type { Move } from './Move';

/** Finds a fog block that can be opened now. Its targets are ids of fog blocks. */
export class MergeAdviceOpenFogLogic extends MergeAdviceBaseLogic {
  override findMove(): Move | undefined {
    const block = (this.targets ?? [])
      .map((id) => this.game.fogs.getBlockById(String(id)))
      .find((one) => one?.head && one.state === FogBlock.CANOPEN);
    return block?.head && { cells: [{ x: block.head.x, y: block.head.y }], fogView: ['openfog'] };
  }
}
