import { FacebookSender } from './FacebookSender';
import { FakeSender } from './FakeSender';
import { PhoneSender } from './PhoneSender';
import type { PushSender } from './PushSender';

/** Creates the sender for the player's device and platform. */
export function createPushSender(): PushSender {
  if (PhoneSender.isAvailable()) return new PhoneSender();
  return FacebookSender.isAvailable() ? new FacebookSender() : new FakeSender();
}
