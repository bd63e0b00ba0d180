import { Node } from '../../../engine';
import type { UnitReward } from '../../data/rewards/Reward';
import type { RewardWindow } from './RewardWindow';

/** What a type of game adds to rewards. */
export const rewardsInGame = {
  /** Draws a unit. */
  createUnitImage: (_unit: UnitReward): Node => new Node(),

  /** A running game pays the reward itself, before the player's eyes: it takes it off the window and goes on. */
  pay: (_window: RewardWindow, next: () => void): void => next(),
};
