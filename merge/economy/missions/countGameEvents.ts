/*
 * Turns events of the merge island into progress on daily tasks. A table keyed by event type holds
 * the rules; the listener on the event bus looks up the rule for an event and hands it the event
 * with a report function, which passes its arguments on to the daily tasks. Event types without a
 * rule change nothing.
 */
import type { TaskDetail } from '../../../framework/missions/DailyTask';
import { dailyTaskTypes } from '../../../framework/missions/dailyTaskTypes';
import { quarvel } from '../../../framework/quarvel';
import type { GameEvents, GameEventType } from '../../model/gameEvents';
import type { Unit } from '../../model/Unit';

type Report = (type: number, amount?: number, detail?: TaskDetail) => void;

const isSource = (unit: Unit) => unit.getType() === 'source';
const isSoldier = (unit: Unit) => unit.code === 'wands';

/** Maps game events to the daily tasks that count them. */
const rules: { [E in GameEventType]?: (event: GameEvents[E], report: Report) => void } = {
  mine({ affected }, report) {
    if (isSource(affected)) report(dailyTaskTypes.DESTROY_ENT);
  },
  completemining: (_event, report) => report(dailyTaskTypes.USE_WORKER),
  build: (_event, report) => report(dailyTaskTypes.USE_WORKER),
  merge({ affected }, report) {
    report(dailyTaskTypes.MERGE, 1, { mergeAmount: affected.length });
    // One merge can report twice. Two wood units and a last-stage crystal count for MERGE with
    // mergeAmount 3 and once for USE_RAINBOW, however many crystals took part.
    if (affected.some((unit) => unit.code === 'crystal' && unit.isLast())) report(dailyTaskTypes.USE_RAINBOW);
  },
  harvest({ affected }, report) {
    if (affected.getType() === 'fruit') report(dailyTaskTypes.HARVEST_FRUITS);
  },
  prizeharvested({ affected }, report) {
    if (affected.getType() === 'chest') report(dailyTaskTypes.OPEN_CHEST);
  },
  spawn({ unit, affected }, report) {
    // `affected` is a list only when the unit comes from a merge.
    if (!Array.isArray(affected)) return;
    // Compares the new unit with the first parent of the same sort, so both must pass the test and
    // the stage must have risen.
    const hasGrown = (isOne: (unit: Unit) => boolean) => {
      const parent = affected.find(isOne);
      return parent !== undefined && isOne(unit) && unit.stage > parent.stage;
    };
    if (hasGrown(isSource)) report(dailyTaskTypes.CREATE_SOURCE);
    else if (hasGrown(isSoldier)) report(dailyTaskTypes.MERGE_SOLDIERS);
  },
};

/** Lets the island's events advance the daily tasks. Call it once after the event bus is created. */
export function countGameEvents(): void {
  // Reads quarvel.dailyTasks at each report, so a later replacement still gets the progress. The
  // bus is read just once.
  const report: Report = (...progress) => quarvel.dailyTasks.addProgress(...progress);
  quarvel.eventBus.on('gameEvent', <E extends GameEventType>(type: E, event: GameEvents[E]) =>
    rules[type]?.(event, report),
  );
}
