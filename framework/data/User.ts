import { EventEmitter } from '../core/EventEmitter';
import { LEVELS_PER_EPISODE } from '../core/humanReadableNumber';
import { noop } from '../core/noop';
import { playerActivity } from '../core/platform/playerActivity';
import { read } from '../core/read';
import { ONE_DAY } from '../core/time/durations';
import { readStart } from '../core/time/wallClock';
import { levels } from '../levelsNamespace';
import { quarvel } from '../quarvel';
import { type AvailabilityOptions, type AvailabilityRule, checkAvailable } from './checkAvailable';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';
import { offerGold } from './offerGold';
import { isPayable } from './rewards/payable';
import { type GoldReward, prepareRewardByRich, prepareSmallGoldReward } from './rewards/rewardsByWealth';
import { secondCopy } from './secondCopy';
import { UserReports } from './UserReports';

/** Amounts by which changes raise `progressCompare`. The server keeps the copy with the higher value. */
const SAVE_STEP = 3;
const GOLD_STEP = 30;

/** The stored record. */
export interface UserRecord {
  id: string;
  gold: number;
  registered: number;
  visited: number;
  source: string;
  channel: string;
  exp: number;
  idfa1?: string;
  abtest?: string;
  progressCompare: number;
  episode: number;
  level: number;
  uniqueStartEvent?: string;
  progress: number;
}

const readRecord = read.record({
  id: (id) => read.text(id) || undefined,
  gold: read.whole(0),
  registered: read.whole(0),
  visited: read.time,
  source: read.text,
  channel: read.text,
  exp: read.whole(0),
  idfa1: read.text,
  abtest: read.text,
  progressCompare: read.amount,
  episode: read.whole(0),
  level: read.whole(0),
  uniqueStartEvent: read.text,
  progress: read.whole(0),
});

interface LevelPlace {
  levelNo: number;
  episodeNo: number | string;
}

export interface UserEvents {
  newId: [];
  takeGold: [amount: number];
  incLevel: [];
  incEpisode: [];
  heroSkinUpdated: [skin: string];
}

/**
 * The player: id, gold, experience, and the progress in episodes and levels. In the merge game `level` is the player's
 * own level.
 */
export class User extends EventEmitter<UserEvents> {
  /** Gold that a game can pay for a login with Facebook. */
  static readonly GOLD_FB_CONNECT_REWARD = 100;

  /** Called with the missing amount. */
  onCantTakeGold: (missing: number) => void = offerGold;
  onCantTakeExp: (missing: number) => void = noop;
  onLeagueChangeListener: () => void = noop;
  /** Slot for the gold counter in the menu bar. */
  onChangeGold: () => void = noop;
  readonly onChangeExpListeners: Record<string, (change: number) => void> = {};
  onLevelStatusChanged: (episode: number, level: number) => void = noop;

  id = this.generateTmpId();
  /**
   * The previous temporary id. Prizes that are already waiting on the island were drawn with it; the island clears it.
   */
  formerId?: string;
  gold = quarvel.config.type === 'merge' ? 15 : 100;
  registered = Date.now();
  visited = Date.now();
  source = quarvel.config.source;
  channel = '';
  exp = 0;
  /** Advertising id of the device. */
  idfa?: string;
  abtest?: string;
  progressCompare = 0;
  episode = 0;
  level = 0;
  /** Number of levels played after the last episode. */
  progress = 0;
  uniqueStartEvent?: string;
  league = 0;

  readonly reports: UserReports;

  constructor() {
    super();
    const record = { ...readRecord(secondCopy.load('user')), ...readRecord(DataLoader.load(DataLoaderTypes.ID)) };
    this.loadData(record);
    this.league = this.calcLeague();
    this.reports = new UserReports(this, record.visited);
    this.save();
  }

  // ——— The record ———

  /** Missing fields keep their initial value. */
  loadData(record: Partial<UserRecord>): void {
    this.id = record.id || this.id;
    this.gold = record.gold ?? this.gold;
    this.registered = readStart(record.registered ?? this.registered);
    this.source = record.source ?? this.source;
    this.channel = record.channel ?? '';
    this.idfa = record.idfa1;
    this.abtest = record.abtest;
    this.progressCompare = record.progressCompare ?? 0;
    this.episode = record.episode ?? 0;
    this.level = record.level ?? 0;
    this.progress = record.progress ?? 0;
    this.uniqueStartEvent = record.uniqueStartEvent;
    this.exp = record.exp ?? this.getProgress();
  }

