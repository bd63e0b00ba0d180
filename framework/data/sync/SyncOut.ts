import { noop } from '../../core/noop';
import { read } from '../../core/read';
import { parseInterval } from '../../core/time/parseInterval';
import { hasPaused } from '../../core/time/wallClock';
import { quarvel } from '../../quarvel';
import { DataLoader } from '../DataLoader';
import { DataLoaderTypes } from '../DataLoaderTypes';
import type { ServerSynchronizer } from './ServerSynchronizer';
import { findSynced, isSyncTask, listSyncTasks, type SyncTask } from './syncTasks';

const RETRY = parseInterval('1 minute');
/** Upload delay for new and paying players, and while something waits for an upload. */
const FAST = parseInterval('2 seconds');
const MEDIUM = parseInterval('10 seconds');
const SLOW = parseInterval('1 minute');
const NEW_PLAYER = parseInterval('3 days');

/** The server's error code for an expired session. */
const SESSION_EXPIRED = 99;

const sentProgressKey = () => `${DataLoaderTypes.SYNC}_progress`;

const readTasks = read.list((name) => (isSyncTask(name) ? name : undefined));
const readSending = read.record({ event: read.time });

/**
 * Uploads changes to the game server. Models name the changed task; after a delay all changed tasks are sent in one
 * request, with their current values. The server's copy is therefore always consistent, and may receive the same values
 * twice.
 */
export class SyncOut {
  /** Called when an upload is due and nothing has changed. */
  onTasksEmptyListener = noop;

  private waiting: Set<SyncTask>;
  /**
   * The tasks of the running upload. Each upload has its own array, so that an answer from before a reset is
   * recognised.
   */
  private sending?: readonly SyncTask[];
  private timer?: ReturnType<typeof setTimeout>;
  private delay = FAST;
  /** The `usersSyncs` of the last upload that the server has stored. */
  private stored = readSending(DataLoader.load(DataLoaderTypes.USERS_SYNCS)) ?? { event: 0 };
  /** Each waits for the changes made before it was added. */
  private callbacks: (() => void)[] = [];

  constructor(private readonly synchronizer: ServerSynchronizer) {
    this.waiting = new Set(readTasks(DataLoader.load(DataLoaderTypes.SYNC)));
  }

  addUpdateTask(task: SyncTask): void {
    if (!this.waiting.has(task)) {
      this.waiting.add(task);
      this.save();
    }
    if (quarvel.allInitialized) this.run();
  }

  /** Marks all tasks, because the server asked for everything. */
  addAllTasks(): void {
    this.waiting = new Set([...this.waiting, ...listSyncTasks()]);
    this.save();
  }

  /** Starts an upload after the delay. Tasks that are added meanwhile go with it. */
  run(delay = this.callbacks.length > 0 ? Math.min(FAST, this.delay) : this.delay): void {
    if (!this.synchronizer.synced) return;
    this.timer ??= setTimeout(() => {
      this.timer = undefined;
      // An upload that comes due during a session request goes out right after the answer.
      this.delay = this.synchronizer.synced ? this.chooseDelay() : 0;
      this.send();
    }, delay);
  }

  whenUploaded(callback: () => void): void {
    this.callbacks.push(callback);
    clearTimeout(this.timer);
    this.timer = undefined;
    this.run();
  }

  /** Forgets which changes are pending. */
  reset(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.sending = undefined;
    this.waiting.clear();
    this.save();
  }

  /** The server has the progress with this `progressCompare` of the player, and all that these callbacks wait for. */
  markSent(progressCompare: number, callbacks = this.callbacks): void {
    DataLoader.save(sentProgressKey(), progressCompare);
    this.callbacks = this.callbacks.filter((callback) => !callbacks.includes(callback));
    for (const callback of callbacks) callback();
  }

  /** True when `progressCompare` had this value when the server's copy and this device's were last the same. */
  hasSent(progressCompare: number): boolean {
    return DataLoader.load(sentProgressKey()) === progressCompare;
  }

  forgetSent(): void {
    DataLoader.remove(sentProgressKey());
  }

  hasUnsentChanges(): boolean {
    return !this.hasSent(quarvel.user.progressCompare);
  }

  private chooseDelay(): number {
    const { config, paymentsHistory, user } = quarvel;
    if (config.debugMode || paymentsHistory.isPayer() || !hasPaused(user.registered, NEW_PLAYER)) return FAST;
    return this.synchronizer.isInNoHurry ? SLOW : MEDIUM;
  }

  /** Uploads all changes, unless an upload is running. */
  send(): void {
    const { synchronizer } = this;
    if (this.sending || !synchronizer.synced || !DataLoader.checkClientSession()) return;
    const { progressCompare } = quarvel.user;
    const callbacks = [...this.callbacks];
    if (this.waiting.size === 0) {
      if (callbacks.length > 0) this.markSent(progressCompare, callbacks);
      this.onTasksEmptyListener();
      return;
    }
    const sending = [...this.waiting];
    this.sending = sending;
    this.waiting = new Set();
    const usersSyncs = describeSending();
    DataLoader.save(DataLoaderTypes.USERS_SYNCS, usersSyncs);
    const onStored = () => {
      this.stored = usersSyncs;
      this.markSent(progressCompare, callbacks);
    };
    // Local storage must never be behind the server.
    DataLoader.processSaveQueue();
    const values = sending.map((task) => [task, findSynced(task)?.getInfo()] as const);
    console.log('Sending update', sending.join(' '));
    synchronizer.post(
      'sync',
      { ...Object.fromEntries(values), usersSyncs },
      (answer) => this.sending === sending && this.finish(sending, answer, onStored),
      () => {
        if (this.sending !== sending) return;
        console.log(`Failure: ${sending.join(' ')}`);
        this.retry(sending);
      },
    );
  }

  private finish(sending: readonly SyncTask[], answer: unknown, onStored: () => void): void {
    const { error } = Object(answer);
    if (error === SESSION_EXPIRED && this.synchronizer.synced) {
      // Otherwise this device would seem to know the other device's changes, and could overwrite them.
      DataLoader.save(DataLoaderTypes.USERS_SYNCS, this.stored);
      this.synchronizer.renew();
    } else if (answer === 0 || error) {
      console.log('error saving object');
      this.retry(sending);
    } else {
      this.sending = undefined;
      onStored();
      this.save();
      this.run();
    }
  }

  private retry(sending: readonly SyncTask[]): void {
    this.sending = undefined;
    this.waiting = new Set([...sending, ...this.waiting]);
    setTimeout(() => this.run(), RETRY);
  }

  /** Stores the pending tasks; the next start continues with them. */
  private save(): void {
    DataLoader.save(DataLoaderTypes.SYNC, [...new Set([...(this.sending ?? []), ...this.waiting])]);
  }
}

/** The server orders uploads by this time, so it must grow even when the clock was set back. */
function describeSending() {
  const { event: last = 0 } = readSending(DataLoader.load(DataLoaderTypes.USERS_SYNCS)) ?? {};
  const event = Math.max(Date.now(), last + 1);
  const { enabled, corrupted } = DataLoader;
  if (enabled && !corrupted) return { event };
  return { event, dataLoader: { ...(corrupted && { corrupted }), ...(!enabled && { enabled }) } };
}
