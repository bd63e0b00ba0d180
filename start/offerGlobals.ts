import { Messages } from '../framework/core/Messages';
import { levels } from '../framework/levelsNamespace';
import { quarvel } from '../framework/quarvel';
import { Game } from '../merge/model/Game';
import { openIsland } from './openIsland';

/** Lets a console, and the tests that play in a browser, ask the running game. */
export function offerGlobals(): void {
  Object.assign(window, { quarvel, levels, Game, Messages, openIsland });
}