  getSaveInfo(): UserRecord {
    const { id, gold, registered, visited, source, channel, exp, idfa, abtest, progressCompare } = this;
    const { episode, level, uniqueStartEvent, progress } = this;
    const account = { id, gold, registered, visited, source, channel, exp, idfa1: idfa, abtest, progressCompare };
    return { ...account, episode, level, uniqueStartEvent, progress };
  }

  /** Returns the part of the record that the server stores. */
  getInfo(): Partial<UserRecord> {
    const { idfa1: _idfa, uniqueStartEvent: _start, ...info } = this.getSaveInfo();
    return info;
  }

  updateInfo(info: Partial<UserRecord>, fromServer = false): void {
    // Keep the platform's id: the server's copy may still hold the temporary one.
    const known = this.haveTmpId() ? undefined : { id: this.id };
    this.loadData({ ...this.getSaveInfo(), ...readRecord(info), ...known });
    this.save(!fromServer);
    quarvel.abTest.setGroup(this.abtest);
    levels.episodes.reset();
  }

  /**
   * Stores the record. With `announce` false, nothing is uploaded: the values came from the server or concern only this
   * device.
   */
  save(announce = true): void {
    if (announce) this.countProgress(SAVE_STEP);
    else this.league = this.calcLeague();
    DataLoader.save(DataLoaderTypes.ID, this.getSaveInfo());
    const { id, gold, registered, exp, episode, level, progress } = this;
    secondCopy.save('user', { id, gold, registered, exp, episode, level, progress });
    if (announce) quarvel.synchronizer.addUpdateTask('users');
  }

  incProgressCompare(amount = 1, noSave = false): void {
    this.countProgress(amount);
    if (!noSave) this.save();
  }

  private countProgress(step: number): void {
    // The server's newer copy will replace this one as soon as the focus is free: moves until then are lost.
    const isOutdated = quarvel.synchronizer.incoming?.needShowReloadWindow();
    if (playerActivity.isPlaying && !isOutdated) this.progressCompare += step;
  }

  updateVisited(): void {
    this.visited = Date.now();
    this.save();
  }

  /** Creates the id that is used until a social network provides one. */
  generateTmpId(): string {
    return `__${Math.floor(Math.random() * 1e15)}`;
  }

  haveTmpId(): boolean {
    return this.id.startsWith('__');
  }

  setId(id: string): void {
    this.reports.reportChannel();
    this.formerId ??= this.id;
    this.id = id;
    this.idfa = undefined;
    this.save(false);
    this.trigger('newId');
  }

  setChannel(channel: string): void {
    if (channel === this.channel) return;
    this.channel = channel;
    this.save();
  }

  getDaysSinceRegistration(time = Date.now()): number {
    return Math.floor((time - this.registered) / ONE_DAY);
  }

  // ——— Gold and experience ———

  setGold(amount: number, silent = false): void {
    if (amount === this.gold) return;
    this.gold = amount;
    this.incProgressCompare(GOLD_STEP);
    if (!silent) this.onChangeGold();
  }

  canTakeGold(amount: number): boolean {
    return this.gold >= amount;
  }

  /** Spends gold. Returns false, and spends nothing, when there is too little. */
  takeGold(amount: number): boolean {
    if (amount === 0) return true;
    if (!this.canTakeGold(amount)) {
      this.onCantTakeGold(amount - this.gold);
      return false;
    }
    this.setGold(this.gold - amount);
    this.trigger('takeGold', amount);
    quarvel.playSession.inc('spend_coins', amount);
    quarvel.eventLogger.logEvent('spend_coins', { amount });
    return true;
  }

  /** True in games with experience points. */
  expAvailable(): boolean {
    return isPayable('exp');
  }

  setExp(value: number): void {
    const change = value - this.exp;
    if (!change) return;
    this.exp = value;
    this.save();
    for (const listener of Object.values(this.onChangeExpListeners)) listener(change);
  }

  canTakeExp(amount: number): boolean {
    return this.exp >= amount;
  }

