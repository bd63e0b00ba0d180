/** New units for the island. */
export interface UnitReward {
  code: string;
  stage: number;
  amount?: number;
}

/** How long something lasts: as tables write it, or ready to be shown. */
export type Duration = string | { title: string; interval: string };

/** What the player gets for something. Each kind that is there is shown and paid. */
export interface Reward {
  /** In the merge game the same as rubies. */
  gold?: number;
  exp?: number;
  /** For the star chest of match-3 games. */
  stars?: number;
  /** Amounts by booster id. */
  boosters?: Record<string, number>;
  /** So many boosters of these kinds, drawn when the reward is made. */
  randomBoosters?: { amount: number; types: number[] };
  unlimitedLives?: Duration;
  /** Fills the placeholder of a duration's title. */
  amount?: number;
  /** The same as energy. */
  lives?: number;

  // What the island pays
  energy?: number;
  coins?: number;
  rubies?: number;
  wands?: number;
  /** A builder for some time, or the one of the subscription. */
  worker?: Duration | { subscription: true };
  unit?: UnitReward | UnitReward[];

  // What some features give
  /** A ticket; it is only shown. */
  battlePass?: { type?: number };
  gun?: number;
  /** The stage reached. */
  wardrobe?: number;
  herolevels?: [hero: string, level: number][];
}
