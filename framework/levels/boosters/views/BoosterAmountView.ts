import { Node, Sprite } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { generateTTFText } from '../../../ui/text/generateTTFText';

export const boosterAmountStyle = styleTable('BoosterAmountView', {
  background: { image: '@boosters#frame#booster_amount_bg_png', scale: 1 },
  text: { offsetY: 0 },
});

/** Badge with the amount of a booster. It is hidden when there is none. */
export class BoosterAmountView extends Node {
  private readonly background = new Sprite(boosterAmountStyle.background.image);
  private readonly text = generateTTFText('0', FONTS.TEXT!);

  constructor(booster: { getAmount(): number }) {
    super();
    const { background, text } = this;
    background.setScale(boosterAmountStyle.background.scale);
    this.setContentSize(background.width * background.scaleX, background.height * background.scaleY);
    this.setAnchorPoint2();
    for (const node of [background, text]) {
      node.setAnchorPoint2();
      node.setPosition(this.width / 2, this.height / 2);
      this.addChild(node);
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
