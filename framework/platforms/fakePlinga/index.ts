import { Social } from '../../social/Social';
import type { Platform } from '../Platform';

/** What the game needs of the portal on a developer's own machine, which its kit doesn't serve: nothing. */
export const platform: Platform = { createSocial: () => new Social() };
