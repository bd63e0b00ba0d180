import { Node, Sprite } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { generateTTFText } from '../../../ui/text/generateTTFText';

export const boosterAmountStyle = styleTable('BoosterAmountView', {
  background: { image: '@boosters#frame#booster_amount_bg_png', scale: 1, scale9: false },
  text: { offsetY: 0 },
});

/** Badge with the amount of a booster. It is hidden when there is none. */
export class BoosterAmountView extends Node {
  private readonly text = generateTTFText('0', FONTS.TEXT!);

  constructor(booster: { getAmount(): number }, { image, scale, scale9 } = boosterAmountStyle.background) {
    super();
    const { text } = this;
    const background = scale9 ? createScale9Sprite(image) : new Sprite(image);
    background.setScale(scale);
    this.setContentSize(background.width * background.scaleX, background.height * background.scaleY);
    this.setAnchorPoint2();
    for (const node of [background, text]) {
      node.setAnchorPoint2();
      this.put(node);
    }
    text.y += boosterAmountStyle.text.offsetY;
    this.setAmount(booster.getAmount());
  }

  setAmount(amount: number): void {
    this.visible = amount > 0;
    this.text.setString(String(amount));
    this.text.fitTo(0.85 * this.width);
  }
}
