import { checkStatus } from '../../core/errors/checkStatus';
import { noop } from '../../core/noop';
import { appVisibility } from '../../core/platform/appVisibility';
import { read } from '../../core/read';
import { parseInterval } from '../../core/time/parseInterval';
import { calcTimeLeft, hasPaused } from '../../core/time/wallClock';
import type { Step } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { DataLoader } from '../DataLoader';
import { DataLoaderTypes } from '../DataLoaderTypes';
import type { RestFailure } from '../RestClient';
import { isWholeCopy } from './isWholeCopy';
import { Synchronizer } from './Synchronizer';
import { SyncIn } from './SyncIn';
import { SyncOut } from './SyncOut';
import type { SyncTask } from './syncTasks';
import { TakenGifts } from './TakenGifts';

/** Session key of a device that has none yet. */
const NO_SESSION = 'a';
const CHECK = parseInterval('1 minute');
/** On a slow connection, a whole island can need much longer than other requests. */
const LONGEST_ANSWER = parseInterval('1 minute');
/** While synced, only every 15th check sends a request. */
const CHECKS_IN_STEP = 15;
/** Time after a return in which the player's moves don't count yet. */
const SHORT_PLAY = parseInterval('1 minute');
/**
 * Changes of these don't make this copy newer. The player's record counts by itself, each device keeps its own settings,
 * and energy refills on all of them: what it is spent on or comes from counts.
 */
const UNCOUNTED: readonly SyncTask[] = ['users', 'settings', 'lives'];
/** Delay of the first notice, which would be hidden behind the loading screen. */
const FIRST_NOTICE = 2500;

const readAnswer = read.record({
  key: read.text,
  sync: read.table((value) => value),
  zeroSession: (value) => Boolean(value),
});

/**
 * Keeps this device and the game server's copy of the player in sync. The server's answer to a session request says
 * whether its copy equals the local one, is older or is newer. Changes are uploaded only in the synced state.
 */
export class ServerSynchronizer extends Synchronizer {
  /** Called once, the next time the server's copy equals this device's or is about to. */
  onceSyncCompletedListener = noop;
  /** True when the server allows this player's uploads to take longer. */
  isInNoHurry = false;
  override readonly incoming = new SyncIn(this);
  override readonly gifts = new TakenGifts();

  readonly outgoing = new SyncOut(this);
  private session = DataLoader.load<string>(DataLoaderTypes.SESSION_SAVE_KEY, { raw: true }) || NO_SESSION;
  /** Session key of the last answer, until `on` stores it. */
  private newSession?: string;
  /** Number of session requests; only the last one's answer counts. */
  private requests = 0;
  private hasAsked = false;
  private isAsking = false;
  private needsToAskAgain = false;
  /** Time of the last session request. */
  private askedAt = 0;
  private returnTimeout?: ReturnType<typeof setTimeout>;
  /** The player's return after a pause, until the server has answered. */
  private lastReturn?: { time: number; progressCompare: number };
  /** True after another device took the session. */
  private wasOvertaken = false;

  /** Marks a model for the next upload. */
  override addUpdateTask(task: SyncTask): void {
    // Changes while the page is hidden must not make this copy look newer.
    if (!UNCOUNTED.includes(task) && !appVisibility.hidden) quarvel.user.incProgressCompare();
    this.outgoing.addUpdateTask(task);
  }

  override whenUploaded(callback: () => void): void {
    this.outgoing.whenUploaded(callback);
  }

  override hasUnsentChanges(): boolean {
    return this.outgoing.hasUnsentChanges();
  }

  override sendPending(): void {
    this.outgoing.send();
  }

  /** Requests a session now, or after the current request. */
  override syncWhenReady(): void {
    DataLoader.checkClientSession();
    if (this.expired) return;
    if (this.isAsking) this.needsToAskAgain = true;
    else this.askForSession();
  }

  /** Pauses can be short and frequent: they cause one request a minute at most. */
  override noteReturn(): void {
    const { progressCompare } = quarvel.user;
    if (hasPaused(this.lastReturn?.time, SHORT_PLAY)) this.lastReturn = { time: Date.now(), progressCompare };
    clearTimeout(this.returnTimeout);
    const ask = () => this.synced && this.syncWhenReady();
    this.returnTimeout = setTimeout(ask, calcTimeLeft(this.askedAt, CHECK));
  }

  /** Goes on with this device's copy, which replaces the server's. */
  keepOwnCopy(): void {
    this.outgoing.addAllTasks();
    this.on();
  }

  /** Enters the synced state: stores the new session and starts uploading pending changes. */
  on(): void {
    if (this.expired) return;
    if (this.newSession) {
      this.session = this.newSession;
      DataLoader.save(DataLoaderTypes.SESSION_SAVE_KEY, this.session, { raw: true });
      DataLoader.processSaveQueue();
    }
    this.newSession = undefined;
    this.lastReturn = undefined;
    this.incoming.forget();
    this.synced = true;
    // Upload at once: two open devices with a delay would take the session from each other again and again, and neither
    // would upload anything.
    this.outgoing.run(this.wasOvertaken ? 0 : undefined);
    this.wasOvertaken = false;
    this.endFirstSync();
    const onCompleted = this.onceSyncCompletedListener;
    this.onceSyncCompletedListener = noop;
    onCompleted();
    if (!this.needsToAskAgain) return;
    this.needsToAskAgain = false;
    this.syncWhenReady();
  }

  override reset(): void {
    this.endSession();
    // The next session may be another player's.
    this.outgoing.forgetSent();
  }

  /** Requests a new session after another device took this one. */
  renew(): void {
    console.log('onUpdate: session needs renewal');
    this.endSession();
    this.wasOvertaken = true;
    this.syncWhenReady();
  }

