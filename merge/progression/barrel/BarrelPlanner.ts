import { noop } from '../../../framework/core/noop';
import { read } from '../../../framework/core/read';
import { cancelTimer } from '../../../framework/core/time/cancelTimer';
import { LongTimeout } from '../../../framework/core/time/LongTimeout';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { calcTimeLeft, readStart } from '../../../framework/core/time/wallClock';
import { quarvel } from '../../../framework/quarvel';
import type { Merge } from '../../model/Merge';
import { Barrel } from './Barrel';

/** Progress from which barrels come. */
const AVAILABLE = { episode: 0, level: 3 };
/** Time until the first barrel, after the start and after the player has reached the level of the rule. */
const INIT_TIMEOUT = '10 seconds';
const INIT_TIMEOUT_DEBUG = '5 seconds';
/** Interval of the checks while a barrel is due, but no advert is loaded. */
const AD_CHECK_INTERVAL = '1 minute';
const AD_CHECK_INTERVAL_DEBUG = '10 seconds';

const calcInitTimeout = () => parseInterval(quarvel.config.debugMode ? INIT_TIMEOUT_DEBUG : INIT_TIMEOUT);

const readRecord = read.record({ time: read.time }, 'time');

/** Sends a barrel every three hours. Only builds with adverts load this class; its record is `game.barrel`. */
export class BarrelPlanner {
  onCreateBarrel: (barrel: Barrel) => void = noop;
  private timeout?: LongTimeout;

  constructor(private readonly game: Merge) {
    const record = readRecord(game.barrel);
    if (record) game.barrel = { time: readStart(record.time) };
    this.wait(calcInitTimeout());
  }

  clear(): void {
    cancelTimer(this.timeout);
  }

  private wait(time: number): void {
    this.timeout = new LongTimeout(() => this.check(), time);
  }

  private check(): void {
    const { user, rewardedAdsManager, config } = quarvel;
    const { time = 0 } = readRecord(this.game.barrel) ?? {};
    const timeLeft = calcTimeLeft(time, parseInterval(config.debugMode ? '3 minutes' : '3 hours'));
    if (timeLeft > 0) this.wait(timeLeft);
    else if (!user.checkAvailable(AVAILABLE)) this.wait(calcInitTimeout());
    else if (rewardedAdsManager.isAvailable('rewarded')) this.sendBarrel();
    else this.wait(parseInterval(config.debugMode ? AD_CHECK_INTERVAL_DEBUG : AD_CHECK_INTERVAL));
  }

  private sendBarrel(): void {
    const barrel = new Barrel(this.game);
    barrel.on('collect', () => {
      this.game.barrel = { time: Date.now() };
      this.game.storeSave();
      this.check();
    });
    this.onCreateBarrel(barrel);
  }
}
