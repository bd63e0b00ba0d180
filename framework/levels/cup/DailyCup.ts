import { noop } from '../../core/noop';
import { read } from '../../core/read';
import { cancelTimer } from '../../core/time/cancelTimer';
import { LongTimeout } from '../../core/time/LongTimeout';
import { parseInterval } from '../../core/time/parseInterval';
import { Availables } from '../../data/Availables';
import type { AvailabilityOptions } from '../../data/checkAvailable';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { getRewardsConfig } from '../../data/rewards/getRewardsConfig';
import type { Reward } from '../../data/rewards/Reward';
import type { Synced } from '../../data/sync/syncTasks';
import { Metha, type Step } from '../../flow/Metha';
import { type RowRecord, Table } from '../../missions/competition/Table';
import { quarvel } from '../../quarvel';
import { Episode } from '../episodes/Episode';
import { Episodes } from '../episodes/Episodes';
import { readId } from '../friends/readId';
import { type CupRules, DailyCupsConfig } from './DailyCupsConfig';

/** Range of the random delay after a cup's end: otherwise all players would ask the server in the same second. */
const FINAL_TABLE_DELAY_MS = 5000;

/** The player's state in a cup, as the server stores it. */
export interface CupInfo {
  /** 0 without a cup. */
  id: number;
  stars: number;
  level: number;
  finished: boolean;
  /** Epoch milliseconds. */
  timeFinish?: number;
}

const readPlayers = read.list(
  read.record({ id: readId, amount: read.amount, avatar: read.text, text: read.text }, 'id', 'amount'),
);
const readAnswer = read.record({ id: read.whole(0), time: read.number(), players: readPlayers }, 'id', 'time');
const stateFields = { id: read.whole(0), stars: read.amount, level: read.amount, finished: read.flag };
const readInfo = read.record(stateFields);
/** Old records have `timeLeft` in place of `timeFinish`. */
const readRecord = read.record({
  ...stateFields,
  timeFinish: read.time,
  timeLeft: read.time,
  players: readPlayers,
});

/**
 * A short tournament that the game server runs: all players get the same levels, each won level adds stars, and the
 * best places win prizes. A finished cup is kept until its prize is paid, then the next one is loaded.
 */
export class DailyCup implements Synced<CupInfo> {
  static readonly TYPE_DAILY = 0;
  static readonly TYPE_WEEKLY = 1;
  /** Number of places in the table. Below them, the player's row has no place. */
  static readonly TOP_LIMIT = 25;
  static readonly RELOAD_INTERVAL = '1 minute';
  static readonly RELOAD_INTERVAL_DEBUG = '5 seconds';

  /** Called after every change of the state or the table. */
  readonly updateListeners: Record<string, () => void> = {};
  /** Called when the connection is lost or back. */
  onNoConnectionListener: () => void = noop;
  /** Called when a cup has started or ended. */
  onActivationListener: () => void = noop;
  /** Called when the player has a new name, avatar or id. */
  onPlayerInfoChanged: () => void = noop;

  id = 0;
  stars = 0;
  /** Number of levels that the player has won in this cup. */
  level = 0;
  timeFinish?: number;
  /** The participants in the order of their places. */
  players: readonly RowRecord[] = [];
  noConnection = false;
  /** The results that the player saw last, by cup type. The scene animates the changes since then. */
  readonly table = new Table();
  private readonly rules: CupRules;
  /** True from the server's message that the cup is over until the next cup. */
  private finished = false;
  private reloading = false;
  private timeout?: LongTimeout;

  constructor(readonly type: number) {
    this.rules = DailyCupsConfig[type]!;
    this.load();
    this.reload();
    const interval = quarvel.config.debugMode ? DailyCup.RELOAD_INTERVAL_DEBUG : DailyCup.RELOAD_INTERVAL;
    setInterval(() => this.reload(), parseInterval(interval));
    this.runLocalTimeout();
    quarvel.friends.playerInfoChangedListeners[`dailyCup_${type}`] = (oldId) => this.playerInfoChanged(oldId);
    this.restartWithoutPrize();
  }

  static IsAvailable(type: number, options?: AvailabilityOptions): boolean {
    const isPossible = type === DailyCup.TYPE_DAILY || quarvel.metha.getType() === Metha.KNOCKOUT;
    // The game server ranks the players.
    return (
      isPossible &&
      !quarvel.flags.norest &&
      quarvel.user.checkAvailable(Availables[DailyCupsConfig[type]!.available], options)
    );
  }

  // ——— State ———

  isActive(): boolean {
    return this.id !== 0;
  }

  isFinished(): boolean {
    return this.finished;
  }

  /** Returns the milliseconds until the end of the cup; undefined until the server has sent it. */
  getTimeLeft(): number | undefined {
    return this.timeFinish === undefined ? undefined : Math.max(0, this.timeFinish - Date.now());
  }

