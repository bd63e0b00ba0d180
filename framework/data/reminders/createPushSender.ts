import { FacebookSender } from './FacebookSender';
import { FakeSender } from './FakeSender';
import { PhoneSender } from './PhoneSender';
import type { PushSender } from './PushSender';

/** Who can reach this player while the game is closed. */
export function createPushSender(): PushSender {
  if (PhoneSender.isAvailable()) return new PhoneSender();
  return FacebookSender.isAvailable() ? new FacebookSender() : new FakeSender();
}
