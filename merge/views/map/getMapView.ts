import { Game } from '../../model/Game';
import type { Map2dView } from './Map2dView';

/** The island on the screen. Whoever calls it stands on it. */
export const getMapView = (): Map2dView => Game.currentGame?.map.getView() as Map2dView;
