import { noop } from '../core/noop';
import { read } from '../core/read';
import { parseInterval } from '../core/time/parseInterval';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import type { Synced } from '../data/sync/syncTasks';
import { quarvel } from '../quarvel';

const readRecord = read.record({ nextTime: read.time });
const readEvent = read.record({ event: read.time }, 'event');

/** A gift that can be taken once a day, the first one at once. */
export class PeriodicBonus implements Synced<{ event: number }> {
  static readonly AVAILABLE = { episode: 1, level: 1, registered: '1 hour' };
  static readonly TIMEOUT = '1 day';
  static readonly TIMEOUT_DEBUG = '60 seconds';

  /** Called when the gift was taken, on this device or another one. */
  changeLockedListener: () => void = noop;
  /** Epoch milliseconds from which the next gift can be taken. */
  private when = Date.now();

  constructor() {
    this.setWhenUnlock(readRecord(DataLoader.load(DataLoaderTypes.DAILY_CHEST))?.nextTime);
  }

  /** Returns the milliseconds until the next gift. */
  getTimeLeft(): number {
    return Math.max(0, this.when - Date.now());
  }

  isLocked(): boolean {
    return this.getTimeLeft() > 0;
  }

  isAvailable(): boolean {
    return quarvel.user.checkAvailable(PeriodicBonus.AVAILABLE) && !this.isLocked();
  }

  /** Opens the window with three boxes, or shows a notice while the gift is locked. */
  openWindow(done = noop): void {
    const { metha, notification } = quarvel;
    if (!this.isLocked()) metha.showWindow('MiniGameWindow')(done);
    else {
      notification.create('messages:MiniGame.ClosedText');
      done();
    }
  }

  /** Locks the bonus for a day. Call it when the gift is paid. */
  open(): void {
    this.setWhenUnlock(this.getLatest());
  }

  getInfo(): { event: number } {
    return { event: this.when };
  }

  /** Takes the server's time when it is later: another device has taken the gift. */
  updateInfo(info: unknown, fromServer: boolean): void {
    const event = readEvent(info)?.event ?? 0;
    if (event >= this.when && event <= this.getLatest()) this.setWhenUnlock(event, fromServer);
  }

  /** Limits the wait to a day, in case the clock was wrong when it began. */
  private setWhenUnlock(time = Date.now(), fromServer = false): void {
    this.when = Math.min(time, this.getLatest());
    DataLoader.save(DataLoaderTypes.DAILY_CHEST, { nextTime: this.when });
    if (!fromServer) quarvel.synchronizer.addUpdateTask('bonuses');
    quarvel.localPushes.sendPush('MINI_GAME', this.when - Date.now());
    this.changeLockedListener();
  }

  private getLatest(): number {
    const { TIMEOUT, TIMEOUT_DEBUG } = PeriodicBonus;
    return Date.now() + parseInterval(quarvel.config.debugMode ? TIMEOUT_DEBUG : TIMEOUT);
  }
}
