import { quarvel } from '../quarvel';

/** Posts a text to the log of the game server, where there is one; nobody waits for an answer. */
export function sendLog(text: string): void {
  if (typeof location === 'undefined') return;
  const base = quarvel.restClient?.getBase();
  if (base === undefined) return;
  fetch(`${base}/log/`, { method: 'POST', body: text, keepalive: true }).catch(() => {});
}
