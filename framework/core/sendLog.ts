import { quarvel } from '../quarvel';

/** Posts a text to the log of the game server, or to the page's own host; nobody waits for an answer. */
export function sendLog(text: string): void {
  if (typeof location === 'undefined') return;
  fetch(`${quarvel.config?.deployment ?? ''}/log/`, { method: 'POST', body: text, keepalive: true }).catch(() => {});
}
