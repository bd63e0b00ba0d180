import { throwAsync } from '../../core/errors/throwAsync';
import { isLocalhost } from '../../core/platform/isLocalhost';
import { findSource } from '../../core/platform/sources';
import { quarvel } from '../../quarvel';
import { getPushData } from './getPushData';
import type { PushSender } from './PushSender';
import { type PushType, pushTypes } from './pushTypes';

/** Sends reminders through the game server and the player's social network. */
export class FacebookSender implements PushSender {
  /** The server only knows players with a permanent id. */
  static isAvailable(): boolean {
    return !quarvel.user.haveTmpId() && !isLocalhost();
  }

  askPermission(): void {}

  sendPush(type: PushType, delay: number, index?: number): void {
    if (!FacebookSender.isAvailable()) return;
    const { idPrefix = '', pushTitles } = findSource();
    const { code } = pushTypes[type];
    const { text, title } = getPushData(type, index);
    if (!text) {
      throwAsync(`empty facebook push - ${code}`);
      return;
    }
    const record = { message: text, timeout: delay, ...(pushTitles && { title }) };
    this.post('send', `${idPrefix}${quarvel.user.id}`, code, record);
  }

  cancelPush(type: PushType): void {
    if (FacebookSender.isAvailable()) this.post('cancel', quarvel.user.id, pushTypes[type].code, {});
  }

  private post(action: 'send' | 'cancel', id: string, code: number, record: object): void {
    const name = action === 'send' ? 'push' : 'cancel push';
    console.log(`Sending ${name} - ${code}`, record);
    quarvel.restClient.post(
      `/localpushes/${action}/${encodeURIComponent(id)}/${code}`,
      record,
      () => console.log(`Success ${name} - ${code}`),
      () => console.log(`Failure ${name} - ${code}`),
    );
  }
}
