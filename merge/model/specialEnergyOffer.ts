import { parseInterval } from '../../framework/core/time/parseInterval';
import { hasPaused } from '../../framework/core/time/wallClock';
import { DataLoader } from '../../framework/data/DataLoader';
import { DataLoaderTypes } from '../../framework/data/DataLoaderTypes';
import { quarvel } from '../../framework/quarvel';

/** Offers a large amount of energy once a day to players who have run out of it. */
export const specialEnergyOffer = {
  /** Energy offered, and its price in rubies. */
  AMOUNT: 330,
  PRICE: 200,

  /** True when the offer should open as soon as nothing else does. */
  wantsToShow: false,

  /** Requests the offer, unless it was shown during the last day. */
  checkWantsToShow(): void {
    const pause = parseInterval(quarvel.config.debugMode ? '1 minute' : '24 hours');
    if (hasPaused(DataLoader.load(DataLoaderTypes.SPECIAL_ENERGY_OFFER_LAST_TIME), pause)) this.wantsToShow = true;
  },

  /** Call it when the offer is shown. */
  rememberShown(): void {
    DataLoader.save(DataLoaderTypes.SPECIAL_ENERGY_OFFER_LAST_TIME, Date.now());
  },
};
