import { appVisibility } from '../../core/platform/appVisibility';
import { askApp } from '../../core/platform/askApp';
import { decodeWebViewData, type NativeBridges, nativeBridges } from '../../core/platform/nativeBridges';
import { findSource } from '../../core/platform/sources';
import { read } from '../../core/read';
import { parseInterval } from '../../core/time/parseInterval';
import { quarvel } from '../../quarvel';
import type { SocialUser } from '../../social/Social';
import { PhoneSocial } from './PhoneSocial';

type Account = NonNullable<NativeBridges['AndroidSocialPlugin']>;

const PREFIX = 'android_';
const REFRESH_INTERVAL = parseInterval('10 minutes');

const readUser = read.record(
  {
    id: read.text,
    name: read.text,
    first_name: read.text,
    picture: read.record({ data: read.record({ url: read.text }) }),
  },
  'id',
);

const ask = <Answer>(question: (account: Account) => Answer): Answer | undefined =>
  askApp(({ AndroidSocialPlugin: account }) => account && question(account));

/** Calls the app. Returns false when the call failed. */
const callAccount = (request: (account: Account) => void): boolean =>
  ask((account) => {
    request(account);
    return true;
  }) ?? false;

/** The Google account of an Android phone. */
export class AndroidSocial extends PhoneSocial {
  static readonly CODE = 'androidsocial';

  constructor() {
    super();
    appVisibility.on('show', () => this.refresh());
    setInterval(() => this.refresh(), REFRESH_INTERVAL);
  }

  static isAvailable(): boolean {
    return quarvel.config.isNative && findSource().store === 'google' && Boolean(nativeBridges.AndroidSocialPlugin);
  }

  static isAndroidUserId(id: string): boolean {
    return id.startsWith(PREFIX);
  }

  override getCode(): string {
    return AndroidSocial.CODE;
  }

  override isLoggedIn(): boolean {
    return ask((account) => account.isLoggedIn()) ?? false;
  }

  override getUserID(): string | undefined {
    const id = ask((account) => account.getUserID());
    return id ? PREFIX + id : undefined;
  }

  override getAccessToken(): string | undefined {
    return ask((account) => account.getAccessToken());
  }

  override aboutMe(callback: (user: SocialUser) => void): void {
    const user = ask((account) => readUser(JSON.parse(decodeWebViewData(account.aboutMe()))));
    if (!user) return;
    const { data } = user.picture ?? {};
    if (data?.url) data.url = decodeWebViewData(data.url);
    callback(user);
  }

  protected override askWhoPlays(): boolean {
    return callAccount((account) => account.init());
  }

  protected override askForLogin(): boolean {
    return callAccount((account) => account.login());
  }

  /** The phone's account can change, and the token expires. */
  private refresh(): void {
    callAccount((account) => account.refresh());
  }
}
