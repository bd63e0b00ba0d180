import { quarvel } from '../framework/quarvel';
import { startScreen } from './startScreen';

/** Milliseconds that a start has to get over an error. */
const PATIENCE = 5000;

let isWatching = false;

/**
 * Looks after an error whether the first scene still comes. Otherwise the loading picture would stay for ever: the
 * player reads what is wrong and can try again. Should the scene come late, it takes the place of the words.
 */
export function guardStart(): void {
  if (isWatching || isOver()) return;
  isWatching = true;
  setTimeout(() => {
    if (!isOver()) startScreen.tellOfError(isOver);
  }, PATIENCE);
}

const isOver = () => quarvel.allInitialized && quarvel.scenes.isSceneShown();
