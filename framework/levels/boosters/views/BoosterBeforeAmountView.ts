import { Node, Sprite } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import type { BaseBoosterBefore } from '../BaseBoosterBefore';
import { boostersBeforeStyle } from './boostersBeforeStyle';

const image = (name: string) => `@boosters_before#frame#badge_${name}`;

/** Badge of a booster: the amount, a plus sign without any, or a check mark when it is chosen. */
export class BoosterBeforeAmountView extends Node {
  private readonly background = new Sprite(image('plus'));
  private readonly amount = generateTTFText('0', FONTS.TEXT!);

  constructor(private readonly booster: BaseBoosterBefore) {
    super();
    const { background, amount } = this;
    this.setContentSize(background.width, background.height);
    this.setAnchorPoint(0.5, 0.5);
    for (const node of [background, amount]) this.put(node);
    this.refresh();
  }

  refresh(): void {
    const { booster, background, amount } = this;
    const pieces = booster.getAmount();
    const isCounted = !booster.isActivated() && pieces > 0;
    background.setSpriteFrame(image(booster.isActivated() ? 'check' : isCounted ? 'amount' : 'plus'));
    amount.visible = isCounted;
    amount.setString(String(pieces));
    amount.fitTo(boostersBeforeStyle.badge.width);
  }
}
