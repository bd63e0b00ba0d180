import { quarvel } from '../framework/quarvel';
import { startScreen } from './startScreen';

/** Time for a start to recover from an error, in milliseconds. */
const PATIENCE = 5000;

let isWatching = false;

/**
 * Call it after an error during the start. Offers a reload if the first scene doesn't appear in time, instead of an
 * endless loading screen. A scene that appears later removes the offer.
 */
export function guardStart(): void {
  if (isWatching || isOver()) return;
  isWatching = true;
  setTimeout(() => {
    if (!isOver()) startScreen.tellOfError(isOver);
  }, PATIENCE);
}

const isOver = () => quarvel.allInitialized && quarvel.scenes.isSceneShown();
