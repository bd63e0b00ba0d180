import { delay, fadeIn, fadeOut, forMode, hide, isUprightScreen, Node, scaleTo, sequence } from '../../../../engine';
import { findSource } from '../../../core/platform/sources';
import { FONTS } from '../../../core/styles/FONTS';
import { quarvel } from '../../../quarvel';
import { findMoneyProduct } from '../../../store/MoneyProducts';
import { ProductPriceView } from '../../../store/views/ProductPriceView';
import { Button } from '../../../ui/buttons/Button';
import { onClick } from '../../../ui/pointer';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import type { LevelGun } from '../LevelGun';
import { BADGE_DELAY_SECONDS, BADGE_SCALE, gunStyle } from './gunStyle';

/** Shows the price of a shot while the player has none. A tap on it works like a tap on the gun. */
export class GunPriceView extends Node {
  constructor(private readonly gun: LevelGun) {
    super();
    const { size, priceBackground, priceText, priceLabel } = gunStyle;
    const product = findMoneyProduct('gunShot');
    const text = product ? quarvel.payments.getPrice(product) : '';
    const fitTo = { width: (priceText.fitTo ?? 0.9 * size.width) / BADGE_SCALE, height: size.height };
    const { image = Button.Images.small_button_green!.button_png!, minHeight, ...margin } = priceBackground;
    const bg = { image, minHeight, margin };
    const price = new ProductPriceView(text, { font: FONTS[priceText.font]!, fitTo, bg });
    this.setContentSize(price.width, price.height);
    this.setAnchorPoint2();
    this.put(price);
    if (priceLabel && findSource().labelsShots) {
      const label = generateTTFText(priceLabel.text, FONTS[priceText.font]!);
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
