import { createQueue } from '../../core/createQueue';
import { noop } from '../../core/noop';
import { once } from '../../core/once';
import { appVisibility } from '../../core/platform/appVisibility';
import { askApp } from '../../core/platform/askApp';
import { decodeWebViewData, type NativeBridges } from '../../core/platform/nativeBridges';
import { LongTimeout } from '../../core/time/LongTimeout';
import { TIMED_OUT } from '../../core/time/withTimeLimit';
import { quarvel } from '../../quarvel';
import {
  type ApiCall,
  type InviteOptions,
  type OnResult,
  type RequestOptions,
  type ResultCode,
  type ShareData,
  Social,
} from '../../social/Social';
import { BaseFB } from '../facebook/BaseFB';
import { finishLogin } from '../finishLogin';
import { getPictureAddress } from '../getPictureAddress';
import type { PhoneAccount } from './PhoneAccount';
import { ShareSheet } from './ShareSheet';

/**
 * Time limit of a request in milliseconds, so that an unanswered one doesn't block those after it. Time in the
 * background doesn't count: the app answers when the player returns, and the next request would get that answer.
 */
const API_TIME_LIMIT = 30_000;

export type FacebookApp = NonNullable<NativeBridges['FacebookPlugin']>;

/** Facebook through the phone's app, which calls `onApi` and similar methods with its answers. */
export abstract class MobileFacebook extends BaseFB implements PhoneAccount {
  static readonly CODE = 'facebook';

  static override isAppropriate(): boolean {
    return quarvel.config.isNative;
  }

  override nativeInviteFriends = true;
  protected override readonly timeLimit = 20_000;
  protected whenLoggedIn: (code: ResultCode) => void = noop;
  private whenShared: OnResult = noop;
  private whenRequested: OnResult = noop;
  private whenTold: (text: string) => void = noop;
  private readonly shareSheet = new ShareSheet();
  /** Runs requests one by one: the app's answers carry no request id. */
  private readonly inTurn = createQueue();

  constructor() {
    super();
    console.log('Choosing mobile-facebook (sdkbox)');
    appVisibility.on('show', () => this.deleteAllRequests());
  }

  /** Calls the app. Returns undefined when the call failed. */
  protected abstract ask<Answer>(question: (app: FacebookApp) => Answer): Answer | undefined;

  /** Calls the app without a return value. Returns false when that failed, and no answer will follow. */
  private callApp(order: (app: FacebookApp) => void): boolean {
    const hasHeard = this.ask((app) => {
      order(app);
      return true;
    });
    return hasHeard ?? false;
  }

  protected override getSdkAddress(): undefined {}

  override getCode(): string {
    return MobileFacebook.CODE;
  }

  override isLoggedIn(): boolean {
    return this.ask((app) => app.isLoggedIn()) === true;
  }

  override getUserID(): string | undefined {
    return this.ask((app) => app.getUserID()) || undefined;
  }

  override getAccessToken(): string | undefined {
    return this.ask((app) => app.getAccessToken()) || undefined;
  }

  onInit(..._answer: unknown[]): void {}

  override login(onSuccess: () => void, onFailure?: () => void): void {
    this.whenLoggedIn = once((code: ResultCode) => finishLogin(code, onSuccess, onFailure));
    if (!this.callApp((app) => app.login(this.permissions))) this.whenLoggedIn(Social.CODE_FAILED);
  }

  onLogin(code: ResultCode, ..._answer: unknown[]): void {
    this.whenLoggedIn(code);
  }

  protected override callApi({ path, method = 'GET', parameters }: ApiCall, onResult: OnResult): void {
    if (!this.isLoggedIn()) {
      console.log('Not logged in!');
      onResult(Social.CODE_CANCELLED);
      return;
    }
    const ask = async () => {
      const response = new Promise<string>((resolve, reject) => {
        this.whenTold = resolve;
        new LongTimeout(() => reject(TIMED_OUT), API_TIME_LIMIT, { pauseOnGameHide: true });
        if (!this.callApp((app) => app.api(path, method, JSON.stringify(parameters), 'api')))
          reject(new Error(`Facebook: ${path} failed`));
      });
      return JSON.parse(decodeWebViewData(await response)) as unknown;
    };
    this.answer(onResult, this.inTurn(ask));
  }

  onApi(_tag: string, text: string): void {
    this.whenTold(text);
  }

  override request({ to, title, message }: Partial<RequestOptions> & InviteOptions, onResult: OnResult): void {
    this.openDialog(onResult, (done) => {
      this.whenRequested = done;
      const ids = to && JSON.stringify(to);
      if (!this.callApp((app) => app.inviteFriendsWithInviteIds(ids, title, message)))
        this.onRequest(Social.CODE_FAILED);
    });
  }

  onRequest(code: ResultCode): void {
    this.whenRequested(code);
    this.whenRequested = noop;
  }

  override shareDialog(data: ShareData, onResult: OnResult): void {
    const { name: title, description: text } = data;
    const image = getPictureAddress(data.picture);
    const post = { type: 'link', link: this.getShareDialogLink(data), title, text, image };
    this.openDialog(onResult, (done) => {
      this.whenShared = done;
      if (!this.callApp((app) => app.dialog(JSON.stringify(post)))) this.onShared(Social.CODE_FAILED);
    });
  }

  onShared(code: ResultCode, ..._answer: unknown[]): void {
    if (code === Social.CODE_FAILED) quarvel.notification.create('messages:ShareError');
    this.whenShared(code);
    this.whenShared = noop;
  }

  override inviteFriends(options: InviteOptions, onResult: OnResult): void {
    this.shareSheet.open(options, onResult);
  }

  onInviteFriends(code: ResultCode): void {
    this.shareSheet.finish(code);
  }

  // The app also reports these results, which no request waits for.
  onFetchFriends(): void {}
  onInviteFriendsWithInviteIdsResult(): void {}
  onRequestInvitableFriends(): void {}
  onInviteFriendsResult(): void {}
}

/** Facebook on Android, through the object that the app adds to the page. */
export class AndroidWebViewFacebook extends MobileFacebook {
  protected override ask<Answer>(question: (app: FacebookApp) => Answer): Answer | undefined {
    return askApp(({ FacebookPlugin: app }) => app && question(app));
  }

  /** The Android app starts its SDK itself. */
  protected override async connect(): Promise<void> {}
}
