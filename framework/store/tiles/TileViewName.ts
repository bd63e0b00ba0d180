/** The kinds of tiles that a shop can draw. */
export type TileViewName = 'CoinsProductTile' | 'LivesProductTile' | 'UnitsShopTile';
