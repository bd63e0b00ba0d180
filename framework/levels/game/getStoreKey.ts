import { quarvel } from '../../quarvel';

/** Storage key of the game in progress on a level. */
export const getStoreKey = (episodeNo: number | string, levelNo: number): string =>
  `${quarvel.config.prefix}${quarvel.social.getLocalStoragePreffix()}_level_${levelNo}x${episodeNo}`;
