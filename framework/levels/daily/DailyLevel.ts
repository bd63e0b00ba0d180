import { gameHas } from '../../core/config/features';
import { isLocalhost } from '../../core/platform/isLocalhost';
import { findSource } from '../../core/platform/sources';
import { read } from '../../core/read';
import { ONE_DAY } from '../../core/time/durations';
import { Availables } from '../../data/Availables';
import { calcChannel } from '../../data/calcChannel';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';
import { BoostersBefore } from '../boosters/BoostersBefore';
import { Episode } from '../episodes/Episode';
import type { Level } from '../episodes/Level';
import { getDailyStatus } from './getDailyStatus';

const EVENT_NAME = 'dailylevel';
/** The day of the first level. */
const FIRST_DAY = Date.UTC(2019, 11, 17);

const readRecord = read.record({ event: read.text, levelsToPass: read.whole(0) }, 'event');

/** An additional level each day, which a portal's link can open directly. An event code names its day: "YYMMDD". */
export class DailyLevel {
  /** Event of the portal's link. */
  private readonly linkedEvent = readLinkedEvent();
  /** Event of the level that the player has opened: midnight can pass before the victory. */
  private openedEvent?: string;
  private passedEvent?: string;
  private isExplained = false;

  constructor() {
    const record = readRecord(DataLoader.load(DataLoaderTypes.DAILY_LEVEL));
    if (record && !record.levelsToPass) this.passedEvent = record.event;
  }

  isAvailable(): boolean {
    const isHere = findSource().dailyLevel || isLocalhost();
    return isHere && quarvel.user.checkAvailable(Availables.DAILY_LEVEL) && this.getAmount() > 0;
  }

  /** True while the level of the day waits for the player. */
  isActive(): boolean {
    return this.isAvailable() && (this.passedEvent !== this.getCurrentEvent() || isTrying());
  }

  /** Lets the player win today's level again. */
  reset(): void {
    this.passedEvent = undefined;
    DataLoader.remove(DataLoaderTypes.DAILY_LEVEL);
  }

  /** True when the portal's link opened the level directly. */
  isStartFromPortlet(): boolean {
    return this.linkedEvent !== undefined && this.isAvailable();
  }

  getCurrentEvent(): string {
    return this.linkedEvent ?? formatDay(new Date(Date.now()));
  }

  /** Returns the number of the day's level. The levels repeat when all have been played. */
  getLevelNo(): number {
    const [year = 0, month = 1, day = 1] = (this.getCurrentEvent().match(/\d\d/g) ?? []).map(Number);
    const days = Math.floor((Date.UTC(2000 + year, month - 1, day) - FIRST_DAY) / ONE_DAY);
    const amount = this.getAmount();
    const levelNo = ((days % amount) + amount) % amount;
    console.log(`dailylevel.getCurrentLevel event ${this.getCurrentEvent()} levelNo ${levelNo}`);
    return levelNo;
  }

  /** Opens the level of the day, after a window to choose boosters. Call it while holding the focus. */
  start(done: () => void): void {
    const { metha, lives, scenes } = quarvel;
    if (lives?.isEmpty()) {
      metha.showWindow('LivesShopWindow')(done);
      return;
    }
    this.openedEvent = this.getCurrentEvent();
    const level = new Episode(Episode.Types.DAILY_LEVELS, this.getLevelNo()).getLevel(0);
    // The window needs a scene behind it, which a portal's link doesn't open.
    if (BoostersBefore.isAvailable() && !scenes.isLoaderScene()) metha.showWindow('LevelStartWindow', { level })(done);
    else level.play(done);
  }

  /** Shows the prizes before the level, once per run. */
  explain(level: Level, done: () => void): void {
    const isWanted = level.episode.isDailyLevel() && !this.isExplained && gameHas('dailyContest');
    this.isExplained ||= isWanted;
    if (isWanted) quarvel.metha.showWindow('DailyLevelWindow')(done);
    else done();
  }

  onWin(level: Level): void {
    const { social, eventLogger } = quarvel;
    const event = this.openedEvent ?? this.getCurrentEvent();
    this.passedEvent = event;
    DataLoader.save(DataLoaderTypes.DAILY_LEVEL, { event, levelsToPass: 0 });
    if (social.setStatus) social.setStatus(`${EVENT_NAME}${event}`, getDailyStatus(level));
    eventLogger.logEvent(`daily_level_passed_${event}`);
  }

  private getAmount(): number {
    return new Episode(Episode.Types.DAILY_LEVELS, 0).getBundle()?.levelsAmount ?? 0;
  }
}

/** In debug mode, the testers of the build can play the same level again and again. */
function isTrying(): boolean {
  const { config, social } = quarvel;
  return config.debugMode && Boolean(config.sections?.ok?.testers?.includes(social.getUserID() ?? ''));
}

function readLinkedEvent(): string | undefined {
  const event = calcChannel('event');
  return event.startsWith(EVENT_NAME) ? event.slice(EVENT_NAME.length) : undefined;
}

/** Formats the local date, so that a new level appears at the player's midnight. */
const formatDay = (date: Date): string =>
  [date.getFullYear() % 100, date.getMonth() + 1, date.getDate()].map((part) => String(part).padStart(2, '0')).join('');
