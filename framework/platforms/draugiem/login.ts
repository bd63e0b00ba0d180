import { read } from '../../core/read';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';

/** The code of a page, which is good for one login, and the key that it gave. */
interface Login {
  code: string;
  token: string;
}

const readLogin = read.record({ code: read.text, token: read.text }, 'code', 'token');

/** Of this tab alone. It stays when the saves of another player are wiped, after which the page loads once more. */
const TAB_KEY = 'draugiem_login';

export function rememberLogin(login: Login): void {
  DataLoader.save(DataLoaderTypes.DRAUGIEM_AUTH_DATA, login);
  try {
    sessionStorage.setItem(TAB_KEY, JSON.stringify(login));
  } catch {
    // Then the player has to come from the portal again.
  }
}

/** The key that the page's code has given before. */
export function recallToken(code?: string): string | undefined {
  const logins = [DataLoader.load(DataLoaderTypes.DRAUGIEM_AUTH_DATA), readTab()].map(readLogin);
  return logins.find((login) => login?.code === code)?.token;
}

function readTab(): unknown {
  try {
    return JSON.parse(sessionStorage.getItem(TAB_KEY) ?? 'null');
  } catch {
    return undefined;
  }
}
