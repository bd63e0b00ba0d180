import './requestFirstFiles';
import { mergeGame } from '../merge/views/mergeGame';
import { manifest } from './manifest';
import { offerGlobals } from './offerGlobals';
import { pageConfig } from './pageConfig';
import { startGame } from './startGame';

// Entry of the merge game's page. Other games have their own page and entry.
if (import.meta.env.MODE !== 'production') offerGlobals();
startGame(mergeGame, pageConfig, manifest);
