import { read } from '../../core/read';
import { quarvel } from '../../quarvel';
import { getHttpServer } from '../mobage/getHttpServer';

interface Token {
  accessToken: string;
  refreshToken: string;
  /** Time of expiry, in milliseconds. */
  expireTime: number;
}

const readToken = read.record(
  { accessToken: read.text, refreshToken: read.text, expiresIn: read.number(0) },
  'accessToken',
  'refreshToken',
  'expiresIn',
);

/** OAuth data of the game on Mobage, and the token for the player's payments. */
export class MobageClient {
  readonly clientId: string;
  /** OAuth state, which distinguishes our logins from foreign ones. */
  readonly state = `mobage-connect_${createRandomText()}`;
  readonly redirectUrl: string;
  /** Authorisation code of the last login, which our server exchanges for a token. */
  code?: string;
  token?: Token;

  constructor(appId = '') {
    this.clientId = `${appId}-4`;
    const folder = `/publish/html5${quarvel.config.debugMode ? '-staging' : ''}`;
    this.redirectUrl = `${getHttpServer()}${folder}/index.html`;
  }

  needTokenRefresh(): boolean {
    return !this.token || this.token.expireTime <= Date.now();
  }

  /** Calls back with a valid token; never when the server refuses one. */
  checkAccessToken(callback: () => void = () => {}): void {
    const { token, code = '', redirectUrl: redirect_uri } = this;
    if (!this.needTokenRefresh()) {
      callback();
      return;
    }
    // Our server reads all of it from the query, also the refresh token.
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

/** Returns 16 random hexadecimal digits. The portal uses http, where `crypto.randomUUID` doesn't exist. */
function createRandomText(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(8));
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}
