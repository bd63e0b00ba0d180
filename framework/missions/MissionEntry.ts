import type { AvailabilityRule } from '../data/checkAvailable';
import type { Reward } from '../data/rewards/Reward';
import type { ForceConfig } from '../flow/forces/ForceConfig';
import type { BattlePassLevel } from './BattlePass';
import type { MissionLogicClass } from './MissionLogic';

/** Rules of the simulated opponents of a mission. */
export interface CompetitionRules {
  /** Points that an opponent gains at a time: two numbers are a range, more are a list to draw from. */
  step: readonly number[];
  /** Number of opponents, or the smallest and the largest one. */
  amount: number | readonly [number, number];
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

/** Amounts that a mission gets for a won normal, hard and tricky level. */
export type LevelReward = readonly [normal: number, hard: number, tricky?: number];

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
  /** One for a normal and a hard level by default. */
  levelReward?: LevelReward;
  startResult?: number;
  /** Returns false while no mission of this type may start. */
  canCreate?(): boolean;

  /** Levels of a battle pass, and the event that brings its stars; `EVENT_COLLECT_BATTLE_PASS_STARS` by default. */
  levels?: readonly BattlePassLevel[];
  eventType?: number;
  /** Number of different stars that a letter tournament collects; 2 by default. */
  STAR_TYPES_AMOUNT?: number;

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
  /** Replaces `icon` inside levels. */
  gameIcon?: string;
  sideBarJson?: string;
  sideBarProgressIconJson?: string;
  /** Forced hint at the side bar icon, shown once. */
  iconForce?: ForceConfig;
}
