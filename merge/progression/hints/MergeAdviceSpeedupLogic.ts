import { parseInterval } from '../../../framework/core/time/parseInterval';
import { Buildable } from '../../model/components/Buildable';
import { Mineable } from '../../model/components/Mineable';
import type { Unit } from '../../model/Unit';
import { MergeAdviceBaseLogic } from './MergeAdviceBaseLogic';
import type { Move } from './Move';

/** Finds the job with the shortest time left that a speed-up can end. */
export class MergeAdviceSpeedupLogic extends MergeAdviceBaseLogic {
  override findMove(): Move | undefined {
    const [unit] = this.game.workers
      .listBusy()
      .sort((a, b) => a.getTimeLeft() - b.getTimeLeft())
      .flatMap((worker) => (worker.unit && takesTime(worker.unit) ? worker.unit : []));
    return unit && { cells: [{ x: unit.x, y: unit.y }], unitView: ['speedup'] };
  }
}

function takesTime(unit: Unit): boolean {
  const mine = unit.findComponent(Mineable);
  return !!unit.findComponent(Buildable)?.time || (!!mine && parseInterval(mine.getTask().time) !== 0);
}
