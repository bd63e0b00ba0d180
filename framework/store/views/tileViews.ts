import type { TileViewName } from '../tiles/TileViewName';
import { LivesProductTile } from './LivesProductTile';
import type { TileClass } from './Tile';

/** What draws a tile, by the name that its model gives. A game adds its own. */
export const tileViews: Partial<Record<TileViewName, TileClass>> = { LivesProductTile };
