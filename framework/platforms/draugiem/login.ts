import { read } from '../../core/read';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';

/** The page's single-use code and the API key that it was exchanged for. */
interface Login {
  code: string;
  token: string;
}

const readLogin = read.record({ code: read.text, token: read.text }, 'code', 'token');

/** Key of the copy in session storage, which survives when a change of player wipes the saves and reloads the page. */
const TAB_KEY = 'draugiem_login';

export function rememberLogin(login: Login): void {
  DataLoader.save(DataLoaderTypes.DRAUGIEM_AUTH_DATA, login);
  try {
    sessionStorage.setItem(TAB_KEY, JSON.stringify(login));
  } catch {
    // Without session storage, the player has to open the game from the portal again.
  }
}

/** Returns the API key that this code was exchanged for before. */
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
