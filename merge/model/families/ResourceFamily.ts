import { createPrize } from './createPrize';
import type { FamilyDraft, StageData } from './Family';
import { ShapeSquare } from './shapes';

/** Wood alone has the step of 15 seconds, so that a new player soon sees a worker finish. */
const buildTimes = ['0 seconds', '0 seconds', '15 seconds', '40 seconds', '1 minute', '5 minute', '15 minute'].concat(
  [2, 4, 8, 12, 14, 16, 18, 20, 22].map((hours) => `${hours} hour`),
);
const exp = [0, 1, 2, 3, 5, 10, 15, 25, 150, 300, 500, 1000, 3000, 5000, 8000];
const coins = [0, 0, 1, 2, 3, 5, 10, 15, 20, 25, 30, 35, 40, 45, 50];

/**
 * A building material and its castle. The highest item can't merge: it goes to the scaffold (stage `last` - 1), which
 * becomes the castle (stage `last`).
 */
export function ResourceFamily(last: number, code: string): FamilyDraft {
  const collectedStage = last - 2;
  const steps = code === 'wood' ? buildTimes : buildTimes.filter((time) => time !== '15 seconds');

  const ladder = Array.from({ length: collectedStage + 1 }, (_, stage): StageData => {
    const data = { buildable: steps[stage] ?? steps.at(-1), ...createPrize(exp[stage], coins[stage]) };
    if (stage === collectedStage) return { ...data, unmergeable: true, resourceCollectible: true, pulsing: true };
    return stage < 2 ? { ...data, removable: true } : data;
  });
  const scaffold: StageData = {
    unmergeable: true,
    temporary: true,
    multicell: ShapeSquare,
    important: true,
    upgradable: { stages: 5, level: 0, collectedStage, moveToNextStageOnUpgrade: true, changeImageStages: [2] },
  };
  const castle: StageData = {
    unmergeable: true,
    multicell: ShapeSquare,
    important: true,
    castle: true,
    upgradable: { stages: 5, level: 1, collectedStage },
    buildable: '24 hour',
    ...createPrize(10 * exp[collectedStage]!, 75),
  };
  return { type: 'resource', units: [...ladder, scaffold, castle] };
}
