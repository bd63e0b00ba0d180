import { quarvel } from '../quarvel';

/** Resolves when the platform's SDK has started. A second call with the same `key` replaces the first. */
export const whenSocialStarted = (key: string): Promise<void> =>
  new Promise((resolve) => quarvel.social.whenInitialized(key, resolve));
