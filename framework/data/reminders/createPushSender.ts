import { FacebookSender } from './FacebookSender';
import { FakeSender } from './FakeSender';
import type { PushSender } from './PushSender';

/** Who can reach this player while the game is closed. */
export function createPushSender(): PushSender {
  return FacebookSender.isAvailable() ? new FacebookSender() : new FakeSender();
}
