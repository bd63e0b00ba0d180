import type { AvailabilityRule } from '../data/checkAvailable';
import type { Reward } from '../data/rewards/Reward';
import type { BattlePassLevel } from './BattlePass';
import type { MissionLogicClass } from './MissionLogic';

/** How the player is compared with others while a mission runs. */
export interface CompetitionRules {
  /** What another one may gain in a step: within two numbers, or one of more. */
  step: readonly number[];
  /** So many others, at least and at most. */
  amount: readonly [number, number];
  forceCoef?: number;
  noPlayerEpisodeCoef?: boolean;
  /** How fast opponents are who are ahead of the player, or behind him, and how much faster or slower those far away. */
  botAheadPlayerCoef?: number;
  botAheadPlayerBigDifferenceCoef?: number;
  playerAheadBotCoef?: number;
  playerAheadBotBigDifferenceCoef?: number;
  bigDistanceLength?: number;
}

/** One kind of mission: when it comes, how long it lasts, what it pays and which windows show it, by their names. */
export interface MissionEntry {
  /** In the keys of its texts, in its focus and in the statistics. */
  name: string;
  available: AvailabilityRule;
  /** As in "3 day". It doesn't count for one that lasts as long as its feature is on. */
  duration: string;
  /** How long after its end it doesn't come again. */
  cooldown: string;
  /** One of `missionSemaphores`. */
  semaphore: number;
  /** Of several that could begin, the highest does; 0 when not given. */
  priority?: number;
  /** It comes and goes with this feature of the calendar, or only once in its time. */
  feature?: string;
  oncePerEvent?: boolean;
  competition?: CompetitionRules;
  /** By place with a competition, otherwise one. */
  prize?: Reward | readonly Reward[];
  Logic?: MissionLogicClass;
  /** The ladder of a battle pass. */
  levels?: readonly BattlePassLevel[];

  /** What a round costs in the mission's own currency, and what the player begins with if that is another amount. */
  minigame?: { price: number };
  startCurrency?: number;

  view: string;
  startWindow?: string;
  finishView?: string;
  rulesWindow?: string;
  lastChanceView?: string;

  /** The bundle of its windows, and the pictures and animations of its icon. */
  bundle?: string;
  icon?: string;
  sideBarJson?: string;
  sideBarProgressIconJson?: string;
}
