/*
 * Picks one of two looks, small or large, and hands style and font to `MoneyTile`, which builds
 * the tile. The fonts are registered when the module loads, before a constructor looks them up in
 * `FONTS`.
 */
import { addFonts } from '../../core/styles/addFonts';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import type { MoneyTileModel } from '../tiles/MoneyTileModel';
import { MoneyTile, type MoneyTileOptions, type MoneyTileStyle } from './MoneyTile';

addFonts({ TILE_SHOP_OFFER_TEXT_SMALL: { size: 50 }, TILE_SHOP_OFFER_TEXT_LARGE: { size: 64 } });

export const coinsProductSmallTileStyle = styleTable<MoneyTileStyle>('CoinsProductSmallTile', {
  width: 240,
  height: 350,
  scale: [1, 1, 1],
  icon: { y: 245, width: 200, height: 165 },
  rewards: { y: 128, width: 226, height: 76 },
  button: { y: 54, width: 200, height: 70 },
  badge: { x: { align: 'right', dx: 30 }, y: { align: 'top', dy: 20 } },
});
/**
 * The rewards block is 12 wider than the tile, 456 against 444.
 */
export const coinsProductLargeTileStyle = styleTable<MoneyTileStyle>('CoinsProductLargeTile', {
  width: 444,
  height: 730,
  scale: [1, 1, 1],
  icon: { y: 520, width: 390, height: 330 },
  rewards: { y: 260, width: 456, height: 120 },
  button: { y: 110, width: 320, height: 110 },
  badge: { x: { align: 'left', dx: -39 }, y: { align: 'top', dy: 39 } },
});

/** Tile of a product that is only gold. The best seller has a larger tile. */
export class CoinsProductTile extends MoneyTile {
  constructor(tileModel: MoneyTileModel, options: MoneyTileOptions) {
    // A `size` from the caller wins over the seal. Without one, 'bestSeller' gives the large tile;
    // 'save' or no seal gives the small one.
    const { size = tileModel.seal === 'bestSeller' ? 'large' : 'small' } = options;
    const small = size === 'small';
    super(tileModel, options, {
      style: small ? coinsProductSmallTileStyle : coinsProductLargeTileStyle,
      rewardsFont: FONTS[small ? 'TILE_SHOP_OFFER_TEXT_SMALL' : 'TILE_SHOP_OFFER_TEXT_LARGE']!,
      small,
    });
  }
}
