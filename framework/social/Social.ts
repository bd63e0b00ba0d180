import type { Node } from '../../engine';
import { runGuarded } from '../core/errors/runGuarded';
import { Messages } from '../core/Messages';
import { noop } from '../core/noop';
import { once } from '../core/once';
import { findSource } from '../core/platform/sources';
import { Random } from '../core/Random';
import { toArray } from '../core/toArray';
import type { WaitingReward } from '../flow/waitingRewards';
import { levels } from '../levelsNamespace';
import { quarvel } from '../quarvel';
import { cycleShareData } from './cycleShareData';

/** Result of a request to the platform: 0 success, 1 failure, 2 cancelled by the player, or the platform's own code. */
export type ResultCode = number;

/** Called with the result of a request, and the platform's answer. */
export type OnResult<Answer = unknown> = (code: ResultCode, answer?: Answer) => void;

export interface SocialUser {
  id: string;
  name?: string;
  first_name?: string;
  picture?: { data?: { url?: string } };
  currency?: { user_currency?: string };
}

export interface InviteOptions {
  message: string;
  title: string;
  /** The pressed button, to which a phone attaches its share sheet. */
  element?: Node;
}

export interface RequestOptions extends InviteOptions {
  to: string[];
}

export interface ShareData {
  name?: string;
  description?: string;
  picture?: string;
  vk?: string;
}

export interface ConnectionOptions {
  /** Open the sign-in window even where a direct login is possible. */
  withWindow?: boolean;
  /** First line of the window. */
  errorMessage?: string;
}

export interface Activity {
  userName: string;
  friendName?: string;
  levelNo?: number;
  score?: number;
}

const INVITATION = 'SettingsWindow.InviteFriends';

/** A call of a platform's own API. */
export interface ApiCall {
  path: string;
  /** The adapter's default when missing. */
  method?: string;
  parameters: Record<string, unknown>;
}

/** The arguments of `api` after the path: an optional method, optional parameters, and the callback. */
export type ApiArguments =
  | [onResult: OnResult]
  | [method: string | undefined, onResult: OnResult]
  | [method: string | undefined, parameters: Record<string, unknown> | undefined, onResult: OnResult];

/**
 * Interface to the platform that hosts the game, with defaults for all that a platform doesn't support. Always read
 * `quarvel.social`: a login can replace the object.
 */
export class Social {
  static readonly CODE_SUCCEED = 0;
  static readonly CODE_FAILED = 1;
  static readonly CODE_CANCELLED = 2;
  /** Result codes that mean "cancelled by the player", which is no error. */
  static readonly CANCEL_CODES: number[] = [Social.CODE_CANCELLED];
  static MAX_INVITE_RANDOM_FRIENDS = 10;
  static readonly ACTIVITY = { LVL_PASSED: 0, DAILY_TASK: 1, PASSED_FRIEND: 2 } as const;

  /** True when the platform wants to ask for a login soon after the start. */
  loginPlacement = false;
  /** True when players have their ids from Facebook, whose image URLs expire. */
  readonly hasFacebookIds: boolean = false;
  /** True when friends are invited through the phone's share sheet. */
  nativeInviteFriends = false;
  /** True when requests reach only friends who play already. */
  asksPlayersOnly = false;
  /** Largest number of friends that the player can ask at once. */
  maxAskedFriends = 10;
  /** Multiplies the gifts for requests to friends. */
  bountyFactor = 1;
  /** Number of moves that the player is offered as help in a level. */
  helpMoves = 3;
  /** Height of the platform's iframe in CSS pixels, if it is fixed. `innerHeight` can be wrong while the page loads. */
  readonly frameHeight?: number;
  initialized = false;
  private onInitializedListeners = new Map<string, () => void>();
  /** Fixed for the whole run, because the storage keys depend on it. */
  private readonly source = findSource();

