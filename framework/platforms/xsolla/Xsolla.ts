import { noop } from '../../core/noop';
import { read } from '../../core/read';
import { quarvel } from '../../quarvel';
import type { SocialUser } from '../../social/Social';
import { SocialManager } from '../../social/SocialManager';
import { Portal } from '../Portal';
import { openPopup } from './openPopup';

const readUser = read.record({ id: read.text }, 'id');
const readProfiles = read.list(read.record({ full_name: read.text, nickname: read.text, picture: read.text }));

/** Path relative to the game's page. */
const LOGIN_PAGE = './xsolla-login.html';
const CHECK_INTERVAL = 100;

/** Our own web page with Xsolla's login, which opens in a popup. */
export class Xsolla extends Portal {
  /** Also used by the shop. */
  accessToken?: string;

  constructor() {
    super('xsolla');
    console.log('Choosing Xsolla');
  }

  /** The SDK is only loaded in the login popup. */
  protected override getSdkAddress(): undefined {}

  /** Players log in again on each visit. */
  protected override async connect(): Promise<void> {}

  override isLoggedIn(): boolean {
    return Boolean(this.user);
  }

  override getAccessToken(): string {
    return `XS_${this.accessToken ?? 0}`;
  }

  /** Browsers open a popup only directly after a click. */
  override needWindowForLogin(): boolean {
    return true;
  }

  override login(onSuccess: () => void, onFailure: () => void = noop): void {
    const popup = openPopup(LOGIN_PAGE);
    if (!popup) {
      onFailure();
      return;
    }
    const curtain = document.createElement('div');
    Object.assign(curtain.style, { position: 'fixed', inset: '0', background: '#000a', zIndex: '100' });
    document.body.append(curtain);
    const end = () => {
      removeEventListener('message', onMessage);
      clearInterval(check);
      curtain.remove();
    };
    const onMessage = ({ origin, source, data }: MessageEvent) => {
      if (origin !== location.origin || source !== popup || typeof data !== 'string') return;
      end();
      this.accessToken = data;
      this.loadUser(onSuccess, onFailure);
    };
    addEventListener('message', onMessage);
    const check = setInterval(() => {
      if (!popup.closed) return;
      end();
      onFailure();
    }, CHECK_INTERVAL);
  }

  private loadUser(onSuccess: () => void, onFailure: () => void): void {
    this.ask(
      '/users/me',
      (answer) => {
        this.user = readUser(answer);
        if (!this.user) {
          onFailure();
          return;
        }
        SocialManager.onLogin();
        onSuccess();
      },
      onFailure,
    );
  }

  override aboutMe(callback: (user: SocialUser) => void): void {
    const onFailure = () => console.log('Failed loading aboutMe');
    const onAnswer = (answer: unknown) => {
      const [profile] = readProfiles(answer) ?? [];
      if (!profile) {
        console.log('Error: ', answer);
        return;
      }
      const { full_name: name, nickname: first_name, picture: url } = profile;
      callback({ id: this.getUserID()!, name, first_name, picture: { data: { url } } });
    };
    this.ask('/users/me/social_providers', onAnswer, onFailure);
  }

  /** Calls Xsolla's API with the player's token. */
  private ask(path: string, onSuccess: (answer: unknown) => void, onFailure?: () => void): void {
    const authorization = `Bearer ${this.accessToken}`;
    quarvel.restClient.get(this.section.api + path, onSuccess, onFailure, { authorization });
  }
}
