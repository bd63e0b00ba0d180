import { director } from '../engine';
import { noop } from '../framework/core/noop';
import { quarvel } from '../framework/quarvel';
import { reloadFrozenPage } from './reloadFrozenPage';

/** A running game draws at least one frame in this time, in milliseconds. */
const PATIENCE = 500;

let isWatching = false;

/**
 * Checks after an error whether the game still draws frames. The phone app has no reload button, so a frozen page must
 * reload itself; a page that reacts to a resume offers the reload to the player. `guardStart` watches the start, in
 * which a healthy game may draw no frame for seconds.
 */
export function reviveGame(reload?: () => void): void {
  if (isWatching || !quarvel.allInitialized) return;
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
    setTimeout(() => finish(isFrozen() ? () => reloadFrozenPage(() => !isFrozen(), reload) : offerRestart), PATIENCE);
  }, PATIENCE);
}

function offerRestart(): void {
  const { eventLogger, metha } = quarvel;
  eventLogger.logEvent('webview_onerror_reload_window');
  console.error('WebView error location reload window');
  const action = metha.showWindow('RestartWindow', { contentMessage: 'RestartWindow.OnError' });
  const request = { focus: 'OnErrorRestartWindow', action };
  if (metha.isFocused()) metha.distract(request);
  else metha.display(request);
}
