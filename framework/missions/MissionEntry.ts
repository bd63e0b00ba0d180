import type { AvailabilityRule } from '../data/checkAvailable';
import type { Reward } from '../data/rewards/Reward';
import type { ForceConfig } from '../flow/forces/ForceConfig';
import type { BattlePassLevel } from './BattlePass';
import type { MissionLogicClass } from './MissionLogic';

/** Rules of the simulated opponents of a mission. */
export interface CompetitionRules {
  /** Points that an opponent gains at a time: two numbers are a range, more are a list to draw from. */
  step: readonly number[];
  /** Smallest and largest number of opponents. */
  amount: readonly [number, number];
  forceCoef?: number;
  /** Smallest strength of an opponent, 0 to 10. */
  minBotForce?: number;
  noPlayerEpisodeCoef?: boolean;
  /**
   * Factors of an opponent's speed while it is ahead of the player or behind. Those with "BigDifference" apply in
   * addition when the distance exceeds `bigDistanceLength` average gains.
   */
  botAheadPlayerCoef?: number;
  botAheadPlayerBigDifferenceCoef?: number;
  playerAheadBotCoef?: number;
  playerAheadBotBigDifferenceCoef?: number;
  bigDistanceLength?: number;
}

/** Configuration of a mission type: availability, duration, prizes, and the names of its windows. */
export interface MissionEntry {
  /** Part of the keys of its texts, of its focus and of its statistics events. */
  name: string;
  available: AvailabilityRule;
  /** Interval such as "3 day". Ignored with `feature`. */
  duration: string;
  /** Interval after its end in which the type doesn't start again. */
  cooldown: string;
  /** One of `missionSemaphores`: missions with the same one never run at the same time. */
  semaphore: number;
  /** Of the types that could start, only those with the highest priority do; 0 by default. */
  priority?: number;
  /** Runs only while this feature of the event schedule is on; with `oncePerEvent` only once in that time. */
  feature?: string;
  oncePerEvent?: boolean;
  competition?: CompetitionRules;
  /** With a competition: the prizes by place. */
  prize?: Reward | readonly Reward[];
  /** True when the gold of the prize is reduced for players who have much. */
  prepareByRich?: boolean;
  Logic?: MissionLogicClass;
  /** Levels of a battle pass. */
  levels?: readonly BattlePassLevel[];

  /** Price of a round in the mission's own currency. */
  minigame?: { price: number };
  /** True when the mini-game shows a tournament; a daily task asks to win one. */
  tournament?: boolean;
  /** Initial currency, if it isn't the price of one round. */
  startCurrency?: number;

  /** Products of a sale, for players who spend little and for those who spend much. All must exist. */
  productsCheap?: readonly string[];
  productsExpensive?: readonly string[];

  /** Windows and scenes, by their registered names. */
  view: string;
  startWindow?: string;
  finishView?: string;
  rulesWindow?: string;
  /** Reminds the player of a mini-game that can be played. */
  nudgeWindow?: string;
  lastChanceView?: string;

  /** Bundle of its windows, and images and animations of its icon. */
  bundle?: string;
  icon?: string;
  sideBarJson?: string;
  sideBarProgressIconJson?: string;
  /** Forced hint at the side bar icon, shown once. */
  iconForce?: ForceConfig;
}
