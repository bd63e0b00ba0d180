/** New units for the island. */
export interface UnitReward {
  code: string;
  stage: number;
  amount?: number;
}

/** A duration such as "3 hours", or one that was formatted for display; its title is a text or the key of one. */
export type Duration = string | { title: string; interval: string };

/** A reward of any feature. Each field that is set is shown and paid. */
export interface Reward {
  /** In the merge game the same as `rubies`. */
  gold?: number;
  exp?: number;
  /** For the star chest of match-3 games. */
  stars?: number;
  /** Amounts by booster id. */
  boosters?: Record<string, number>;
  /** A random choice of boosters, made when the reward is created. */
  randomBoosters?: { amount: number; types: number[] };
  unlimitedLives?: Duration;
  /** The same as `energy`. */
  lives?: number;

  // Fields of the merge game
  energy?: number;
  coins?: number;
  rubies?: number;
  wands?: number;
  /** A worker for some time, or the subscription's worker. */
  worker?: Duration | { subscription: true };
  unit?: UnitReward | UnitReward[];

  // Fields of single features
  /** A ticket; it is only shown, not paid. */
  battlePass?: { type?: number };
  gun?: number;
  /** The stage that was reached. */
  wardrobe?: number;
  herolevels?: [hero: string, level: number][];
}
