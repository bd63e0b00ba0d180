import { noop } from '../core/noop';
import { parseInterval } from '../core/time/parseInterval';
import type { RestFailure } from '../data/RestClient';
import { quarvel } from '../quarvel';
import type { StoreServer } from './StoreServer';

/** Values are encoded. Without a value the parameter is left out. */
export type Query = Record<string, string | number | undefined>;

const RETRY_LATER = [408, 429];
/** Time for the answer to the last request. */
const LAST_ANSWER = '10 seconds';

export const formatQuery = (query: Query = {}): string =>
  Object.entries(query)
    .flatMap(([name, value]) => (value === undefined ? [] : `${name}=${encodeURIComponent(value)}`))
    .join('&');

type RequestOptions<Route extends keyof StoreServer> = StoreServer[Route]['body'] extends undefined
  ? [{ body?: undefined; query?: Query }?]
  : [{ body: StoreServer[Route]['body']; query?: Query }];

/** Sends a payment request. `player` in the path becomes the player's id. Rejects with a `RestFailure`. */
export function askStoreServer<Route extends keyof StoreServer>(
  route: Route,
  ...[{ body, query } = {}]: RequestOptions<Route>
): Promise<StoreServer[Route]['answer']> {
  const { flags, restClient, user } = quarvel;
  if (flags.norest) return Promise.reject(new Error('This build has no server'));
  const [method, path] = route.split(' ') as [string, string];
  const address = path.replace(/\/player$/, `/${encodeURIComponent(user.id)}`) + formatQuery(query);
  return new Promise((resolve, reject) => {
    const onSuccess = (answer: unknown) => resolve(answer as StoreServer[Route]['answer']);
    if (method === 'GET') restClient.get(address, onSuccess, reject);
    else restClient.post(address, body, onSuccess, reject);
  });
}

/**
 * Sends a request that only keeps account of payments. Builds without a server keep none, and a definite refusal
 * changes nothing for the player.
 */
export async function bookAtServer<Route extends keyof StoreServer>(
  route: Route,
  ...options: RequestOptions<Route>
): Promise<void> {
  if (quarvel.flags.norest) return;
  await askStoreServer(route, ...options).catch((failure) => {
    if (!isRefusal(failure)) throw failure;
  });
}

/** True when the server has refused a request for good: repeating it won't help. */
export const isRefusal = ({ status = 0 }: Partial<RestFailure>): boolean =>
  status >= 400 && status < 500 && !RETRY_LATER.includes(status);

/**
 * Confirms a delivered purchase. Returns true when the server says "ok" and false when it refuses the request for good.
 * Any other answer, or none, throws: the purchase may be confirmed later.
 */
export async function isConfirmed(ask: () => Promise<unknown>): Promise<boolean> {
  // Without a server, the platform's result is enough.
  if (quarvel.flags.norest) return true;
  try {
    if ((await ask()) === 'ok') return true;
  } catch (failure) {
    if (isRefusal(failure as RestFailure)) return false;
    throw failure;
  }
  throw new Error('The server has not confirmed the payment yet');
}

/**
 * Repeats a request after each of these pauses until an answer is "ok", without waiting for earlier answers. Rejects
 * when the last request isn't answered either.
 */
export function askUntilOk(ask: () => Promise<unknown>, pauses: readonly string[]): Promise<boolean> {
  return new Promise((resolve, reject) => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const send = ([pause, ...later]: readonly string[]) => {
      const next = pause ? () => send(later) : () => reject(new Error('The server has not confirmed the payment'));
      timer = setTimeout(next, parseInterval(pause ?? LAST_ANSWER));
      isConfirmed(ask).then((isValid) => {
        clearTimeout(timer);
        resolve(isValid);
      }, noop);
    };
    send(pauses);
  });
}
