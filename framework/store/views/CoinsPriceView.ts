import { Node, Sprite } from '../../../engine';
import { addFonts } from '../../core/styles/addFonts';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { Layout } from '../../ui/layout/Layout';
import { createScale9Sprite } from '../../ui/sprites/createScale9Sprite';
import { generateTTFText } from '../../ui/text/generateTTFText';

addFonts({ COINS_PRICE_TEXT: { size: 30 } });

export const coinsPriceViewStyle = styleTable('CoinsPriceView', {
  icon: { image: '@reward_icons#frame#gold_small_png', scale: 0.7 },
  margin: 6,
  background: '@menubar#frame#menubar_progress_bg_png',
  padding: { x: 16, y: 6 },
});

/** A price in gold, on a plate. */
export class CoinsPriceView extends Node {
  private price?: number;

  constructor(price: number) {
    super();
    this.setPrice(price);
  }

  setPrice(price: number): void {
    if (price === this.price) return;
    this.price = price;
    const { icon, margin, background, padding } = coinsPriceViewStyle;
    const coin = new Sprite(icon.image);
    coin.setScale(icon.scale);
    const row = new Layout([coin, generateTTFText(price, FONTS.COINS_PRICE_TEXT!)], { margin, padding });
    const plate = createScale9Sprite(background);
    plate.setContentSize(row.width, row.height);
    this.removeAllChildren();
    this.setContentSize2(row.width, row.height);
    this.setAnchorPoint2();
    for (const node of [plate, row]) {
      node.setPosition(this.width / 2, this.height / 2);
      this.addChild(node);
    }
  }
}
