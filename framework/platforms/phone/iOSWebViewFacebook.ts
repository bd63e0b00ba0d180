import { noop } from '../../core/noop';
import { webkitMessage } from '../../core/platform/webkitMessage';
import { read } from '../../core/read';
import { type ResultCode, Social } from '../../social/Social';
import { type FacebookApp, MobileFacebook } from './MobileFacebook';

const readSession = read.record({
  tokenString: read.text,
  userID: read.text,
  permissionList: read.list(read.text),
  sdkVersion: read.text,
});

/** Facebook on iOS. The app receives messages on a channel, and sends the player's session after `init`. */
export class iOSWebViewFacebook extends MobileFacebook {
  private session: ReturnType<typeof readSession>;
  private whenReady = noop;
  /** The same functions as the Android app's object, and some that only other games call. */
  readonly app = {
    isLoggedIn: () => {
      console.log('isLoggedIn check');
      return Boolean(this.session?.tokenString);
    },
    getUserID: () => this.session?.userID ?? '',
    getAccessToken: () => this.session?.tokenString ?? '',
    getPermissionList: () => this.session?.permissionList ?? [],
    getSDKVersion: () => this.session?.sdkVersion ?? '',
    init: () => send({ action: 'init' }),
    login: (permissions: unknown) => send({ action: 'login', permissions }),
    logout: () => send({ action: 'logout' }),
    enableDebug: (enable: boolean) => send({ action: 'enableDebug', enable }),
    logPurchase(amount: number, currency: string): void {
      console.log('logPurchase success ', amount, currency);
      send({ action: 'logPurchase', amount, currency });
    },
    dialog: (text: string) => send({ action: 'dialog', jsonInfo: JSON.parse(text) }),
    api: (path: string, method: string, parameters: string, tag: string) =>
      send({ action: 'api', path, method, paramsJson: JSON.parse(parameters), tag }),
    inviteFriendsWithInviteIds: (ids: string | undefined, title: string, text: string) =>
      send({ action: 'inviteFriendsWithInviteIds', inviteIdsJson: ids && JSON.parse(ids), title, text }),
  };

  protected override ask<Answer>(question: (app: FacebookApp) => Answer): Answer | undefined {
    return question(this.app as unknown as FacebookApp);
  }

  protected override connect(): Promise<void> {
    return new Promise((resolve) => {
      this.whenReady = resolve;
      this.app.init();
    });
  }

  override onInit(session: unknown): void {
    this.session = readSession(session);
    console.log('Init callback called:', this.describeSession());
    this.whenReady();
  }

  /** The app may call this before the player has decided: only a token means that they are logged in. */
  override onLogin(_code: ResultCode, session: unknown): void {
    this.session = readSession(session);
    console.log('Login callback called:', this.describeSession());
    if (this.session?.tokenString) this.whenLoggedIn(Social.CODE_SUCCEED);
  }

  /** The console may be copied to our server: it never gets the token. */
  private describeSession(): string {
    return JSON.stringify({ ...this.session, tokenString: undefined });
  }

  /** On iOS a closed share dialog counts as shared. */
  override onShared(code: ResultCode): void {
    super.onShared(code === Social.CODE_CANCELLED ? Social.CODE_SUCCEED : code);
  }
}

const send = (message: object): void => void webkitMessage('facebook', message);
