import { forMode, Node, Sprite } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { CountDown } from '../../../framework/core/time/CountDown';
import { ProductPriceView } from '../../../framework/store/views/ProductPriceView';
import { shopFrame } from '../../../framework/store/views/showAvailable';
import { Button } from '../../../framework/ui/buttons/Button';
import { type Direction, HORIZONTAL, TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { CountDownView } from '../../../framework/ui/widgets/CountDownView';
import type { UnitsShop } from '../../economy/market/UnitsShop';

addFonts({
  UNITS_SHOP_LINE_TEXT: { size: 44 },
  UNITS_SHOP_TIMER_TEXT: { size: 48 },
  UNITS_SHOP_RESET_TEXT: { size: 46 },
});

export const restockLineStyle = styleTable('RestockLine', {
  /** Upright screens: countdown and button below the text. */
  directions: [TOP_TO_BOTTOM, HORIZONTAL, HORIZONTAL] as [Direction, Direction, Direction],
  margins: [14, 36, 36] as [number, number, number],
  padding: { x: 50, y: 8 },
  /** Space for the cart at the left end. */
  cart: { width: 200, x: 125, dy: 24 },
  words: [680, 620, 800] as [number, number, number],
  clock: { margin: 10 },
  button: { width: 390, height: 84, margin: 14, word: 210, price: 150, iconScale: 0.5, opacity: 150 },
});

/** Countdown to the stall's next restock, with a button to restock now for rubies. The cart stands on this bar. */
export class RestockLine extends Node {
  private readonly button: Button;
  private readonly price: Node;

  constructor(
    private readonly shop: UnitsShop,
    { onRestock, onTimeout }: { onRestock: () => void; onTimeout: () => void },
  ) {
    super();
    const { directions, margins, padding, cart, words, button } = restockLineStyle;
    const text = generateOnlyText('messages:UnitsShop.newItemsWillAppear', FONTS.UNITS_SHOP_LINE_TEXT!);
    text.fitTo(forMode(words));
    this.price = createPrice(shop.getRefreshPrice());
    this.button = new Button({
      width: button.width,
      height: button.height,
      button_images: Button.Images.small_button_green,
      content: this.price,
      onClicked: onRestock,
    });
    const clock = createClock(shop.getLeftTime(), onTimeout);
    const margin = forMode(margins);
    const isRow = forMode(directions) === HORIZONTAL;
    const row = isRow
      ? new Layout([text, clock, this.button], { margin })
      : new Layout([text, new Layout([clock, this.button], { margin: 2 * margin })], {
          direction: TOP_TO_BOTTOM,
          margin,
        });
    this.setContentSize2(cart.width + row.width + 2 * padding.x, row.height + 2 * padding.y);
    this.setAnchorPoint2();
    this.put(createPlate(shopFrame('units_shop_line'), this));
    row.setPosition(cart.width + padding.x + row.width / 2, this.height / 2);
    this.addChild(row);
    this.updateButton();
  }

  /** Disables the button until something has been bought: before that there is nothing to restock. */
  updateButton(): void {
    const isUseful = this.shop.buyedSomething();
    if (isUseful) this.button.enable();
    else this.button.disable();
    this.price.opacity = isUseful ? 255 : restockLineStyle.button.opacity;
  }

  placeCart(cart: Node): void {
    const { x, dy } = restockLineStyle.cart;
    cart.setScale(1);
    cart.setPosition(x, this.height / 2 + dy);
    this.addChild(cart, 1);
  }
}

/** An expired countdown still runs for one tick: the restock rebuilds this bar, which must be complete by then. */
function createClock(left: number, onFinish: () => void): Node {
  const countDown = new CountDownView(new CountDown(Math.max(1, left), { onFinish }), {
    font: FONTS.UNITS_SHOP_TIMER_TEXT!,
  });
  return new Layout([new Sprite(shopFrame('units_shop_timer')), countDown], restockLineStyle.clock);
}

function createPrice(price: number): Node {
  const { height, margin, word: width, price: priceWidth, iconScale } = restockLineStyle.button;
  const font = FONTS.UNITS_SHOP_RESET_TEXT!;
  const word = generateOnlyText('messages:UnitsShop.reset', font);
  word.fitTo(width);
  const icon = '@reward_icons#frame#shop_gold_png';
  const amount = new ProductPriceView(price, { font, icon, iconScale, fitTo: { width: priceWidth, height } });
  const row = new Layout([word, amount], { margin });
  row.setCascadeOpacityEnabledRecursively(true);
  return row;
}
