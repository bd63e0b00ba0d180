import type { Node } from '../../engine';
import { Messages } from '../core/Messages';
import { noop } from '../core/noop';
import { calcSource } from '../core/platform/calcSource';
import { findSource } from '../core/platform/sources';
import { Random } from '../core/Random';
import { toArray } from '../core/toArray';
import { levels } from '../levelsNamespace';
import { quarvel } from '../quarvel';
import { cycleShareData } from './cycleShareData';

/** How a request to the platform ended: 0 well, 1 badly, 2 by the player's choice; platforms have codes of their own. */
export type ResultCode = number;

/** Hears how a request ended, and what the platform said. */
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
  /** What the player has pressed: a phone's sheet points at it. */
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
  /** Always ask in a window. */
  withWindow?: boolean;
  /** What the window says first. */
  errorMessage?: string;
}

export interface Activity {
  userName: string;
  friendName?: string;
  levelNo?: number;
  score?: number;
}

const INVITATION = 'SettingsWindow.InviteFriends';

/**
 * The platform that hosts the game, as the rest of the game sees it. Each platform overrides what it can do; this class
 * answers for what it can't. Ask `quarvel.social` each time: a login may put another one in its place.
 */
export class Social {
  static readonly CODE_SUCCEED = 0;
  static readonly CODE_FAILED = 1;
  static readonly CODE_CANCELLED = 2;
  /** These codes say that the player changed his mind, which is no error. */
  static readonly CANCEL_CODES: number[] = [Social.CODE_CANCELLED];
  static MAX_INVITE_RANDOM_FRIENDS = 10;
  static readonly ACTIVITY = { LVL_PASSED: 0, DAILY_TASK: 1, PASSED_FRIEND: 2 } as const;

  /** Wants to ask for a login soon after the start. */
  loginPlacement = false;
  /** Invites through the phone's own sheet. */
  nativeInviteFriends = false;
  initialized = false;
  private onInitializedListeners = new Map<string, () => void>();
  /** Storage keys depend on it: it stays what it is for the whole run. */
  private readonly source = findSource();

  // What only some platforms can do: look whether it's there before you ask.
  sendActivity?(kind: number, activity: Activity): void;
  setStatus?(event: string, status: string): void;
  joinGroup?(callback: OnResult): void;
  createShortcut?(): void;
  createBot?(): void;
  requestReview?(callback: (result: unknown) => void): void;
  canReview?(): boolean;
  /** One of the platform's own campaigns runs between these days, for these games. */
  isPromoAvailable?(from: string, to: string, projects: readonly string[]): boolean;
  processPromo?(id: number): void;
  /** Leads to another game on this platform. */
  switchGame?(id: string, channel: string): Promise<void>;
  logEvent?(name: string, parameters: Record<string, unknown>): void;
  /** Shows how much of the game has come. */
  showLoading?(share: number): void;

  // ——— Start ———

  initialize(done: () => void): void {
    this.init(() => {
      this.setInitialized(true);
      done();
    });
  }

  /** Brings the platform's kit. */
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
    for (const listener of listeners.values()) listener();
  }

  /** One callback for each key: a later one replaces the earlier. */
  whenInitialized(key: string, callback: () => void): void {
    if (this.initialized) callback();
    else this.onInitializedListeners.set(key, callback);
  }

  /** Everything is loaded. Calls back when the platform lets the player see it. */
  whenPlayable(callback: () => void): void {
    callback();
  }

  // ——— Who and where ———

  /** Keeps the saves of platforms on one device apart. */
  getLocalStoragePreffix(): string {
    return this.source.suffix ?? '';
  }

  getDefaultLanguages(): string[] {
    return this.source.languages ?? [];
  }

  getCode(): string {
    return calcSource();
  }

  /** The platforms behind this one, when there is a choice. None means that nobody can log in here. */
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

  /** True once, on platforms that want a login soon after the start. */
  wantsLoginNow(): boolean {
    if (!this.loginPlacement || this.isLoggedIn()) return false;
    this.loginPlacement = false;
    return true;
  }

  login(_onSuccess: () => void, _onFailure?: () => void, _options?: { source?: string }): void {}

  /** Calls back once the player can use the platform, after a login if need be. */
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
    else if (this.getCodes().length === 0) onFailure();
    else if (config.isNative || options.withWindow || this.needWindowForLogin())
      windows.open('FbConnectWindow', onSuccess, onFailure, options);
    else this.login(onSuccess, onFailure);
  }

  requestFullScreen(callback: () => void): void {
    callback();
  }

  // ——— People ———

  aboutMe(callback: (user: SocialUser) => void): void {
    this.aboutUser('me', callback);
  }

  aboutUser(_id: string, _callback: (user: SocialUser) => void, _onError?: OnResult): void {}

  /** Friends who play. */
  listFriends(callback: OnResult<SocialUser[]>): void {
    callback(Social.CODE_SUCCEED, []);
  }

  listInvitableFriends(callback: OnResult<SocialUser[]>): void {
    callback(Social.CODE_SUCCEED, []);
  }

  // ——— Requests ———

  /** The answer lists those who were really asked. */
  request(_options: RequestOptions, _callback: OnResult): void {}

  inviteFriends(_options: InviteOptions, _callback: OnResult): void {}

  /** Invites by telling everybody. */
  inviteFriendsShare(options: Partial<InviteOptions>, callback: OnResult = noop): void {
    const { message: description, title: name } = { ...requestTexts(INVITATION), ...options };
    const { picture, vk } = cycleShareData('share');
    this.shareDialog({ description, name, picture, vk }, callback);
  }

  shareDialog(_data: ShareData, _callback: OnResult): void {}

  deleteAllRequests(): void {}

  /** Asks the platform's own service. */
  api(_path: string, _parameters: Record<string, unknown>, _callback: OnResult, _method?: string): void {}

  /** Asks friends for something, with the texts below a key. */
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

  inviteFriendsWindow(onSuccess: () => void = noop, key = INVITATION): void {
    this.checkConnection(() => {
      this.inviteFriends(requestTexts(key), (code) => {
        if (code === Social.CODE_SUCCEED) onSuccess();
      });
    });
  }

  /** Asks friends who haven't played for long; who has none may invite others. */
  inviteRandomFriends(onSuccess: () => void, key: string): void {
    this.checkConnection(() => {
      const friends = Random.shuffle(levels.friendSorter.listInactiveFriends());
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
  eventLogger.logEvent(['message_error', calcSource(), ...(typeof code === 'number' ? [code] : [])].join('_'));
}