  // Optional features: check that the method exists before calling it.
  sendActivity?(kind: number, activity: Activity): void;
  setStatus?(event: string, status: string): void;
  joinGroup?(callback: OnResult): void;
  /** Shows the platform's own ranking of the player's friends. */
  showLeaderBoardBox?(options: { userResult: number }, onResult: OnResult): void;
  createShortcut?(): void;
  createBot?(): void;
  requestReview?(callback: (result: unknown) => void): void;
  canReview?(): boolean;
  /** True while a promotion of the platform runs for this game. */
  isPromoAvailable?(from: string, to: string, projects: readonly string[]): boolean;
  processPromo?(id: number): void;
  /** Lists the gifts of such promotions that the player hasn't received. */
  listRewards?(): WaitingReward[];
  /** Opens another game on this platform. */
  switchGame?(id: string, channel: string): Promise<void>;
  logEvent?(name: string, parameters: Record<string, unknown>): void;
  /** Shows the loading progress, as a fraction. */
  showLoading?(fraction: number): void;

  /** True for the class of the running game's adapter. */
  static isAppropriate(): boolean {
    // biome-ignore lint/complexity/noThisInStatic: each subclass answers for itself
    return quarvel.social?.constructor === this;
  }

  /** Returns a platform's id as text. */
  static prepareId(id: string | number): string {
    return String(id);
  }

  // ——— Start ———

  initialize(done: () => void): void {
    this.init(() => {
      this.setInitialized(true);
      done();
    });
  }

  /** Starts the platform's SDK. */
  protected init(done: () => void): void {
    done();
  }

  isInitialized(): boolean {
    return this.initialized;
  }

  setInitialized(initialized: boolean): void {
    this.initialized = initialized;
    if (!initialized) return;
    const listeners = this.onInitializedListeners;
    this.onInitializedListeners = new Map();
    // Login and synchronisation come after them: they work also when the payments or adverts of the SDK don't.
    for (const [key, listener] of listeners) runGuarded(`${this.getCode()}: starting ${key} failed`, listener);
  }

  /** Calls back once the platform has started. A second callback with the same key replaces the first. */
  whenInitialized(key: string, callback: () => void): void {
    if (this.initialized) callback();
    else this.onInitializedListeners.set(key, callback);
  }

  /** Calls back when the platform shows the loaded game. */
  whenPlayable(callback: () => void): void {
    callback();
  }

  // ——— Player ———

  /** Suffix of the storage keys; separates platforms on one device. */
  getLocalStoragePreffix(): string {
    return this.source.suffix ?? '';
  }

  getDefaultLanguages(): readonly string[] {
    return this.source.languages ?? [];
  }

  getCode(): string {
    return quarvel.config.source;
  }

  /** Codes of the accounts that the player can choose from. Empty when nobody can log in. */
  getCodes(): string[] {
    return this.getCode().split('-').sort();
  }

  isLoggedIn(): boolean {
    return false;
  }

  getUserID(): string | undefined {
    return undefined;
  }

  getAccessToken(): string | undefined {
    return undefined;
  }

  needWindowForLogin(): boolean {
    return false;
  }

  /** Returns true once, on platforms that ask for a login soon after the start. */
  wantsLoginNow(): boolean {
    if (!this.loginPlacement || this.isLoggedIn()) return false;
    this.loginPlacement = false;
    return true;
  }

  login(_onSuccess: () => void, _onFailure?: () => void, _options?: { source?: string }): void {}

  /** Calls `onSuccess` when the player is logged in, after opening a login if necessary. */
  checkConnection(onSuccess?: () => void, onFailure?: () => void, options?: ConnectionOptions): void;
  checkConnection(onSuccess: () => void, options: ConnectionOptions): void;
  checkConnection(
    onSuccess: () => void = noop,
    second: (() => void) | ConnectionOptions = noop,
    third: ConnectionOptions = {},
  ): void {
    const [onFailure, options] = typeof second === 'function' ? [second, third] : [noop, second];
    const { flags, config, windows } = quarvel;
    if (flags.nologin) onSuccess();
    else if (!this.isInitialized()) {
      quarvel.notification.create('messages:SocialManager.Initialization');
      onFailure();
    } else if (this.isLoggedIn()) onSuccess();
    else {
      const canChoose = this.getCodes().length > 0;
      const isAsked = config.isNative || Boolean(options.withWindow);
      if (canChoose && (isAsked || this.needWindowForLogin()))
        windows.open('FbConnectWindow', onSuccess, onFailure, options);
      else if (isAsked) onFailure();
      // Without an SDK, the login fails and tells the player so.
      else this.login(onSuccess, onFailure);
    }
  }

  requestFullScreen(callback: () => void): void {
    callback();
  }

