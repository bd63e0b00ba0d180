import { Node, type Size, Sprite } from '../../../engine';
import type { FontStyle } from '../../core/styles/FontStyle';
import { styleTable } from '../../core/styles/styles';
import { fitToBox } from '../../ui/layout/fitToBox';
import { Layout } from '../../ui/layout/Layout';
import { generateTTFText } from '../../ui/text/generateTTFText';

export const productPriceViewStyle = styleTable('ProductPriceView', { margin: 14, iconScale: 0.8 });

interface PriceOptions {
  font: FontStyle;
  /** Icon of the currency. */
  icon?: string;
  iconScale?: number;
  fitTo: Size;
}

/** End of prices in the money of the OK platform. An icon takes its place. */
const OK_CURRENCY = ' OK';

/** Price label: currency icon and amount, or a word such as "FREE". */
export class ProductPriceView extends Node {
  constructor(price: string | number, { font, icon, fitTo, iconScale }: PriceOptions) {
    super();
    const style = productPriceViewStyle;
    const isInOk = String(price).endsWith(OK_CURRENCY);
    const text = generateTTFText(isInOk ? String(price).slice(0, -OK_CURRENCY.length) : price, font);
    const image = isInOk ? '@main#frame#ok_icon_png' : icon;
    const picture = image ? new Sprite(image) : undefined;
    picture?.setScale(iconScale ?? style.iconScale);
    text.fitTo(fitTo.width);
    const row = new Layout(isInOk ? [text, picture] : [picture, text], { margin: style.margin });
    fitToBox(row, fitTo);
    this.setContentSize2(row.width * row.scaleX, row.height * row.scaleY);
    this.setAnchorPoint2();
    row.setPosition(this.width / 2, this.height / 2);
    this.addChild(row);
  }
}
