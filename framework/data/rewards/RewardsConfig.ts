import type { Reward } from './Reward';

interface ByWealth {
  /** Players with much gold get less of it. */
  prepareByRich?: boolean;
}

interface Places extends ByWealth {
  /** The first entry is for the first place. */
  places?: Reward[];
}

/** What the features of a game give, by feature. */
export interface RewardsConfig {
  /** The three packs for beginners. */
  Packs: Reward[];
  Tournament: Places;
  DailyCup: Places;
  WeeklyCup?: Places;
  EnergyFeast?: Places;
  CoinsFeast?: Places;
  Sale?: Reward;
  TreasureSearch?: Reward & ByWealth;
  StickersCollection?: Reward & ByWealth;
  /** For each of the day's three tasks one of a list. */
  DailyTask?: ByWealth & Record<0 | 1 | 2, Reward[]>;
  /** One of these; players of the first levels have lists of their own. */
  MiniGame?: Reward[];
  MiniGameBeginner?: Reward[];
  MiniGameNovice?: Reward[];
  /** Every day. */
  Subscription?: Reward;
  /** On top of a product that is on sale. */
  Favorite?: Record<string, Reward>;
  /** For reaching a level of the bonus world. */
  BonusWorld: { level: number; reward: Reward }[];
}
