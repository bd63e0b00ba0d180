import { Node, Sprite, scaleTo, sequence } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { generateImageText } from '../../../framework/ui/text/generateImageText';
import { ScaledProgressBar } from '../../../framework/ui/widgets/ScaledProgressBar';
import { fogBlockStyle } from './fogStyles';

/** A bar with the collected soldiers out of those that a fog block costs. */
export class WandProgress extends Node {
  private readonly bar = new ScaledProgressBar('@merge#frame#bar_png');
  private text?: Node;
  private currentAmount?: number;
  private lastPercent?: number;

  constructor(private readonly price: number) {
    super();
    const { width, height, bar, icon } = fogBlockStyle.opener;
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    const background = createPlate('@merge#frame#bar_bg_png', { width, height });
    const soldier = new Sprite('@menubar#frame#merge_wand_png');
    soldier.setScale(icon.scale);
    this.bar.setDimension(bar);
    this.bar.setAnchorPoint(0.5, 0.5);
    for (const node of [background, this.bar]) node.setPosition(width / 2, height / 2);
    soldier.setPosition(icon.x, height / 2);
    for (const node of [background, this.bar, soldier]) this.addChild(node);
  }

  /** Amounts above the price are shown as the price. */
  setWands(wands: number): void {
    const amount = Math.min(wands, this.price);
    if (amount === this.currentAmount) return;
    this.currentAmount = amount;
    this.showAmount(amount);
    const percent = (wands / this.price) * 100;
    if (this.lastPercent === undefined) this.bar.setPercentage(percent);
    else this.bar.animatedChange(percent - this.lastPercent);
    this.lastPercent = percent;
  }

  private showAmount(amount: number): void {
    const { maxWidth, dx, dy } = fogBlockStyle.opener.text;
    this.text?.removeFromParent();
    const text = generateImageText(`${amount}/${this.price}`, FONTS.WAND_PROGRESS_TEXT!);
    const scale = Math.min(1, maxWidth / text.width);
    text.setScale(scale);
    text.setPosition(this.width / 2 + dx, this.height / 2 + dy);
    text.runAction(sequence(scaleTo(0.15, 1.4 * scale), scaleTo(0.15, scale)));
    this.text = text;
    this.addChild(text);
  }
}
