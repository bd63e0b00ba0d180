import { Node } from '../../../engine';
import type { UnitReward } from '../../data/rewards/Reward';
import type { RewardWindow } from './RewardWindow';

/** Functions that a game provides for rewards. */
export const rewardsInGame = {
  createUnitImage: (_unit: UnitReward): Node => new Node(),

  /** Returns a unit's name, for scenes without the images of units. */
  nameUnit: (_unit: UnitReward): string => '',

  /** Creates the light behind a reward that can be taken. */
  createLight: (): Node => new Node(),

  /** Pays energy that flies from a node. */
  payEnergy: (_amount: number, _from: Node): void => {},

  /** Lets a running game pay the reward with its own animation. */
  pay: (_window: RewardWindow, next: () => void): void => next(),
};
