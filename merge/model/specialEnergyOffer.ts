import { parseInterval } from '../../framework/core/time/parseInterval';
import { hasPaused } from '../../framework/core/time/wallClock';
import { DataLoader } from '../../framework/data/DataLoader';
import { DataLoaderTypes } from '../../framework/data/DataLoaderTypes';
import { quarvel } from '../../framework/quarvel';

/** Once a day a player who has run out of energy is offered a lot of it. */
export const specialEnergyOffer = {
  /** So much energy for so many rubies. */
  AMOUNT: 330,
  PRICE: 200,

  /** Shown at the next quiet moment. */
  wantsToShow: false,

  /** Asks for the offer, unless it was shown within the last day. */
  checkWantsToShow(): void {
    const pause = parseInterval(quarvel.config.debugMode ? '1 minute' : '24 hours');
    if (hasPaused(DataLoader.load(DataLoaderTypes.SPECIAL_ENERGY_OFFER_LAST_TIME), pause)) this.wantsToShow = true;
  },

  /** The player sees it now. */
  rememberShown(): void {
    DataLoader.save(DataLoaderTypes.SPECIAL_ENERGY_OFFER_LAST_TIME, Date.now());
  },
};
