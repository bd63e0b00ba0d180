import { director } from '../engine';
import { noop } from '../framework/core/noop';
import { quarvel } from '../framework/quarvel';
import { startScreen } from './startScreen';

/** Milliseconds in which a game that lives draws a picture. */
const PATIENCE = 500;
/** A page that freezes again so soon after it was loaded anew would go on like that for ever. */
const SOON = 60_000;
const LAST_RELOAD = 'lastRevival';

let isWatching = false;

/**
 * Looks after an error whether pictures still come. Inside the phone's app nobody can load a frozen page anew but the
 * page itself; one that can be woken offers it to the player.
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

/** Where the page may keep nothing, it would never know that it has been loaded anew already. */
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
