import { parseJson } from '../../core/parseJson';
import { decodeWebViewData } from '../../core/platform/nativeBridges';
import { findSource } from '../../core/platform/sources';
import { webkitMessage } from '../../core/platform/webkitMessage';
import { type Reader, read } from '../../core/read';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';
import type { ResultCode, SocialUser } from '../../social/Social';
import { PhoneSocial } from './PhoneSocial';

interface Account {
  /** Empty, like the token, while nobody is logged in. */
  id?: string;
  token?: string;
  /** Apple returns the name only at the first login. */
  name?: string;
}

const PREFIX = 'apple_';
const readAccount: Reader<Account> = read.record({ id: read.text, token: read.text, name: read.text });

export class AppleSocial extends PhoneSocial {
  static readonly CODE = 'applesocial';
  private account: Account = {};

  static isAvailable(): boolean {
    const { config, webViewData } = quarvel;
    return config.isNative && findSource().store === 'apple' && Boolean(webViewData?.appleSocialAvailable);
  }

  static isAppleUserId(id: string): boolean {
    return id.startsWith(PREFIX);
  }

  override getCode(): string {
    return AppleSocial.CODE;
  }

  override isLoggedIn(): boolean {
    return Boolean(this.account.id && this.account.token);
  }

  override getUserID(): string | undefined {
    return this.account.id ? PREFIX + this.account.id : undefined;
  }

  override getAccessToken(): string | undefined {
    return this.account.token;
  }

  override aboutMe(callback: (user: SocialUser) => void): void {
    const { name } = this.account;
    callback({ id: this.getUserID()!, first_name: name, name });
  }

  override onInit(account?: unknown): void {
    this.takeAccount(account, () => super.onInit());
  }

  override onLogin(code: ResultCode, account?: unknown): void {
    this.takeAccount(account, () => super.onLogin(code));
  }

  protected override askWhoPlays(): boolean {
    this.account = readAccount(DataLoader.load(DataLoaderTypes.APPLE_SOCIAL)) ?? {};
    return webkitMessage('appleSocial', { action: 'init', data: this.account.id ? this.account : undefined });
  }

  protected override askForLogin(): boolean {
    return webkitMessage('appleSocial', { action: 'login' });
  }

  private takeAccount(text: unknown, done: () => void): void {
    const { id = '', token = '', name } = parseAccount(text);
    this.account = { id, token, name: name ?? (id === this.account.id ? this.account.name : undefined) };
    this.save();
    if (id && !this.account.name && !quarvel.flags.norest) this.askForName(done);
    else done();
  }

  /** Loads the name from our server, because Apple returns it only once. */
  private askForName(done: () => void): void {
    const onSuccess = (answer: unknown) => {
      this.account.name = readAccount(answer)?.name ?? '';
      this.save();
      done();
    };
    quarvel.restClient.get(`/info/name/${encodeURIComponent(this.getUserID()!)}`, onSuccess, done);
  }

  private save(): void {
    DataLoader.save(DataLoaderTypes.APPLE_SOCIAL, this.account);
  }
}

const parseAccount = (text: unknown): Account => readAccount(parseJson(decodeWebViewData(String(text)))) ?? {};
