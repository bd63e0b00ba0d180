/*
 * Joins a product's price label with the purchase: `payments` supplies the price shown and handles
 * the click, and `onBought` is passed on to it.
 */
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { Button } from '../../ui/buttons/Button';
import type { MoneyProduct } from '../MoneyProducts';
import { addLotteryBadge } from './addLotteryBadge';
import { ProductPriceView } from './ProductPriceView';

export const moneyButtonStyle = styleTable('MoneyButton', {
  /** Free space beside the price, left and right together. */
  sideRoom: 50,
});

interface MoneyButtonOptions {
  width: number;
  height: number;
  onBought: () => void;
}

/** Sells a product for money and shows its price. */
export class MoneyButton extends Button {
  constructor(product: MoneyProduct, { width, height, onBought }: MoneyButtonOptions) {
    const { payments } = quarvel;
    const { sideRoom } = moneyButtonStyle;
    // The price must leave the side room free: a button 225 wide gives it 175. The height is not
    // reduced.
    const fitTo = { width: width - sideRoom, height };
    super({
      width,
      height,
      button_images: Button.Images.button_green,
      content: new ProductPriceView(payments.getPrice(product), { font: FONTS.BIG_BUTTON_TEXT!, fitTo }),
      // A swipe doesn't buy.
      ignoreOnTouchMoved: true,
      onClicked: () => payments.buy(product, onBought),
    });
    // Runs after `super`, since the badge is added to the finished button.
    addLotteryBadge(this, product.key);
  }
}
