import { delay, fadeIn, fadeOut, forMode, hide, isUprightScreen, Node, scaleTo, sequence } from '../../../../engine';
import { findSource } from '../../../core/platform/sources';
import { FONTS } from '../../../core/styles/FONTS';
import type { FontStyle } from '../../../core/styles/FontStyle';
import { quarvel } from '../../../quarvel';
import { isLinkLoaded } from '../../../resources/virtualLinks';
import { findMoneyProduct } from '../../../store/MoneyProducts';
import { ProductPriceView } from '../../../store/views/ProductPriceView';
import { Button } from '../../../ui/buttons/Button';
import { onClick } from '../../../ui/pointer';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import type { LevelGun } from '../LevelGun';
import { BADGE_DELAY_SECONDS, BADGE_SCALE, gunStyle } from './gunStyle';

/** Shows the price of a shot while the player has none. A tap on it works like a tap on the gun. */
export class GunPriceView extends Node {
  private readonly product = findMoneyProduct('gunShot');
  private readonly price: ProductPriceView;

  constructor(private readonly gun: LevelGun) {
    super();
    const { size, priceBackground, priceText, priceLabel } = gunStyle;
    const text = this.product ? quarvel.payments.getPrice(this.product) : '';
    const { image, font } = chooseLook();
    const fitTo = { width: (priceText.fitTo ?? 0.9 * size.width) / BADGE_SCALE, height: size.height };
    const { minHeight, ...margin } = priceBackground;
    const bg = { image, minHeight, margin };
    this.price = new ProductPriceView(text, { font, fitTo, bg });
    this.setContentSize(this.price.width, this.price.height);
    this.setAnchorPoint2();
    this.put(this.price);
    if (priceLabel && findSource().labelsShots) {
      const label = generateTTFText(priceLabel.text, font);
      if (isUprightScreen()) label.setScale(priceLabel.mobileScale);
      label.setPosition(this.width / 2, this.height + forMode(priceLabel.y));
      this.addChild(label);
    }
    this.setScale(BADGE_SCALE);
    this.visible = false;
    if (priceText.takesTaps) onClick(this, () => gun.onClick());
  }

  /** Appears together with the gun. */
  showUp(): void {
    if (this.gun.getAmount() > 0) return;
    // The store may have reported its prices during the intro.
    if (this.product) this.price.setString(this.product);
    this.restore();
    this.setScale(0);
    this.runAction(sequence(delay(BADGE_DELAY_SECONDS), scaleTo(0.2, BADGE_SCALE)));
  }

  show(): void {
    if (this.gun.getAmount() > 0) return;
    const isHidden = !this.visible;
    this.restore();
    if (!isHidden) return;
    this.opacity = 0;
    this.runAction(sequence(delay(0.3), fadeIn(0.3)));
  }

  hide(): void {
    this.runAction(sequence(fadeOut(0.3), hide()));
  }

  /** Ends a running animation. */
  private restore(): void {
    this.stopAllActions();
    this.setScale(BADGE_SCALE);
    this.opacity = 255;
    this.visible = true;
  }
}

/** Returns the background of the price, with the font that can be read on it. */
function chooseLook(): { image: string; font: FontStyle } {
  const own = '@boosters#frame#gun_price_bg_png';
  return isLinkLoaded(own)
    ? { image: own, font: FONTS.GUN_PRICE_TEXT! }
    : { image: Button.Images.small_button_green!.button_png!, font: FONTS.BUTTON_TEXT! };
}
