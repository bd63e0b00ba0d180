import { Node, type Point, type Size, Sprite } from '../../../engine';
import type { FontStyle } from '../../core/styles/FontStyle';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { fitToBox } from '../../ui/layout/fitToBox';
import { Layout } from '../../ui/layout/Layout';
import { createScale9Sprite } from '../../ui/sprites/createScale9Sprite';
import { generateTTFText } from '../../ui/text/generateTTFText';
import type { MoneyProduct } from '../MoneyProducts';

export const productPriceViewStyle = styleTable('ProductPriceView', { margin: 14, iconScale: 0.8 });

interface PriceOptions {
  font: FontStyle;
  /** Icon of the currency. */
  icon?: string;
  iconScale?: number;
  fitTo: Size;
  /** Stretched image behind the price. */
  bg?: { image: string; margin: Point; minHeight?: number; position?: Point };
}

/** End of prices in the money of the OK platform. An icon takes its place. */
const OK_CURRENCY = ' OK';
/** Cents of a whole price, as in "Rp 1.599.000,00". */
const NO_CENTS = /[.,]00(?!\d)/;

/** Price label: currency icon and amount, or a word such as "FREE". */
export class ProductPriceView extends Node {
  constructor(
    price: string | number,
    private readonly options: PriceOptions,
  ) {
    super();
    this.setAnchorPoint2();
    this.write(price);
  }

  /** Shows the price of another product. */
  setString(product: MoneyProduct): void {
    this.removeAllChildren();
    this.write(quarvel.payments.getPrice(product));
  }

  private write(price: string | number): void {
    const { fitTo, bg } = this.options;
    const row = this.createRow(price);
    fitToBox(row, fitTo);
    const size = { width: row.width * row.scaleX, height: row.height * row.scaleY };
    if (!bg) this.setContentSize2(size.width, size.height);
    else {
      const { image, margin, minHeight = 0, position } = bg;
      const background = createScale9Sprite(image);
      background.setContentSize(size.width + 2 * margin.x, Math.max(minHeight, size.height + 2 * margin.y));
      this.setContentSize2(background.width, background.height);
      this.put(background, position);
    }
    this.put(row);
  }

  private createRow(price: string | number): Node {
    const { font, icon, fitTo, iconScale = productPriceViewStyle.iconScale } = this.options;
    const isInOk = String(price).endsWith(OK_CURRENCY);
    const words = isInOk ? String(price).slice(0, -OK_CURRENCY.length) : String(price);
    let text = generateTTFText(words, font);
    // A shorter price is easier to read than a smaller one.
    if (text.width > fitTo.width) text = generateTTFText(words.replace(NO_CENTS, ''), font);
    text.fitTo(fitTo.width);
    const image = isInOk ? '@main#frame#ok_icon_png' : icon;
    const sprite = image ? new Sprite(image) : undefined;
    sprite?.setScale(iconScale);
    return new Layout(isInOk ? [text, sprite] : [sprite, text], { margin: productPriceViewStyle.margin });
  }
}
