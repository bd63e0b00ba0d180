/** Product keys of each shop tab, in the order of the tiles. */
export const shopItems: Record<number, readonly string[]> = {};
