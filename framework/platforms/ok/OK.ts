import { throwAsync } from '../../core/errors/throwAsync';
import { noop } from '../../core/noop';
import { parseJson } from '../../core/parseJson';
import { Resolution } from '../../core/Resolution';
import { splitToChunks } from '../../core/splitToChunks';
import { substract } from '../../core/substract';
import { quarvel } from '../../quarvel';
import {
  type InviteOptions,
  type OnResult,
  type RequestOptions,
  type ShareData,
  Social,
  type SocialUser,
} from '../../social/Social';
import { type AboutUserCallback, answerAboutUser } from '../answerAboutUser';
import { getPictureAddress } from '../getPictureAddress';
import { Portal } from '../Portal';
import { formatUserData, type OKUser } from './OKUser';

/** OK's SDK. It returns the results of dialogs through the global `API_callback`. */
interface Sdk {
  init(server: string, connection: string, onSuccess: () => void, onFailure: () => void): void;
  Util: { getRequestParameters(): Record<string, string> };
  Client: {
    call(request: Record<string, unknown>, callback: (result: string, data: unknown, error?: unknown) => void): void;
  };
  UI: {
    getPageInfo(): void;
    setWindowSize(width: number, height: number): void;
    showInvite(message: string): void;
    showNotification(message: string, parameters: string, ids: string): void;
    postMediatopic(topic: object, asUser: boolean): void;
  };
  invokeUIMethod(method: string): void;
}

/** Callback of a dialog. */
type Listener = (result: string, data: string) => void;

const SUCCEEDED = 'ok';
const FRAME_WIDTH = 760;
/** Heights in pixels: OK's own bars, the smallest frame, and the frame when the page doesn't tell its height. */
const FRAME = { bars: 75, minHeight: 600, usualHeight: 800 };
/** The page's height is requested at these times after the start, in seconds. */
const SIZE_CHECKS = [0, 5, 10, 20, 60];
const PAGE = 100;
const MOST_FRIENDS = 1000;

/** OK's web site. The SDK reads the player's id from the page's URL. */
export class OK extends Portal {
  /** Callbacks of open OK dialogs, by method name. A second call of a method replaces its first callback. */
  readonly listeners: Record<string, Listener> = {};
  private parameters: Record<string, string> = {};

  constructor() {
    super('ok');
  }

  protected get sdk(): Sdk {
    return (globalThis as unknown as { FAPI: Sdk }).FAPI;
  }

  protected override async connect(): Promise<void> {
    const { sdk } = this;
    this.parameters = sdk.Util.getRequestParameters();
    const { api_server, apiconnection } = this.parameters;
    await new Promise<void>((resolve) => {
      // The page's URL identifies the player all the same.
      const onFailure = () => {
        quarvel.eventLogger.logEvent('fakefb_by_script_error');
        resolve();
      };
      sdk.init(api_server!, apiconnection!, resolve, onFailure);
    });
    const onAnswer = (method: string, result: string, data: string) => {
      console.log('API_callback', method, result);
      const listener = this.listeners[method];
      delete this.listeners[method];
      listener?.(result, data);
    };
    Object.assign(globalThis, { API_callback: onAnswer });
    this.updateSize();
  }

  /** Fits the height of the portal's frame to its page. */
  protected updateSize(): void {
    const { sdk } = this;
    let laidOut = 0;
    const onPageInfo: Listener = (_result, data) => {
      this.listeners.getPageInfo = onPageInfo;
      const height = Math.max(readHeight(data) - FRAME.bars, FRAME.minHeight);
      sdk.UI.setWindowSize(FRAME_WIDTH, height);
      // Set up the resolution only after a change: it rebuilds the scene, and closes open hints.
      if (height !== laidOut) Resolution.setupDesignResolution({ height });
      laidOut = height;
    };
    this.listeners.getPageInfo = onPageInfo;
    for (const seconds of SIZE_CHECKS) setTimeout(() => sdk.UI.getPageInfo(), seconds * 1000);
  }

  override getUserID(): string | undefined {
    return this.parameters.logged_user_id;
  }

  override getAccessToken(): string {
    const { session_key = '', auth_sig = '' } = this.parameters;
    return `OK_${session_key}_${auth_sig}`;
  }

  // ——— People ———

  private call<T>(method: string, parameters: Record<string, unknown> = {}): Promise<T> {
    return new Promise((resolve, reject) =>
      this.sdk.Client.call({ method, ...parameters }, (result, data, error) => {
        if (result === SUCCEEDED) resolve(data as T);
        else reject(error);
      }),
    );
  }

