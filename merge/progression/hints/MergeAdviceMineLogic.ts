import { Mineable } from '../../model/components/Mineable';
import { MergeAdviceBaseLogic } from './MergeAdviceBaseLogic';
import type { Move } from './Move';

/** Finds a source for a free worker; the most mined one comes first. */
export class MergeAdviceMineLogic extends MergeAdviceBaseLogic {
  override findMove(): Move | undefined {
    const { workers } = this.game;
    if (!workers.findFree()) return undefined;
    const [mine] = this.listAvailableUnits()
      .flatMap((unit) => unit.findComponent(Mineable) ?? [])
      .filter((one) => one.state === Mineable.STATES.WAIT && !workers.findAssigned(one.unit))
      .sort((a, b) => b.mined - a.mined);
    return mine && { cells: [{ x: mine.unit.x, y: mine.unit.y }], unitView: ['energy'] };
  }
}
