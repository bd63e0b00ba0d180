import { resources } from '../engine';
import { appVisibility } from '../framework/core/platform/appVisibility';
import { isInsideApp } from '../framework/core/platform/nativeBridges';
import { quarvel } from '../framework/quarvel';
import { reloadFrozenPage } from './reloadFrozenPage';
import { startScreen } from './startScreen';

/** Interval of the checks, in milliseconds. */
const PAUSE = 500;
/**
 * Number of checks in a row without progress after which the start counts as failed. It waits up to ten seconds for the
 * platform's SDK.
 */
const PATIENCE = import.meta.env.DEV ? 1 : 22;

let isWatching = false;

/**
 * Call it after an error during the start, which may be harmless. If the first scene doesn't appear soon after the last
 * download, reloads the page in the phone app, and offers a reload elsewhere. A scene that appears later removes the
 * offer. On the development server, the offer comes sooner and shows the error's message.
 */
export function guardStart(message: string): void {
  if (isWatching || isOver()) return;
  isWatching = true;
  let idleChecks = 0;
  const timer = setInterval(() => {
    // Failed downloads have a message of their own, and a hidden page can't show a scene.
    idleChecks = resources.isLoading() || appVisibility.hidden ? 0 : idleChecks + 1;
    const isFailed = idleChecks === PATIENCE;
    if (isFailed || isOver()) clearInterval(timer);
    if (!isFailed || isOver()) return;
    if (isInsideApp()) reloadFrozenPage(isOver);
    else startScreen.showError(isOver, import.meta.env.DEV ? message : undefined);
  }, PAUSE);
}

const isOver = () => quarvel.allInitialized && quarvel.scenes.isSceneShown();