  stillCanPlay(): boolean {
    return this.isActive() && Boolean(this.getTimeLeft());
  }

  /** True when a level of the cup costs a life. */
  cupWithLives(): boolean {
    return quarvel.lives !== undefined && quarvel.config.type !== 'board';
  }

  private activate(id: number): void {
    if (id === this.id) return;
    this.id = id;
    this.onActivationListener();
  }

  // ——— Server ———

  /** Loads the cup while a scene that shows it is open. */
  reload(): void {
    if (this.reloading || this.finished || !this.isShown() || !DailyCup.IsAvailable(this.type)) return;
    this.reloading = true;
    quarvel.restClient.get(
      `/dailycup/get/${this.id}/${this.type}`,
      (answer) => this.onSuccess(answer),
      () => this.onFailure(),
    );
  }

  private isShown(): boolean {
    const { environment, scenes } = quarvel;
    if (environment.isMainScene()) return true;
    return this.type === DailyCup.TYPE_DAILY ? environment.isDailyCupScene() : scenes.isLoaderScene();
  }

  private onSuccess(answer: unknown): void {
    const cup = readAnswer(answer);
    if (!cup) {
      console.log('Empty result');
      this.onFailure();
      return;
    }
    const { id, time, players = [] } = cup;
    this.reloading = false;
    this.setNoConnection(false);
    this.timeFinish = Date.now() + time;
    const isNew = id !== this.id;
    if (isNew) {
      this.stars = 0;
      this.level = 0;
      this.forgetTables();
    }
    const participants = players.map(({ text: name = '', ...player }) => ({ ...player, name, place: 0 }));
    this.rankPlayers([...participants, ...inventPlayers()].sort((a, b) => b.amount - a.amount));
    this.activate(id);
    this.save(true);
    if (time <= 0 && id) this.markFinished();
    else this.runLocalTimeout();
    this.runUpdateListeners();
  }

  private onFailure(): void {
    this.reloading = false;
    this.setNoConnection(true);
    console.log(`can't update DailyCup of type ${this.type}`);
  }

  private setNoConnection(noConnection: boolean): void {
    if (noConnection === this.noConnection) return;
    this.noConnection = noConnection;
    this.onNoConnectionListener();
  }

  private forgetTables(): void {
    this.table.resetResults(this.type);
    quarvel.dailyCupLeadersWindowTable.resetResults('cache');
  }

  /** Updates the views as soon as the time is up, and loads the final table a little later. */
  private runLocalTimeout(): void {
    cancelTimer(this.timeout);
    const left = this.getTimeLeft();
    if (left) this.timeout = new LongTimeout(() => this.onTimeUp(), left, { permanent: true });
  }

  private onTimeUp(): void {
    this.runUpdateListeners();
    this.timeout = new LongTimeout(() => this.reload(), Math.random() * FINAL_TABLE_DELAY_MS, { permanent: true });
  }

  private runUpdateListeners(): void {
    quarvel.sideBar?.resetByClassName('DailyCupIcon');
    for (const listener of Object.values(this.updateListeners)) listener();
  }

  // ——— Table ———

  /**
   * Moves the player up in the server's table, for stars that the server doesn't count yet. The player stays below
   * opponents with equal stars.
   */
  private rankPlayers(players: RowRecord[]): void {
    const { id } = quarvel.user;
    const known = players.findIndex((player) => player.id === id);
    let index = known < 0 ? players.length : known;
    players.splice(index, 1);
    while (index > 0 && players[index - 1]!.amount < this.stars) index--;
    players.splice(index, 0, { ...this.getPlayerInfo(), notInTop: index >= DailyCup.TOP_LIMIT });
    this.players = players.map((player, place) => ({ ...player, place: place + 1 }));
  }

  private getPlayerInfo(): RowRecord {
    const { name = '', avatar } = quarvel.friends.getPlayer();
    return { id: quarvel.user.id, amount: this.stars, name, avatar, player: true, place: 0 };
  }

  private playerInfoChanged(oldId: string): void {
    if (!this.players.some(({ id }) => id === oldId)) return;
    this.rankPlayers(this.players.map((player) => (player.id === oldId ? this.getPlayerInfo() : player)));
    this.save();
    this.onPlayerInfoChanged();
  }

  // ——— Playing ———

  /** Returns the next level, as the only one of its episode. All participants get the same levels in the same order. */
  createEpisode(): Episode {
    const seed = 1000 * this.id + this.level;
    const start = Math.min(this.rules.firstEpisode, Episodes.getAmountEpisodes() - 1);
    const { episodeNo, levelNo } = Episode.LevelChooseAlgorithm({ start, seed });
    return new Episode(episodeNo, levelNo, { type: Episode.Types.DAILYCUP });
  }

