/** The layers of the island, from the sea bed up. */
export const LAYER_WATER = 0;
export const LAYER_BORDERS = 1;
export const LAYER_GROUND = 2;
export const LAYER_UNITS = 3;
export const LAYER_FOG = 4;

/** What stands in the water, border and ground layers. */
export const TILE_WATER = 0;
/** Grass of the lower plateau. */
export const TILE_GREEN_LEVEL_1 = 1;
/** Grass of the upper plateau. */
export const TILE_GREEN_LEVEL_2 = 2;
/** The slope below the upper plateau: nothing stands there. */
export const TILE_GROW = 10;
/** Every water cell; what it shows depends on its neighbours. */
export const TILE_BORDER = 11;
