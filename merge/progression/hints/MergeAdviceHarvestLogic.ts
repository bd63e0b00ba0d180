import { MergeAdviceBaseLogic } from './MergeAdviceBaseLogic';
import type { Move } from './Move';

/** Finds a unit that can be collected with a tap. */
export class MergeAdviceHarvestLogic extends MergeAdviceBaseLogic {
  override findMove(): Move | undefined {
    const unit = this.listAvailableUnits().find((one) => {
      const { collectible, divideCollectible, resourceCollectible } = one.getData();
      return collectible || divideCollectible || resourceCollectible;
    });
    return unit && { cells: [{ x: unit.x, y: unit.y }] };
  }
}
