import type { Build } from '../framework/core/config/Config';
import { calcSource } from '../framework/core/platform/calcSource';
import { isLocalhost } from '../framework/core/platform/isLocalhost';
import { findSource } from '../framework/core/platform/sources';

// Inline script of the page, compiled for old browsers. Sends the loading time, and errors before the game's own error
// handler runs, to the game server. Import only small modules: their code becomes part of the page.

declare global {
  interface Window {
    /** Reports the loading time in seconds. Removes itself, so that it runs once. */
    logTimeStart?: { save(seconds?: number): void };
    /** Called by some pages around the game. */
    hookAppData?: () => void;
  }
}

/** After this time, in milliseconds, the start counts as failed. */
const START_TIMEOUT_MS = 30_000;
/** Loading time, in seconds, that is reported for a failed start. */
const FAILED_START = 10_000;
const SEND_INTERVAL = 6 * 60_000;

function watchPage(build: Build, source: string): void {
  const { isNative, settings, projectName = 'hollowmere', localServer } = build;
  const host = isNative || findSource(source).otherHost ? (settings?.deployment ?? '') : '';
  const base = (isLocalhost() && localServer) || `${host}/${projectName}-rest`;
  const send = (path: string, body: string) => {
    fetch(base + path, { method: 'POST', body }).catch(() => {});
  };
  watchStart((seconds) => {
    // Anybody can write the page's URL: other characters could lead the request to another path of the server.
    const player = /[?&]logged_user_id=([\w-]+)(?:&|$)/.exec(location.search)?.[1] ?? Math.round(Math.random() * 1e9);
    send(`/timestart/${player}/${seconds}/${source}`, '1');
  });
  watchErrors((text) => send('/log/', text));
}

function watchStart(report: (seconds: number) => void): void {
  const started = Date.now();
  window.logTimeStart = {
    save(seconds = Math.round((Date.now() - started) / 1000)) {
      delete window.logTimeStart;
      report(seconds);
    },
  };
  setTimeout(() => window.logTimeStart?.save(FAILED_START), START_TIMEOUT_MS);
}

/** Reports errors until the game's `ErrorHandler` replaces `window.onerror`. */
function watchErrors(report: (text: string) => void): void {
  let lastSend = Number.NEGATIVE_INFINITY;
  window.onerror = (message, url, line, column, error) => {
    const now = Date.now();
    if (now - lastSend < SEND_INTERVAL) return;
    lastSend = now;
    const place = error?.stack ? [] : [`URL: ${url}`];
    const what = error?.stack ?? `Error: ${JSON.stringify(error)}`;
    const items = [new Date(), 'BaseOnError', `Message: ${message}`, ...place, `Line: ${line}`, `Column: ${column}`];
    let text = `${[...items, what, navigator.userAgent].join(' - ').replace(/\r\n|\r|\n/g, ' - ')} `;
    // Platforms pass access tokens of the player's account in the page's URL.
    for (const keys of [location.search, location.hash]) if (keys) text = text.split(keys).join('');
    report(text);
  };
}

window.hookAppData ??= () => {};
const build = document.ccConfig;
const source = build && calcSource(build);
if (source && !findSource(source).switches?.includes('norest')) watchPage(build, source);
