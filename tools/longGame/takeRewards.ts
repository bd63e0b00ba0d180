import { ONE_SECOND } from '../../framework/core/time/durations';
import type { BattlePassMissionLogic } from '../../framework/missions/BattlePassMissionLogic';
import { quarvel } from '../../framework/quarvel';
import { findBattlePass } from '../../merge/model/battlePass';
import { Families } from '../../merge/model/families/Families';
import type { Hand } from './Hand';
import { receive } from './useWindow';

/** Time to find and read something in a window. */
const LOOK = 3 * ONE_SECOND;
/** Level that opens the library. */
const LIBRARY_LEVEL = 3;

/** Takes rewards that wait in windows. Returns false when there are none. */
export function takeRewards(hand: Hand): boolean {
  const isBusy = [lookAtNewUnits, takeDailyGoals, climbLadder].map((take) => take(hand)).includes(true);
  if (isBusy) hand.wait(LOOK);
  return isBusy;
}

/** Opens new units in the library, which pays for each. */
function lookAtNewUnits({ game: { gameLevel, unitsLibrary } }: Hand): boolean {
  if (gameLevel.getLevel() < LIBRARY_LEVEL) return false;
  const units = Object.values(Families).flatMap(({ code, units }) => units.map((_, stage) => ({ code, stage })));
  const fresh = units.filter((unit) => unitsLibrary.isFresh(unit));
  for (const unit of fresh) unitsLibrary.removeFresh(unit);
  return fresh.length > 0;
}

function takeDailyGoals(hand: Hand): boolean {
  const tasks = quarvel.dailyTasks.getNotCollectedTasks();
  for (const task of tasks) {
    receive(hand, task.getReward());
    quarvel.dailyTasks.collect(task);
  }
  return tasks.length > 0;
}

/** Takes the next reward of the battle pass for which there is room. */
function climbLadder(hand: Hand): boolean {
  const pass = (findBattlePass()?.logic as BattlePassMissionLogic | undefined)?.battlePass;
  if (!pass) return false;
  pass.onCompleteLevel = ({ energy = 0 }, _level, done) => {
    hand.game.addReward('energy', energy);
    done();
  };
  pass.showProgress();
  const level = pass.levels.findIndex((_, index) => pass.findReward(index, false));
  if (level < 0) return false;
  receive(hand, pass.findReward(level, false)!);
  pass.take(level, false);
  return true;
}
