import { quarvel } from '../quarvel';
import type { MainObject } from './Metha';

/** Returns the running knockout of a game with cups; undefined in all other games. */
export const isKnockoutGame = (): MainObject['knockoutGame'] => quarvel.metha.getMainObject().knockoutGame;

/** True while a cup runs. Its rounds aren't stored, can't be repeated, and leaving one loses it. */
export const isRumble = (): boolean => Boolean(isKnockoutGame()?.rumble);