  takeExp(amount: number): boolean {
    const canTake = this.canTakeExp(amount);
    if (canTake) this.setExp(this.exp - amount);
    else this.onCantTakeExp(amount - this.exp);
    return canTake;
  }

  // ——— Progress ———

  /** Returns the number of passed levels. */
  getProgress(): number {
    return this.episode * LEVELS_PER_EPISODE + this.level;
  }

  getHumanReadableNumber(): number {
    return this.getProgress() + 1;
  }

  getPhysicalLevel(): number {
    return this.getHumanReadableNumber();
  }

  /** Returns the number of levels played after the last episode. */
  getPassAllProgress(): number {
    return this.progress;
  }

  getVirtualLevel(): number {
    return this.getHumanReadableNumber() + this.progress;
  }

  /** Returns the number that players see for their next level. It goes on after the last episode. */
  getVirtualDisplayLevel(): number {
    return this.getVirtualLevel() - (quarvel.metha.mainObject.takenLevelsAmount?.() ?? 0);
  }

  isPassedAll(): boolean {
    return this.episode >= levels.episodes.getAmountEpisodes();
  }

  isPassedLevel({ levelNo, episodeNo }: LevelPlace): boolean {
    const episode = Number(episodeNo);
    return this.episode > episode || (this.episode === episode && this.level > levelNo);
  }

  /** Without a map of levels, any level that is being played is the current one. */
  isCurrentLevel({ levelNo, episodeNo }: LevelPlace): boolean {
    if (!quarvel.metha.hasLevelMap()) return true;
    const current = this.getCurrentLevel();
    return current.levelNo === levelNo && current.episodeNo === Number(episodeNo);
  }

  /** Returns the next level to play; after the last episode, another one of the known levels each time. */
  getCurrentLevel(): { episodeNo: number; levelNo: number } {
    if (this.isPassedAll()) return levels.episodes.chooseLevel(this.progress);
    return { episodeNo: this.episode, levelNo: this.level };
  }

  isBeginner(): boolean {
    return this.episode <= 1;
  }

  isNovice(): boolean {
    return this.episode > 1 && this.episode <= 3;
  }

  /** Advances to the next level, or counts a level after the last episode. */
  incLevel(): void {
    // A level can end long after the last touch, for example while its last cards move by themselves.
    playerActivity.notePlaying();
    if (this.isPassedAll()) {
      this.progress++;
      this.trigger('incLevel');
      this.save();
      return;
    }
    const { episode, level } = this;
    this.level = (level + 1) % LEVELS_PER_EPISODE;
    if (!this.level) this.incEpisode();
    this.trigger('incLevel');
    this.calcRating();
    this.onLevelStatusChanged(episode, level);
    this.onLevelStatusChanged(this.episode, this.level);
    quarvel.eventLogger.logEvent('fb_mobile_level_achieved');
    this.reports.reportLevelPassed();
  }

  incEpisode(): void {
    this.episode++;
    this.trigger('incEpisode');
    quarvel.eventLogger.logEvent('level_up');
  }

  /** Returns the number of league thresholds that the player has passed. */
  calcLeague(): number {
    const reached = this.getVirtualLevel();
    const { leagues } = quarvel.config;
    const next = leagues.findIndex((threshold) => threshold === false || reached <= threshold);
    return next < 0 ? leagues.length : next;
  }

  calcRating(): void {
    const league = this.calcLeague();
    const hasChanged = league !== this.league;
    this.league = league;
    if (hasChanged) this.onLeagueChangeListener();
    this.save();
  }

  /** Returns false when the same attempt is started again, for example after a reload. */
  isUniqueStart(...parts: [unknown, unknown, unknown]): boolean {
    const start = parts.join('_');
    if (start === this.uniqueStartEvent) return false;
    this.uniqueStartEvent = start;
    this.save(false);
    return true;
  }

  checkAvailable(rule?: AvailabilityRule, options?: AvailabilityOptions): boolean {
    return checkAvailable(rule, options);
  }

  // ——— Rewards ———

  /** Reduces the gold in a reward for players who have much, and adds other things. */
  prepareRewardByRich<Reward extends GoldReward>(reward: Reward, minimumGold = 0): Reward {
    return prepareRewardByRich(reward, minimumGold);
  }

  prepareSmallGoldReward(amount: number): number {
    return prepareSmallGoldReward(amount);
  }
}
