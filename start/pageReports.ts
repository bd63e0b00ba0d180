import type { Build } from '../framework/core/config/Config';

// Stands in the page itself, before the game, where a build has a server: it tells the server of pages that load for
// long, and of errors by which the game's own code never gets to work. It can't use that code.

declare global {
  interface Window {
    /** Tells, once, how many seconds the page has needed until the game was there. */
    logTimeStart?: { save(seconds?: number): void };
  }
}

const PATIENCE = 30_000;
/** Stands for a game that hasn't come by then. */
const LONG = 10_000;
const SEND_INTERVAL = 6 * 60_000;
const sourcesWithoutServer = ['dorvik', 'vestora', 'playable'];
const sourcesWithOtherHost = ['instant', 'mbga', 'nk', 'plinga', 'yandex'];

function calcSource({ source, hostMarks = {} }: Build): string {
  if (source) return source;
  const has = (mark?: string) => Boolean(mark) && location.href.includes(mark!);
  if (has('logged_user_id')) return has('mob=true') ? 'mobile_ok' : 'web_ok';
  if (has(hostMarks.vk)) return has('vkmobile=true') ? 'mobile_vk' : 'web_vk';
  const marks = [
    [hostMarks.mbga, 'mbga'],
    [hostMarks.nk, 'nk'],
    ['dr_auth_code', 'draugiem'],
    ['yandex', 'yandex'],
  ] as const;
  return marks.find(([mark]) => has(mark))?.[1] ?? 'facebook';
}

function watchPage(build: Build, source: string): void {
  const { isNative, settings, projectName = 'hollowmere' } = build;
  const host = isNative || sourcesWithOtherHost.includes(source) ? (settings?.deployment ?? '') : '';
  const send = (path: string, body: string) => {
    fetch(`${host}/${projectName}-rest${path}`, { method: 'POST', body }).catch(() => {});
  };
  watchStart((seconds) => {
    // Platforms name their players in the address, still encoded.
    const player = /[?&]logged_user_id=([^&]+)/.exec(location.search)?.[1] ?? Math.round(Math.random() * 1e9);
    send(`/timestart/${player}/${seconds}/${source}`, '1');
  });
  watchErrors((text) => send('/log/', text));
}

function watchStart(tell: (seconds: number) => void): void {
  const started = Date.now();
  window.logTimeStart = {
    save(seconds = Math.round((Date.now() - started) / 1000)) {
      delete window.logTimeStart;
      tell(seconds);
    },
  };
  setTimeout(() => window.logTimeStart?.save(LONG), PATIENCE);
}

/** Until the game takes the page's errors over. */
function watchErrors(tell: (text: string) => void): void {
  let lastSend = Number.NEGATIVE_INFINITY;
  window.onerror = (message, url, line, column, error) => {
    const now = Date.now();
    if (now - lastSend < SEND_INTERVAL) return;
    lastSend = now;
    const place = error?.stack ? [] : [`URL: ${url}`];
    const what = error?.stack ?? `Error: ${JSON.stringify(error)}`;
    const items = [new Date(), 'BaseOnError', `Message: ${message}`, ...place, `Line: ${line}`, `Column: ${column}`];
    let text = `${[...items, what, navigator.userAgent].join(' - ').replace(/\r\n|\r|\n/g, ' - ')} `;
    // In the page's address platforms hand over the keys to a player's account.
    for (const keys of [location.search, location.hash]) if (keys) text = text.split(keys).join('');
    tell(text);
  };
}

const build = document.ccConfig;
const source = build && calcSource(build);
if (source && !sourcesWithoutServer.includes(source)) watchPage(build, source);
