import { hasServer } from '../framework/core/platform/hasServer';
import type { Chat } from '../framework/social/Chat';

/** Loads the support chat only in builds with a game server. */
export async function loadChat(): Promise<(() => Chat) | undefined> {
  return hasServer() ? (await import('./createServerChat')).createServerChat : undefined;
}
