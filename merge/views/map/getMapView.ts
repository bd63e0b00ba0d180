import { getGame } from '../../model/Game';
import type { Map2dView } from './Map2dView';

/** Returns the view of the running game's map. Only call it while the island is shown. */
export const getMapView = (): Map2dView => getGame().map.getView() as Map2dView;
