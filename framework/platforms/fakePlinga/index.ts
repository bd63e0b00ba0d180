import { Social } from '../../social/Social';
import type { Platform } from '../Platform';

/** Plinga for local development, where its SDK doesn't work: a platform without features. */
export const platform: Platform = { createSocial: () => new Social(), createAds: () => undefined };