  // ——— People ———

  aboutMe(callback: (user: SocialUser) => void): void {
    this.aboutUser('me', callback);
  }

  aboutUser(_id: string, _callback: (user: SocialUser) => void, _onError?: OnResult): void {}

  /** Lists the friends who play. */
  listFriends(callback: OnResult<SocialUser[]>): void {
    callback(Social.CODE_SUCCEED, []);
  }

  listInvitableFriends(callback: OnResult<SocialUser[]>): void {
    callback(Social.CODE_SUCCEED, []);
  }

  // ——— Requests ———

  /** The result contains the ids of the friends who were asked. */
  request(_options: RequestOptions, _callback: OnResult): void {}

  inviteFriends(_options: InviteOptions, _callback: OnResult): void {}

  /** Invites friends by a public post. */
  inviteFriendsShare(options: Partial<InviteOptions>, callback: OnResult = noop): void {
    const { message: description, title: name } = { ...requestTexts(INVITATION), ...options };
    const { picture, vk } = cycleShareData('share');
    this.shareDialog({ description, name, picture, vk }, callback);
  }

  /** Like `inviteFriendsShare`, and calls back once, only when the player has posted. */
  shareInvitation(onShared: () => void): void {
    const succeed = once(onShared);
    this.checkConnection(() =>
      this.inviteFriendsShare({}, (code) => {
        if (code === Social.CODE_SUCCEED) succeed();
      }),
    );
  }

  shareDialog(_data: ShareData, _callback: OnResult): void {}

  deleteAllRequests(): void {}

  /** Calls the platform's own API. Method and parameters can be left out: `api(path, callback)`. */
  api(path: string, ...rest: ApiArguments): void {
    const [method, parameters = {}] = rest.slice(0, -1) as [string?, Record<string, unknown>?];
    this.callApi({ path, method, parameters }, rest.at(-1) as OnResult);
  }

  protected callApi(_call: ApiCall, _onResult: OnResult): void {}

  /** Asks friends for something; `key` is the prefix of the texts. */
  sendRequest(ids: string | string[], key: string, onSuccess: () => void = noop): void {
    const to = toArray(ids);
    this.checkConnection(() => {
      this.request({ to, ...requestTexts(key) }, (code) => {
        if (code === Social.CODE_SUCCEED) {
          levels.friendSorter.markUsed(to);
          reportSent(to, key);
          onSuccess();
        } else reportUnsent(to, key, code);
      });
    });
  }

  /** `element` is the node at which a tablet shows its share sheet. */
  inviteFriendsWindow(onSuccess: () => void = noop, key = INVITATION, element?: Node): void {
    this.checkConnection(() => {
      this.inviteFriends({ ...requestTexts(key), element }, (code) => {
        if (code === Social.CODE_SUCCEED) onSuccess();
      });
    });
  }

  /** Asks friends who haven't played for a while; players without any get the invitation dialog. */
  inviteRandomFriends(onSuccess: () => void, key: string): void {
    this.checkConnection(() => {
      const friends = Random.shuffle(levels.friendSorter.listInactiveFriends()).map(({ id }) => id);
      if (friends.length) this.sendRequest(friends.slice(0, Social.MAX_INVITE_RANDOM_FRIENDS), key, onSuccess);
      else this.inviteFriendsWindow(onSuccess, key);
    });
  }
}

function requestTexts(key: string): InviteOptions {
  return { message: Messages.get(`${key}.message`), title: Messages.get(`${key}.title`) };
}

function reportSent(ids: string[], key: string): void {
  const { eventLogger, friends } = quarvel;
  const players = ids.filter((id) => friends.inApp(id)).length;
  if (players) eventLogger.logEvent('message_friend', { amount: players });
  if (ids.length > players) eventLogger.logEvent('message_invite', { amount: ids.length - players });
  eventLogger.logEvent(`message_sent_${key}`, { amount: ids.length });
}

function reportUnsent(ids: string[], key: string, code: ResultCode): void {
  const { eventLogger } = quarvel;
  eventLogger.logEvent(`message_cancel_${key}`, { amount: ids.length });
  if (Social.CANCEL_CODES.includes(code)) return;
  eventLogger.logEvent(['message_error', quarvel.config.source, ...(typeof code === 'number' ? [code] : [])].join('_'));
}
