import { throwAsync } from '../../core/errors/throwAsync';
import { askApp } from '../../core/platform/askApp';
import { isInsideIosApp, nativeBridges } from '../../core/platform/nativeBridges';
import { webkitMessage } from '../../core/platform/webkitMessage';
import { FacebookSender } from './FacebookSender';
import { getPushData } from './getPushData';
import type { PushSender } from './PushSender';
import { type PushType, pushTypes } from './pushTypes';

/** Schedules reminders on the phone, and the same ones on the server for the player's other devices. */
export class PhoneSender implements PushSender {
  private readonly server = new FacebookSender();

  static isAvailable(): boolean {
    return Boolean(nativeBridges.LocalPushesPlugin);
  }

  /** Android needs no permission. */
  askPermission(): void {
    if (isInsideIosApp()) webkitMessage('localPushes', { action: 'askPermission' });
  }

  sendPush(type: PushType, delay: number): void {
    const { code } = pushTypes[type];
    const { text, title, index } = getPushData(type);
    if (!text || !title) {
      throwAsync(`empty ${isInsideIosApp() ? 'ios' : 'android'} push - ${code}`);
      return;
    }
    askApp(({ LocalPushesPlugin: phone }) => {
      const failure = phone?.scheduleNotification(title, text, delay, code);
      if (failure) throw new Error(`Android send push error ${failure}`);
    });
    this.server.sendPush(type, delay, index);
  }

  cancelPush(type: PushType): void {
    askApp(({ LocalPushesPlugin: phone }) => phone?.cancelNotification(pushTypes[type].code));
    this.server.cancelPush(type);
  }
}
