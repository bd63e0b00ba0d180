import { addFonts } from '../../core/styles/addFonts';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { createPlate } from '../../ui/sprites/createPlate';
import { generateTTFText } from '../../ui/text/generateTTFText';
import type { MoneyTileModel } from '../tiles/MoneyTileModel';
import { MoneyTile, type MoneyTileOptions } from './MoneyTile';
import { shopFrame } from './showAvailable';

addFonts({ TILE_SHOP_PACK_TEXT: { size: 38 }, TILE_SHOP_PACK_TITLE: { size: 40 } });

export const packProductTileStyle = styleTable('PackProductTile', {
  width: 340,
  height: 608,
  scale: [1.2, 1.2, 1.2] as [number, number, number],
  icon: { y: 460, width: 300, height: 250 },
  title: { y: 318, image: 'tile_best_stripe_png', width: 352, height: 84, paddingX: 45 },
  rewards: { y: 200, width: 310, height: 136 },
  button: { y: 75, width: 270, height: 96 },
  /** Stands over the upper edge, so that it doesn't cover the image. */
  badge: { x: { align: 'left' as const, dx: -35 }, y: { align: 'top' as const, dy: 85 } },
});

/** Tile of gold together with boosters. */
export class PackProductTile extends MoneyTile {
  constructor(tileModel: MoneyTileModel, options: MoneyTileOptions) {
    super(tileModel, options, {
      style: packProductTileStyle,
      rewardsFont: FONTS.TILE_SHOP_PACK_TEXT!,
      small: false,
    });
    if (options.noTitle) return;
    const { y, image, width, height, paddingX } = packProductTileStyle.title;
    const stripe = createPlate(shopFrame(image), { width, height });
    this.putAt(stripe, y);
    const title = generateTTFText(tileModel.getTitle(), FONTS.TILE_SHOP_PACK_TITLE!);
    title.fitTo(width - 2 * paddingX, height);
    this.putAt(title, y);
  }
}
