import type { PushType } from './pushTypes';

/** Delivers reminders while the game is closed. Each kind of device and platform has its own class. */
export interface PushSender {
  /** Asks for permission on devices that require it. */
  askPermission(): void;
  /** Schedules a reminder; `delay` is in milliseconds. `index` selects a variant of the text. */
  sendPush(type: PushType, delay: number, index?: number): void;
  cancelPush(type: PushType): void;
}
