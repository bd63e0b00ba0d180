/*
 * Draws a gold price as a coin and a number in one row, with a plate behind them. `setPrice` does
 * the drawing, for the constructor as for later changes: it merges the caller's styles into the
 * defaults, builds a new row, drops the old children and takes over the row's size.
 */
import { Node, Sprite } from '../../../engine';
import { addFonts } from '../../core/styles/addFonts';
import { FONTS } from '../../core/styles/FONTS';
import type { FontStyle } from '../../core/styles/FontStyle';
import { overrideStyles } from '../../core/styles/overrideStyles';
import { type StylePatch, styleTable } from '../../core/styles/styles';
import { Layout } from '../../ui/layout/Layout';
import { createPlate } from '../../ui/sprites/createPlate';
import { generateTTFText } from '../../ui/text/generateTTFText';

addFonts({ COINS_PRICE_TEXT: { size: 30 } });

export const coinsPriceViewStyle = styleTable('CoinsPriceView', {
  icon: { image: '@reward_icons#frame#gold_small_png', scale: 0.7 },
  /** Puts the number before the icon. */
  isLabelFirst: false,
  margin: 6,
  background: '@menubar#frame#menubar_progress_bg_png',
  padding: { x: 16, y: 6 },
});

interface CoinsPriceOptions {
  styles?: StylePatch<typeof coinsPriceViewStyle>;
  font?: FontStyle;
  /** Image of the plate; an empty text for none. */
  bg?: string;
}

/** A price in gold, on a plate. */
export class CoinsPriceView extends Node {
  private price?: number;

  constructor(
    price: number,
    private readonly options: CoinsPriceOptions = {},
  ) {
    super();
    this.setAnchorPoint2();
    this.setPrice(price);
  }

  setPrice(price: number): void {
    // The first call gets past this even for a price of 0, as the field is still undefined.
    if (price === this.price) return;
    this.price = price;
    const { styles = {}, font = FONTS.COINS_PRICE_TEXT! } = this.options;
    const style = overrideStyles(coinsPriceViewStyle, styles, { copy: true });
    const { icon, isLabelFirst, margin, padding, background: plate } = style;
    // Only a missing `bg` falls back to the style's plate; an empty text stays empty and skips the
    // plate below.
    const { bg = plate } = this.options;
    const coin = new Sprite(icon.image);
    coin.setScale(icon.scale);
    const text = generateTTFText(price, font);
    const row = new Layout(isLabelFirst ? [text, coin] : [coin, text], { margin, padding });
    this.removeAllChildren();
    this.setContentSize2(row.width, row.height);
    if (bg) {
      // Added before the row, so that it lies behind the number.
      this.put(createPlate(bg, row));
    }
    this.put(row);
  }
}
