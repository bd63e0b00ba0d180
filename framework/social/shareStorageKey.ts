import { quarvel } from '../quarvel';

/** Returns the key of a record about shares, which stays on this device. */
export const shareStorageKey = (name: string): string =>
  `${quarvel.config.prefix}${quarvel.social.getLocalStoragePreffix()}_${name}`;
