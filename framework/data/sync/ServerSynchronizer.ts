import { checkStatus } from '../../core/errors/checkStatus';
import { noop } from '../../core/noop';
import { appVisibility } from '../../core/platform/appVisibility';
import { read } from '../../core/read';
import { parseInterval } from '../../core/time/parseInterval';
import type { Step } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { DataLoader } from '../DataLoader';
import { DataLoaderTypes } from '../DataLoaderTypes';
import type { RestFailure } from '../RestClient';
import { Synchronizer } from './Synchronizer';
import { SyncIn } from './SyncIn';
import { SyncOut } from './SyncOut';
import type { SyncTask } from './syncTasks';

/** The key of who has none yet. */
const NO_SESSION = 'a';
const CHECK = parseInterval('1 minute');
/** Who is in step asks only at every so many checks. */
const CHECKS_IN_STEP = 15;
/** The first bad news waits until there is something to see. */
const FIRST_NOTICE = 2500;

const readAnswer = read.record({
  key: read.text,
  sync: read.table((value) => value),
  zeroSession: (value) => Boolean(value),
});

/**
 * Keeps the game server's copy of the player and this device in step. It asks the server for a session: the answer says
 * whether the server has all that is here, wants it, or knows more. Changes go out only while both are in step.
 */
export class ServerSynchronizer extends Synchronizer {
  /** The server said that this player may take his time. */
  isInNoHurry = false;
  override readonly incoming = new SyncIn(this);

  private readonly outgoing = new SyncOut(this);
  private session = DataLoader.load<string>(DataLoaderTypes.SESSION_SAVE_KEY, { raw: true }) || NO_SESSION;
  /** What the last answer told, until it is followed. */
  private newSession?: string;
  /** Counts the requests: only the answer to the last one matters. */
  private requests = 0;
  private hasAsked = false;
  private isAsking = false;
  private needsToAskAgain = false;
  /** Another device has had the session meanwhile. */
  private wasOvertaken = false;

  /** A model has changed, and what the server has of it is old. */
  override addUpdateTask(task: SyncTask): void {
    // What happens while nobody looks brings the player no further.
    if (task !== 'users' && !appVisibility.hidden) quarvel.user.incProgressCompare();
    this.outgoing.addUpdateTask(task);
  }

  /** Compares with the server, now or after the comparison that is under way. */
  override syncWhenReady(): void {
    DataLoader.checkClientSession();
    if (this.expired) return;
    if (this.isAsking) this.needsToAskAgain = true;
    else this.askForSession();
  }

  /** Here and there are the same now, or will be when what waits has gone out. */
  on(): void {
    if (this.expired) return;
    if (this.newSession) {
      this.session = this.newSession;
      DataLoader.save(DataLoaderTypes.SESSION_SAVE_KEY, this.session, { raw: true });
      DataLoader.processSaveQueue();
    }
    this.newSession = undefined;
    this.incoming.forget();
    this.synced = true;
    // Two open devices that took their time would take the session from each other for ever, and neither would save.
    this.outgoing.run(this.wasOvertaken ? 0 : undefined);
    this.wasOvertaken = false;
    this.endFirstSync();
    if (!this.needsToAskAgain) return;
    this.needsToAskAgain = false;
    this.syncWhenReady();
  }

  /** Forgets the session: the server will compare everything anew. */
  override reset(): void {
    this.requests++;
    this.isAsking = false;
    this.needsToAskAgain = false;
    this.synced = false;
    this.newSession = undefined;
    this.incoming.forget();
    this.session = NO_SESSION;
    DataLoader.remove(DataLoaderTypes.SESSION_SAVE_KEY);
    this.outgoing.reset();
  }

  /** Another device has a newer session than this one. */
  renew(): void {
    console.log('The session with the server needs renewal');
    this.reset();
    this.wasOvertaken = true;
    this.syncWhenReady();
  }

  /** Nothing of what has changed here goes out any more. */
  dropChanges(): void {
    this.outgoing.reset();
  }

  /** Sends something in the player's name. The address names him and his session, as the server wants it. */
  post(
    request: 'sync' | 'newsync',
    body: unknown,
    onSuccess: (answer: unknown) => void,
    onError: (failure: RestFailure) => void,
    ...more: string[]
  ): void {
    const address = [request, quarvel.user.id, this.session, ...more].map(encodeURIComponent).join('/');
    quarvel.restClient.post(`/${address}`, body, onSuccess, onError);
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

  private askForSession(): void {
    const { social } = quarvel;
    const isFirst = !this.hasAsked;
    if (isFirst) this.checkLater();
    this.hasAsked = true;
    const request = ++this.requests;
    const wasSynced = this.synced;
    const token = social.getAccessToken();
    this.isAsking = true;
    this.synced = false;
    const finish = (failure?: RestFailure, answer?: unknown) => {
      if (request !== this.requests || this.expired) return;
      this.isAsking = false;
      if (!failure && this.follow(answer)) return;
      if (!checkStatus(failure, 403)) tellOfFailure({ isFirst, wasSynced });
      else if (!token && social.getAccessToken()) {
        this.askForSession();
        return;
      } else if (!social.isLoggedIn() && !quarvel.flags.nologin) {
        this.wantsSocialConnectWindow = true;
        this.displaySocialConnectWindow();
      }
      this.endFirstSync();
    };
    this.post('newsync', describePlayer(), (answer) => finish(undefined, answer), finish, token ?? 'undefined');
  }

  /** Does what the server says; false when that makes no sense. */
  private follow(answer: unknown): boolean {
    const { key, sync, zeroSession = false } = readAnswer(answer) ?? {};
    const said = Object(answer);
    // What can't be read must not pass for nothing: the server may have more than we do.
    if (!readAnswer(answer) || (said.key && !key) || (said.sync && !sync)) return false;
    this.newSession = key;
    this.isInNoHurry = zeroSession;
    if (key && sync) this.incoming.receive(sync);
    else {
      if (key) this.outgoing.addAllTasks();
      this.on();
    }
    return true;
  }

  /** Asks again every minute; who is in step does so less often. */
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

/** What the server compares with its copy. */
function describePlayer() {
  const { user, config } = quarvel;
  const { episode, level, progress, exp, progressCompare } = user;
  return {
    ...{ episode, level, progress, exp, progressCompare },
    localStorageEnabled: DataLoader.enabled,
    localStorageCorrupted: DataLoader.corrupted,
    version: config.version,
    game: config.type === 'merge' ? levels.gameSyncer.getInfo() : undefined,
    usersSyncs: DataLoader.load(DataLoaderTypes.USERS_SYNCS),
    event: Date.now(),
  };
}

/** Who plays on without the server for a while needn't hear of it every minute. */
function tellOfFailure({ isFirst, wasSynced }: { isFirst: boolean; wasSynced: boolean }): void {
  const tell = () => void quarvel.notification.create('messages:Synchronizer.ErrorSavingProgress');
  if (isFirst) setTimeout(tell, FIRST_NOTICE);
  else if (wasSynced) tell();
}
