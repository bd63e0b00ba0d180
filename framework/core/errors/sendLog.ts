import { quarvel } from '../../quarvel';

/** Posts a text to the log of the game server, where there is one; nobody waits for an answer. */
export function sendLog(text: string): void {
  if (typeof location === 'undefined') return;
  const base = quarvel.restClient?.getBase();
  if (base === undefined) return;
  fetch(`${base}/log/`, { method: 'POST', body: withoutKeys(text), keepalive: true }).catch(() => {});
}

/** Errors name the page's address, in which platforms hand over the keys to a player's account. */
function withoutKeys(text: string): string {
  const { search = '', hash = '' } = location;
  return [search, hash].filter(Boolean).reduce((rest, keys) => rest.replaceAll(keys, ''), text);
}
