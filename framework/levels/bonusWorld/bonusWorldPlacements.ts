import { missionTypes } from '../../data/missionTypes';
import { ActionPlayer } from '../../flow/ActionPlayer';
import { FREE_FOCUS, type Placement } from '../../flow/placements/Placement';
import { quarvel } from '../../quarvel';
import type { BonusWorld } from './BonusWorld';
import type { BonusWorldMissionLogic } from './BonusWorldMissionLogic';

/** Time for the animation of the passed level, before its chest opens. */
const PROGRESS_MS = 2000;

/** Returns the bonus world whose scene is open. */
function findShown(): BonusWorld | undefined {
  if (!quarvel.environment.isBonusWorldScene()) return undefined;
  const mission = quarvel.missionManager.findByType(missionTypes.TYPE_BONUS_WORLD);
  return (mission?.logic as BonusWorldMissionLogic | undefined)?.bonusWorld;
}

function showReward(world: BonusWorld): void {
  const wasPassed = world.levelPassed;
  if (wasPassed) world.animateChangeProgress();
  const wait = wasPassed ? [ActionPlayer.delay(PROGRESS_MS)] : [];
  quarvel.metha.display({ focus: 'bonusWorldReward', actions: [...wait, world.giveReward] });
}

/** Shows what has changed in the bonus world since the last visit. */
export const bonusWorldPlacements = (): Placement[] => [
  {
    name: 'bonusWorldReward',
    at: FREE_FOCUS,
    priority: 2,
    filter: () => Boolean(findShown()?.getAvailableReward()),
    action: () => showReward(findShown()!),
  },
  {
    name: 'bonusWorldProgress',
    at: FREE_FOCUS,
    priority: 1,
    filter: () => Boolean(findShown()?.levelPassed),
    action: () => findShown()?.animateChangeProgress(),
  },
  {
    name: 'bonusWorldFinished',
    at: FREE_FOCUS,
    filter: () => Boolean(findShown()?.isFinished()),
    action: () => quarvel.metha.display({ focus: 'bonusWorldFinished', action: findShown()!.finish }),
  },
];
