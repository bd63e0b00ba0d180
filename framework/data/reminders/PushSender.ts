import type { PushType } from './pushTypes';

/** Brings reminders to the player while the game is closed. Each kind of device and platform has one of its own. */
export interface PushSender {
  /** Some phones ask the player first. */
  askPermission(): void;
  /** In so many milliseconds. With an `index` it takes that variant of the text. */
  sendPush(type: PushType, delay: number, index?: number): void;
  cancelPush(type: PushType): void;
}
