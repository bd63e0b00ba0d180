import { throwAsync } from '../../core/errors/throwAsync';
import { intervalToString } from '../../core/time/intervalToString';
import { quarvel } from '../../quarvel';
import { getPushData } from './getPushData';
import type { PushSender } from './PushSender';
import { type PushType, pushTypes } from './pushTypes';

/** For debug mode: shows reminders as notices inside the game. */
export class FakeSender implements PushSender {
  private readonly timers = new Map<PushType, ReturnType<typeof setTimeout>>();

  askPermission(): void {}

  sendPush(type: PushType, delay: number, index?: number): void {
    if (!quarvel.config.debugMode) return;
    const { text, title } = getPushData(type, index);
    if (!text || !title) {
      throwAsync(`empty fake push - ${pushTypes[type].code}`);
      return;
    }
    clearTimeout(this.timers.get(type));
    this.timers.set(
      type,
      setTimeout(() => this.notify(text), delay),
    );
    console.log(`FakeSender: scheduled: ${text}`, intervalToString(delay));
  }

  cancelPush(type: PushType): void {
    if (!quarvel.config.debugMode || !this.timers.has(type)) return;
    clearTimeout(this.timers.get(type));
    this.timers.delete(type);
    const { text } = getPushData(type, 0);
    this.notify(`Removed: ${text}`);
    console.log(`FakeSender: removed: ${text}`);
  }

  private notify(text: string): void {
    if (!quarvel.config.wysiwygMode) quarvel.notification.create(text);
  }
}
