import { Buildable } from '../../model/components/Buildable';
import { MergeAdviceBaseLogic } from './MergeAdviceBaseLogic';
import type { Move } from './Move';

/** Finds a building site without a worker. */
export class MergeAdviceBuildLogic extends MergeAdviceBaseLogic {
  override findMove(): Move | undefined {
    const { workers } = this.game;
    const site = this.listAvailableUnits().find((unit) => !Buildable.IsBuilt(unit) && !workers.findAssigned(unit));
    return site && { cells: [{ x: site.x, y: site.y }], unitView: ['build'] };
  }
}
