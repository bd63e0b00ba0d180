/** Layers of the island, from bottom to top. */
export const LAYER_WATER = 0;
export const LAYER_BORDERS = 1;
export const LAYER_GROUND = 2;
export const LAYER_UNITS = 3;
export const LAYER_FOG = 4;

/** Values of the water, border and ground layers. */
export const TILE_WATER = 0;
/** Grass of the lower plateau. */
export const TILE_GREEN_LEVEL_1 = 1;
/** Grass of the upper plateau. */
export const TILE_GREEN_LEVEL_2 = 2;
/** Slope below the upper plateau, where no unit can stand. */
export const TILE_GROW = 10;
/** Water. Its image depends on the neighbours. */
export const TILE_BORDER = 11;
