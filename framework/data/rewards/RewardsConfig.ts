import type { Reward } from './Reward';

interface ByWealth {
  /** Reduces the gold for players who have much. */
  prepareByRich?: boolean;
}

interface Places extends ByWealth {
  /** The first entry is for the first place. */
  places?: Reward[];
}

/** The rewards of a game, by feature. */
export interface RewardsConfig {
  /** The three starter packs. */
  Packs: Reward[];
  Tournament: Places;
  DailyCup: Places;
  WeeklyCup?: Places;
  EnergyFeast?: Places;
  CoinsFeast?: Places;
  Sale?: Reward;
  TreasureSearch?: Reward & ByWealth;
  StickersCollection?: Reward & ByWealth;
  /** The rewards of the day's three tasks; one of each list is drawn. */
  DailyTask?: ByWealth & Record<0 | 1 | 2, Reward[]>;
  /** One of the list is drawn. Players in the first episodes have their own lists. */
  MiniGame?: Reward[];
  MiniGameBeginner?: Reward[];
  MiniGameNovice?: Reward[];
  /** Paid every day. */
  Subscription?: Reward;
  /** Added to a product that is on sale. */
  Favorite?: Record<string, Reward>;
  /** Paid for reaching a level of the bonus world. */
  BonusWorld: { level: number; reward: Reward }[];
}
