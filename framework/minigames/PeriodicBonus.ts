import { noop } from '../core/noop';
import { read } from '../core/read';
import { parseInterval } from '../core/time/parseInterval';
import { Availables } from '../data/Availables';
import type { Synced } from '../data/sync/syncTasks';
import { quarvel } from '../quarvel';
import { DailyChest } from './DailyChest';

const readEvent = read.record({ event: read.time }, 'event');

/** A gift that can be taken once a day, the first one at once. */
export class PeriodicBonus extends DailyChest implements Synced<{ event: number }> {
  static override readonly TIMEOUT = '1 day';
  static override readonly TIMEOUT_DEBUG = '60 seconds';

  constructor() {
    const { TIMEOUT, TIMEOUT_DEBUG } = PeriodicBonus;
    const interval = parseInterval(quarvel.config.debugMode ? TIMEOUT_DEBUG : TIMEOUT);
    super({ interval, serverTaskName: 'bonuses' });
    this.load();
  }

  isAvailable(): boolean {
    return quarvel.user.checkAvailable(Availables.PERIODIC_BONUS) && !this.isLocked();
  }

  /** Opens the window with three boxes, or shows a notice while the gift is locked. */
  openWindow(done = noop): void {
    if (!this.isLocked()) quarvel.metha.showWindow('MiniGameWindow')(done);
    else {
      quarvel.notification.create('messages:MiniGame.ClosedText');
      done();
    }
  }

  getInfo(): { event: number } {
    return { event: this.when };
  }

  /** Takes the server's time when it is later: another device has taken the gift. */
  updateInfo(info: unknown, fromServer: boolean): void {
    const event = readEvent(info)?.event ?? 0;
    if (event < this.when || event > Date.now() + this.interval) return;
    this.setWhenUnlock(event, { fromServer });
    this.changeLockedListener();
  }

  protected override initializeForNewUser(): void {
    this.setWhenUnlock();
  }

  protected override resetUnlockCountdown(): void {
    super.resetUnlockCountdown();
    quarvel.localPushes.sendPush('MINI_GAME', this.getTimeLeft());
  }
}
