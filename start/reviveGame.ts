import { director } from '../engine';
import { noop } from '../framework/core/noop';
import { quarvel } from '../framework/quarvel';
import { startScreen } from './startScreen';

/** A running game draws at least one frame in this time, in milliseconds. */
const PATIENCE = 500;
/** A page that freezes again this soon after a reload isn't reloaded again: that could become an endless loop. */
const SOON = 60_000;
const LAST_RELOAD = 'lastRevival';

let isWatching = false;

/**
 * Checks after an error whether the game still draws frames. The phone app has no reload button, so a frozen page must
 * reload itself; a page that reacts to a resume offers the reload to the player.
 */
export function reviveGame(reload = () => location.reload()): void {
  if (isWatching) return;
  isWatching = true;
  const frames = director.totalFrames;
  const isFrozen = () => !director.paused && director.totalFrames === frames;
  const finish = (action: () => void) => {
    isWatching = false;
    action();
  };
  setTimeout(() => {
    if (!isFrozen()) return finish(noop);
    director.pause();
    director.resume();
    setTimeout(
      () => finish(isFrozen() || !quarvel.metha ? () => startAnew(reload, () => !isFrozen()) : offerRestart),
      PATIENCE,
    );
  }, PATIENCE);
}

function startAnew(reload: () => void, isAlive: () => boolean): void {
  if (!canReload()) {
    startScreen.tellOfError(isAlive);
    return;
  }
  quarvel.eventLogger?.logEvent('webview_onerror_reload_silent');
  reload();
}

/** Without session storage the page can't know that it has been reloaded already, so it must not reload itself. */
function canReload(): boolean {
  try {
    const last = Number(sessionStorage.getItem(LAST_RELOAD));
    if (Date.now() - last < SOON) return false;
    sessionStorage.setItem(LAST_RELOAD, String(Date.now()));
    return true;
  } catch {
    return false;
  }
}

function offerRestart(): void {
  const { eventLogger, metha } = quarvel;
  eventLogger.logEvent('webview_onerror_reload_window');
  const action = metha.showWindow('RestartWindow', { contentMessage: 'RestartWindow.OnError' });
  const request = { focus: 'OnErrorRestartWindow', action };
  if (metha.isFocused()) metha.distract(request);
  else metha.display(request);
}
