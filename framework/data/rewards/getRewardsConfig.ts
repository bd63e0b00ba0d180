import type { GameType } from '../../core/config/gameKinds';
import { quarvel } from '../../quarvel';
import type { RewardsConfig } from './RewardsConfig';
import { boardRewards } from './tables/boardRewards';
import { differencesRewards } from './tables/differencesRewards';
import { match3BonusWorld, match3Rewards } from './tables/match3Rewards';
import { mergeRewards } from './tables/mergeRewards';
import { projectRewards } from './tables/projectRewards';
import { solitaireRewards } from './tables/solitaireRewards';

type Game = Pick<typeof quarvel.config, 'type' | 'name'>;

const rewardsByType: Record<GameType, Partial<RewardsConfig>> = {
  merge: mergeRewards,
  match3: match3Rewards,
  board: boardRewards,
  solitaire: solitaireRewards,
  differences: differencesRewards,
};

const bonusWorld: RewardsConfig['BonusWorld'] = [
  { level: 3, reward: { boosters: { 13: 1, 14: 1 } } },
  { level: 8, reward: { gold: 50, boosters: { 13: 1, 14: 1 } } },
  { level: 15, reward: { gold: 200, boosters: { 13: 1, 14: 1, 15: 1 } } },
];

/** Returns the rewards of the running game. The entries are shared: copy one before you change it. */
export function getRewardsConfig(game: Game = quarvel.config): RewardsConfig {
  return {
    Packs: [],
    Tournament: {},
    DailyCup: {},
    ...rewardsByType[game.type],
    ...projectRewards[game.name],
    BonusWorld: game.type === 'match3' ? match3BonusWorld : bonusWorld,
  };
}
