import { quarvel } from '../../quarvel';

/** Where the game in progress on a level is stored. */
export const getStoreKey = (episodeNo: number | string, levelNo: number): string =>
  `${quarvel.config.prefix}${quarvel.social.getLocalStoragePreffix()}_level_${levelNo}x${episodeNo}`;
