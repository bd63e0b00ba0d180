import type { Unit } from './Unit';

/** A prize that is paid into a counter and needs no cell. */
export interface ResourcePrize {
  resource: true;
  /** A kind of `addReward`, for example `energy`. */
  type: string;
  amount: number;
  flyAmount?: number;
  infoViewImage?: string;
}

/** The prize of the dragon's mine: a round of digging. */
export interface MinePrize {
  minigame: true;
}

/** What a unit holds ready to be taken with a tap. */
export type Prizes = Unit[] | ResourcePrize | MinePrize;
