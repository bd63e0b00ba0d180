import { mergeGame } from '../merge/views/mergeGame';
import { manifest } from './manifest';
import { offerGlobals } from './offerGlobals';
import { pageConfig } from './pageConfig';
import { startGame } from './startGame';

// The page of the merge game. Another type of game has a page and an entry of its own.
if (import.meta.env.MODE !== 'production') offerGlobals();
startGame(mergeGame, pageConfig, manifest);