  /** Discards all pending changes, because the server's copy replaces them. */
  dropChanges(): void {
    // A running session request has described the old progress: its answer could replace the player's next moves.
    this.requests++;
    this.isAsking = false;
    this.needsToAskAgain = false;
    this.outgoing.reset();
  }

  /** Call it when the server has everything up to this `progressCompare` of the player. */
  markSent(progressCompare: number): void {
    this.outgoing.markSent(progressCompare);
  }

  /** Posts a request. Its path holds the player's id and session, as the server expects. */
  post(
    request: 'sync' | 'newsync',
    body: unknown,
    onSuccess: (answer: unknown) => void,
    onError: (failure: RestFailure) => void,
    ...more: string[]
  ): void {
    const address = [request, quarvel.user.id, this.session, ...more].map(encodeURIComponent).join('/');
    quarvel.restClient.post(`/${address}`, body, onSuccess, onError, { timeout: LONGEST_ANSWER });
  }

  override displaySocialConnectWindow(): void {
    const { metha, social } = quarvel;
    const ask: Step = (next) => {
      const onSuccess = () => {
        this.syncWhenReady();
        next();
      };
      social.checkConnection(onSuccess, next, {
        withWindow: true,
        errorMessage: 'messages:FbConnectWindow.TryAgain',
      });
    };
    const finish: Step = (next) => {
      this.wantsSocialConnectWindow = false;
      next();
    };
    metha.display({ focus: 'SynchronizerCheckConnection', actions: [ask, finish] });
  }

  override clientSessionExpired(): void {
    this.synced = false;
    super.clientSessionExpired();
  }

  /** Forgets the session, so that the server compares all data again. */
  private endSession(): void {
    this.dropChanges();
    this.synced = false;
    this.newSession = undefined;
    this.incoming.forget();
    this.session = NO_SESSION;
    DataLoader.remove(DataLoaderTypes.SESSION_SAVE_KEY);
  }

  private askForSession(): void {
    const { social } = quarvel;
    const isFirst = !this.hasAsked;
    if (isFirst) this.checkLater();
    this.hasAsked = true;
    const request = ++this.requests;
    const wasSynced = this.synced;
    const token = social.getAccessToken();
    this.isAsking = true;
    this.askedAt = Date.now();
    this.synced = false;
    const finish = (failure?: RestFailure, answer?: unknown) => {
      if (request !== this.requests || this.expired) return;
      this.isAsking = false;
      if (!failure && this.follow(answer)) return;
      if (!checkStatus(failure, 403)) notifyOfFailure({ isFirst, wasSynced });
      else if (!token && social.getAccessToken()) {
        this.askForSession();
        return;
      } else if (!social.isLoggedIn() && !quarvel.flags.nologin && !this.hasAskedForLogin) {
        this.hasAskedForLogin = true;
        this.wantsSocialConnectWindow = true;
        this.displaySocialConnectWindow();
      }
      this.endFirstSync();
    };
    const player = { ...describePlayer(), progressCompare: this.calcProgressCompare() };
    this.post('newsync', player, (answer) => finish(undefined, answer), finish, token ?? 'undefined');
  }

  /**
   * Leaves out what the player has done since a recent return. The network is often missing in these moments, and a few
   * moves on an old copy must not replace a visit on another device.
   */
  private calcProgressCompare(): number {
    const { lastReturn } = this;
    const { progressCompare } = quarvel.user;
    return lastReturn && !hasPaused(lastReturn.time, SHORT_PLAY) ? lastReturn.progressCompare : progressCompare;
  }

  /** Applies the server's answer. Returns false when it isn't valid. */
  private follow(answer: unknown): boolean {
    const record = readAnswer(answer);
    if (!record) return false;
    const { key, sync, zeroSession = false } = record;
    const sent = answer as Record<string, unknown>;
    // An unreadable field must not count as a missing one: the server's copy may be newer.
    if ((sent.key && !key) || (sent.sync && !isWholeCopy(sync))) return false;
    this.newSession = key;
    this.isInNoHurry = zeroSession;
    if (key && sync) {
      console.log('sync in');
      this.incoming.receive(sync);
      this.endFirstSync();
    } else if (key) this.keepOwnCopy();
    else this.on();
    return true;
  }

  /** Checks every minute; while synced, only every 15 minutes. */
  private checkLater(checks = 0): void {
    setTimeout(() => {
      if (!this.synced || checks % CHECKS_IN_STEP === 0) this.syncWhenReady();
      this.checkLater(checks + 1);
    }, CHECK);
  }

  private endFirstSync(): void {
    this.onceFirstSyncCompletedListener();
    this.onceFirstSyncCompletedListener = noop;
  }
}

/** Returns what the server compares with its copy. */
function describePlayer() {
  const { user, config } = quarvel;
  const { episode, level, progress, exp } = user;
  return {
    episode,
    level,
    progress,
    exp,
    localStorageEnabled: DataLoader.enabled,
    localStorageCorrupted: DataLoader.corrupted,
    version: config.version,
    game: config.type === 'merge' ? levels.gameSyncer.getInfo() : undefined,
    usersSyncs: DataLoader.load(DataLoaderTypes.USERS_SYNCS),
    event: Date.now(),
  };
}

/** Notifies the player when saving starts to fail, not at every attempt. */
function notifyOfFailure({ isFirst, wasSynced }: { isFirst: boolean; wasSynced: boolean }): void {
  const notify = () => void quarvel.notification.create('messages:Synchronizer.ErrorSavingProgress');
  if (isFirst) setTimeout(notify, FIRST_NOTICE);
  else if (wasSynced) notify();
}
