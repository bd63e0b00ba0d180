import { Messages } from '../framework/core/Messages';
import { levels } from '../framework/levelsNamespace';
import { quarvel } from '../framework/quarvel';
import { Game } from '../merge/model/Game';
import { openIsland } from './openIsland';

/** Makes the running game accessible to the browser console and to tests in a browser. */
export function offerGlobals(): void {
  Object.assign(window, { quarvel, levels, Game, Messages, openIsland });
}
