import type { RestFailure } from '../data/RestClient';
import { quarvel } from '../quarvel';
import type { StoreServer } from './StoreServer';

const RETRY_LATER = [408, 429];

/**
 * Sends a payment request. `player` in the path becomes the player's id. Rejects with a `RestFailure`. Builds without a
 * server keep no account of payments: there everything is "ok".
 */
export function askStoreServer<Route extends keyof StoreServer>(
  route: Route,
  ...[body]: StoreServer[Route] extends { body: infer Body } ? (Body extends undefined ? [] : [Body]) : []
): Promise<StoreServer[Route]['answer']> {
  const { flags, restClient, user } = quarvel;
  if (flags.norest) return Promise.resolve('ok');
  const [method, path] = route.split(' ') as [string, string];
  const address = path.replace(/\/player$/, `/${encodeURIComponent(user.id)}`);
  return new Promise((resolve, reject) => {
    const onSuccess = (answer: unknown) => resolve(answer as StoreServer[Route]['answer']);
    if (method === 'GET') restClient.get(address, onSuccess, reject);
    else restClient.post(address, body, onSuccess, reject);
  });
}

/**
 * Returns true when the server says "ok" and false when it refuses the request for good. Any other answer, or none,
 * throws: the payment may be confirmed later.
 */
export async function isConfirmed(request: Promise<unknown>): Promise<boolean> {
  try {
    if ((await request) === 'ok') return true;
  } catch (failure) {
    const { status = 0 } = failure as RestFailure;
    if (status >= 400 && status < 500 && !RETRY_LATER.includes(status)) return false;
    throw failure;
  }
  throw new Error('The server has not confirmed the payment yet');
}
