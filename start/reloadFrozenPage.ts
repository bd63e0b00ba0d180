import { quarvel } from '../framework/quarvel';
import { startScreen } from './startScreen';

/** A page that freezes again this soon after a reload isn't reloaded again: that could become an endless loop. */
const SOON = 60_000;
const LAST_RELOAD = 'lastRevival';

/**
 * Reloads the page of the phone app, which has no reload button. If that didn't help before, the player is offered a
 * button, which disappears when `isAlive` returns true.
 */
export function reloadFrozenPage(isAlive: () => boolean, reload = () => location.reload()): void {
  if (!canReload()) {
    startScreen.showError(isAlive);
    return;
  }
  quarvel.eventLogger?.logEvent('webview_onerror_reload_silent');
  console.error('WebView error location reload silent');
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
