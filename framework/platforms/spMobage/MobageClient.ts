import { read } from '../../core/read';
import { quarvel } from '../../quarvel';

interface Token {
  accessToken: string;
  refreshToken: string;
  /** When it is good for nothing any more, in milliseconds. */
  expireTime: number;
}

const readToken = read.record(
  { accessToken: read.text, refreshToken: read.text, expiresIn: read.number(0) },
  'accessToken',
  'refreshToken',
  'expiresIn',
);

/** The game as Mobage's login knows it, and the key that opens the player's purse there. */
export class MobageClient {
  readonly clientId: string;
  /** Tells our own logins from those that others start. */
  readonly state = `mobage-connect_${crypto.randomUUID().replaceAll('-', '').slice(-16)}`;
  readonly redirectUrl: string;
  /** What the player's last login gave; our server changes it for a token. */
  code?: string;
  token?: Token;

  constructor(appId = '') {
    const { deployment = '', debugMode } = quarvel.config;
    this.clientId = `${appId}-4`;
    const folder = `/publish/html5${debugMode ? '-staging' : ''}`;
    this.redirectUrl = `${deployment.replace('https', 'http')}${folder}/index.html`;
  }

  needTokenRefresh(): boolean {
    return !this.token || this.token.expireTime <= Date.now();
  }

  /** Calls back when the token is good; never when the server refuses one. */
  checkAccessToken(callback: () => void = () => {}): void {
    const { token, code = '', redirectUrl: redirect_uri } = this;
    if (!this.needTokenRefresh()) {
      callback();
      return;
    }
    const path = `/spmbgatoken/${token ? 'refresh' : 'get'}`;
    const key = token ? { refresh_token: token.refreshToken } : { code };
    const query = Object.entries({ redirect_uri, path, ...key })
      .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
      .join('&');
    quarvel.restClient.get(`${path}?${query}`, (answer) => {
      const fresh = readToken(answer);
      if (!fresh) return;
      const { expiresIn, ...keys } = fresh;
      this.token = { ...keys, expireTime: Date.now() + 1000 * expiresIn };
      callback();
    });
  }
}
