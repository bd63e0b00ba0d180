import { missionEvents } from '../../data/missionEvents';
import { missionSemaphores } from '../../data/missionSemaphores';
import { Metha } from '../../flow/Metha';
import { dailyTaskTypes } from '../../missions/dailyTaskTypes';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';
import { findBeatenFriend } from '../friends/findBeatenFriend';
import { GameBase, type Outcome } from '../game/GameBase';
import type { RewardKind } from '../game/levelRewards';

/** Board games that took longer aren't reported as finished: the player has paused. */
const LONGEST_BOARD_GAME_MS = 300_000;

/**
 * Counts the outcome of a level and pays its rewards, before anything is shown: closing the page during the animations
 * loses nothing, and the saved game can't be won twice.
 */
export function recordOutcome(game: GameBase, level: Level, outcome: Outcome): void {
  const { placements, metha, missionManager } = quarvel;
  game.removeSave();
  quarvel.synchronizer.addUpdateTask('games');
  placements.run('AFTER_GAME_FINISH');
  if (level.isRegular()) metha.getMainObject().gamePlayed(outcome, game);
  const lantern = missionManager.getRunningMission(missionSemaphores.SEMAPHORE_CUSTOM_LANTERN);
  lantern?.logic?.onLevelOutcome?.(level, outcome);
  if (outcome === GameBase.OUTCOME_VICTORY) recordVictory(game, level);
  if (outcome === GameBase.OUTCOME_LOST) {
    quarvel.dailyTasks.setProgress(dailyTaskTypes.PASS_LEVELS_IN_ROW, 0);
    placements.run('LOSE');
  }
}

/** True when the player has won a level with more points than all friends. */
export const becomesChampion = (level: Level): boolean =>
  Boolean(quarvel.config.results) && level.isRegular() && level.isChampion();

function recordVictory(game: GameBase, level: Level): void {
  const { dailyTasks, placements, missionManager, user } = quarvel;
  const isCurrent = level.isRegular() && level.isCurrentLevel();
  if (findBeatenFriend(level)) dailyTasks.addProgress(dailyTaskTypes.BEAT_FRIEND);
  if (level.isRegular() && level.isNew()) dailyTasks.addProgress(dailyTaskTypes.PASS_LEVELS_IN_ROW);
  if (isCurrent) dailyTasks.addProgress(dailyTaskTypes.PASS_LEVEL);
  if (becomesChampion(level)) dailyTasks.addProgress(dailyTaskTypes.LEVEL_CHAMPION);
  placements.run('VICTORY');
  reportVictory(game, level);
  if (level.episode.isDailyCup()) {
    quarvel.dailyCup?.addAmount(game.getDailyCupStars());
    quarvel.playSession.set('daily_cup_players', true);
  }
  if (level.episode.isDailyLevel()) quarvel.dailyLevel?.onWin(level);
  for (const [kind, amount] of Object.entries(game.rewards)) game.payReward(kind as RewardKind, amount);
  missionManager.dispatchEvent(missionEvents.EVENT_LEVEL_FINISH, { level });
  // In a knockout, the start of the next round does this.
  if (isCurrent && quarvel.metha.getType() !== Metha.KNOCKOUT) user.incLevel();
}

/**
 * Reports each victory as `level_finish`, and the first one on a level as `lev_finish`. The server knows all events by
 * these names, also the misspelt one.
 */
function reportVictory(game: GameBase, level: Level): void {
  const { eventLogger, abTest, config } = quarvel;
  const { hash } = level;
  const time = game.timer.getTime();
  eventLogger.logEvent('level_passed_time', { hash, passedTime: time });
  if (game.collectedBoosterCell) eventLogger.logEvent('booster_cell_recevied');
  const isBonusWorld = level.episode.isBonusWorldLevel();
  if (!level.isRegular() && !isBonusWorld) return;
  if (game.leftMoves !== undefined) eventLogger.logEvent('level_left_moves', { hash, leftMoves: game.leftMoves });
  if (config.type === 'match3' && !isBonusWorld && game.stars !== undefined)
    eventLogger.logEvent('level_stars', { hash, stars: game.stars });
  if (config.type !== 'board' || time <= LONGEST_BOARD_GAME_MS) eventLogger.logEvent('level_finish', { hash });
  if (level.isNew() || isBonusWorld) eventLogger.logEvent('lev_finish', { hash });
  if (abTest.group) eventLogger.logEvent(`abtest_${abTest.group}_level_finish`);
}