  /** Starts the next level. Call it while holding the focus. */
  readonly wantsToPlay: Step = (done) => {
    const { metha, lives } = quarvel;
    if (this.cupWithLives() && lives.isEmpty()) metha.showWindow('LivesShopWindow')(done);
    else this.createEpisode().getLevel(0).start(done);
  };

  /** Counts the stars of a won level, and reports the new total. */
  addAmount(stars = 0): void {
    if (!this.stillCanPlay()) return;
    this.level++;
    this.stars += stars;
    this.save();
    const path = `/dailycup/update/${encodeURIComponent(quarvel.user.id)}/${this.type}`;
    const { id } = this;
    quarvel.restClient.post(path, { id, stars: this.stars }, noop, () => console.log("couldn't update progress"));
    this.rankPlayers([...this.players]);
  }

  // ——— The end ———

  private markFinished(): void {
    if (this.finished) return;
    this.finished = true;
    quarvel.dailyCupLeadersWindowTable.resetResults('cache');
    this.save();
    this.giveReward();
    this.restartWithoutPrize();
  }

  /** Returns the place of the player's unpaid prize, from 0. */
  calcRewardPlace(): number | undefined {
    const { places = [] } = this.listPrizes();
    const place = this.players.findIndex(({ player }) => player);
    const hasWon = this.finished && this.stars > 0 && place >= 0 && place < places.length;
    return hasWon ? place : undefined;
  }

  /** Returns the prize of a place, from 0. */
  getReward(place: number): Reward | undefined {
    return this.listPrizes().places?.[place];
  }

  /**
   * Shows and pays the prize when the focus is free. The next cup starts only with the payment: a page that is closed
   * earlier finds the prize again.
   */
  giveReward(): void {
    const place = this.calcRewardPlace();
    if (place === undefined) return;
    const { id, type, rules } = this;
    const { metha, user } = quarvel;
    const prize = this.getReward(place)!;
    const reward = this.listPrizes().prepareByRich ? user.prepareRewardByRich(prize) : prize;
    const onTaken = () => this.restart();
    const { victoryWindow } = rules;
    metha.display({
      focus: 'DailyCupRewards',
      actions: [
        ...(victoryWindow ? [metha.showWindow(victoryWindow, { place })] : []),
        metha.showWindow('DailyCupRewardWindow', { reward, place: place + 1, id, type, onTaken }),
      ],
    });
  }

  /** Resets the state and loads the next cup. */
  restart(): void {
    Object.assign(this, { stars: 0, level: 0, timeFinish: undefined, finished: false, players: [] });
    this.activate(0);
    this.save();
    this.runUpdateListeners();
    this.reload();
  }

  private restartWithoutPrize(): void {
    if (this.finished && this.rules.autoRestart && this.calcRewardPlace() === undefined) this.restart();
  }

  private listPrizes() {
    return getRewardsConfig()[this.rules.rewards] ?? {};
  }

  // ——— The record ———

  getInfo(): CupInfo {
    const { id, stars, level, finished, timeFinish } = this;
    return { id, stars, level, finished, timeFinish };
  }

  /** Applies the synchronised record. The next reload adds the finish time and the table. */
  updateInfo(info: unknown, fromServer: boolean): void {
    const { id = 0, stars = 0, level = 0 } = readInfo(info) ?? {};
    Object.assign(this, { stars, level, timeFinish: undefined, finished: false });
    this.activate(id);
    this.save(fromServer);
  }

  private save(fromServer = false): void {
    const players = this.players.map(({ id, amount, avatar, name: text }) => ({ id, amount, avatar, text }));
    DataLoader.save(DataLoaderTypes[this.rules.storageKey], { ...this.getInfo(), players });
    if (!fromServer) quarvel.synchronizer.addUpdateTask(this.rules.serverTaskName);
  }

  private load(): void {
    const record = readRecord(DataLoader.load(DataLoaderTypes[this.rules.storageKey]));
    const { id = 0, stars = 0, level = 0, finished = false, timeLeft, players = [] } = record ?? {};
    const timeFinish = record?.timeFinish ?? (timeLeft === undefined ? undefined : Date.now() + timeLeft);
    Object.assign(this, { id, stars, level, timeFinish, finished: finished && players.length > 0 });
    if (players.length > 0)
      this.rankPlayers(players.map(({ text: name = '', ...player }) => ({ ...player, name, place: 0 })));
  }
}

/** Returns further participants to try the table with. Only debug builds have them. */
function inventPlayers(): RowRecord[] {
  const { debugMode, cupPlayers = 0 } = quarvel.config;
  return Array.from({ length: debugMode ? cupPlayers : 0 }, (_, index) => ({
    id: `10000${index}`,
    name: `Player_${index}`,
    amount: Math.floor((10 + 20 * Math.random()) * index),
    place: 0,
  }));
}