  override aboutMe(callback: (user: SocialUser) => void): void {
    this.aboutUser(this.getUserID() ?? '', callback);
  }

  /** Loads one user, or a list. */
  override aboutUser(id: string, callback: (user: SocialUser) => void, onError?: OnResult): void;
  override aboutUser(ids: readonly string[], callback: (users: SocialUser[]) => void, onError?: OnResult): void;
  override aboutUser(ids: string | readonly string[], callback: AboutUserCallback, onError: OnResult = noop): void {
    answerAboutUser(ids, this.loadUsers([ids].flat()), callback, (error) => onError(Social.CODE_CANCELLED, error));
  }

  private async loadUsers(ids: readonly string[]): Promise<SocialUser[]> {
    const fields = 'first_name,last_name,uid,pic128x128';
    return (await this.call<OKUser[]>('users.getInfo', { uids: ids.join(','), fields })).map(formatUserData);
  }

  /** Loads users in pages of 100. Pages that fail are left out. */
  private async loadFriendsPerPage(ids: readonly string[]): Promise<SocialUser[]> {
    const asked = ids.slice(0, MOST_FRIENDS);
    const pages = splitToChunks(asked, Math.ceil(asked.length / PAGE));
    return (await Promise.all(pages.map((page) => this.loadUsers(page).catch(() => [])))).flat();
  }

  private async listPlayers(): Promise<string[]> {
    return (await this.call<{ uids: string[] }>('friends.getAppUsers')).uids;
  }

  override listFriends(onResult: OnResult<SocialUser[]>): void {
    const friends = this.listPlayers().then((ids) => this.loadFriendsPerPage(ids));
    this.answerWithFriends(onResult, friends, Social.CODE_CANCELLED);
  }

  override listInvitableFriends(onResult: OnResult<SocialUser[]>): void {
    const load = async () => {
      const friends = await this.call<string[]>('friends.get', { sort_type: 'PRESENT' });
      return this.loadFriendsPerPage(substract(friends, await this.listPlayers()));
    };
    this.answerWithFriends(onResult, load(), Social.CODE_CANCELLED);
  }

  // ——— Requests ———

  override inviteFriends({ message }: InviteOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      this.listeners.showInvite = (result, data) => {
        if (data === 'noUsers') quarvel.notification.create('messages:inviteFriends.noUsers');
        done(result === SUCCEEDED ? Social.CODE_SUCCEED : Social.CODE_CANCELLED, data);
      };
      this.sdk.UI.showInvite(message);
    });
  }

  override request({ to, message }: RequestOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      this.listeners.showNotification = (result, data) => {
        if (result === 'error' && data === 'noUsers') done(Social.CODE_SUCCEED, []);
        else if (result === SUCCEEDED) done(Social.CODE_SUCCEED, data.split(','));
        else done(Social.CODE_CANCELLED, data);
      };
      this.sdk.UI.showNotification(message, '', to.join(';'));
    });
  }

  override shareDialog({ name, description, picture }: ShareData, onResult: OnResult): void {
    const images = [{ url: getPictureAddress(picture), title: name }];
    const media = [{ type: 'app', text: description, images, actions: [{ text: name, mark: name }] }];
    this.openDialog(onResult, (done) => {
      this.listeners.postMediatopic = (result, data) =>
        done(result === SUCCEEDED ? Social.CODE_SUCCEED : Social.CODE_CANCELLED, data);
      this.sdk.UI.postMediatopic({ media }, true);
    });
  }

  /** Publishes the player's achievement to their friends. */
  override setStatus(event: string, status: string): void {
    console.log('OK: sdk.setStatus', event, status);
    this.call('sdk.setStatus', { event, status }).then(
      () => quarvel.eventLogger.logEvent(`set_status_${status}_ok`),
      (error) => {
        throwAsync(`sdk.setStatus '${status}'error: ${JSON.stringify(error)}`);
        quarvel.eventLogger.logEvent(`set_status_${status}_error`);
      },
    );
  }
}

/** Returns the height that OK's page has left for the game; without a valid answer, that of the game's own window. */
function readHeight(data: string): number {
  const { innerHeight } = Object(parseJson(data));
  if (Number(innerHeight) > 0) return Number(innerHeight);
  return window.innerHeight || document.body.clientHeight || FRAME.usualHeight;
}
