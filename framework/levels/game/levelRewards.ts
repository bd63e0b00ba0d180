import type { Mission } from '../../missions/Mission';
import type { LevelReward } from '../../missions/MissionEntry';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';

/**
 * Rewards of a won level, in the order in which the victory window pays them. `clover` is an item of the tournament
 * within the levels, `background_clover` one of a long mission such as the battle pass.
 */
export type RewardKind = 'clover' | 'background_clover' | 'piggyBank' | 'exp' | 'gold' | 'booster';
export type LevelRewards = Partial<Record<RewardKind, number>>;

const EXP_PRIZE = 1;
const HARD_LEVEL_EXP_PRIZE = 3;

/** Gold for a level of word, card and picture games. */
const isGoldGame = () => ['board', 'solitaire', 'differences'].includes(quarvel.config.type);

export function calcLevelRewards(level: Level, gameMission?: Mission, backgroundMission?: Mission): LevelRewards {
  const rewards: LevelRewards = {};
  if (gameMission) rewards.clover = 0;
  if (backgroundMission) rewards.background_clover = pickByDifficulty(level, backgroundMission.getLevelReward());
  const { piggyBank, user } = quarvel;
  if (piggyBank.isActive() && !piggyBank.isFull()) rewards.piggyBank = piggyBank.getAddAmount();
  if (level.isRegular() && level.isNew() && user.expAvailable())
    rewards.exp = level.isHard() ? HARD_LEVEL_EXP_PRIZE : EXP_PRIZE;
  const gold = calcBasicGoldReward(level);
  if (gold) rewards.gold = gold;
  return rewards;
}

export function calcBasicGoldReward(level: Level): number | undefined {
  const { episode } = level;
  const isPaid =
    level.isCurrentLevel() || episode.isDailyCup() || episode.isDailyLevel() || episode.isBonusWorldLevel();
  if (!isGoldGame() || !(isPaid || quarvel.config.editorMode)) return undefined;
  if (level.isHard()) return 30;
  return level.isTricky() ? 20 : 10;
}

function pickByDifficulty(level: Level, [normal, hard, tricky = 0]: LevelReward): number {
  if (level.isTricky()) return tricky;
  return level.isHard() ? hard : normal;
}

/** Pays the mission's amount for this level in the mission's own currency. */
export function payMission(mission: Mission, amount: number): void {
  if (mission.logic?.takeLevelReward) mission.logic.takeLevelReward(amount);
  else mission.updateCurrency(amount);
}
