import type { Unit } from './Unit';

/** A prize that goes to a counter instead of a cell. */
export interface ResourcePrize {
  resource: true;
  /** A kind of `addReward`, for example `energy`. */
  type: string;
  amount: number;
  flyAmount?: number;
  infoViewImage?: string;
}

/** The prize of the dragon's den: a round in the mine. */
export interface MinePrize {
  minigame: true;
}

/** Prizes that a unit holds until it is tapped. */
export type Prizes = Unit[] | ResourcePrize | MinePrize;
