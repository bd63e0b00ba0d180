import type { Social } from '../social/Social';
import type { Payments } from '../store/Payments';

/**
 * What one portal, or one kind of phone shell, has for the game. Each lives in a folder of its own beside this file,
 * and is loaded where its players are. `core/sources.ts` says which folder that is and what the platform goes without; its
 * pages and our identifiers there come with the build and stand in `quarvel.config`.
 */
export interface Platform {
  /** Its login, friends and saves. */
  createSocial(): Social;
  /** Missing where nothing can be bought. */
  createPayments?(): Payments;
}
