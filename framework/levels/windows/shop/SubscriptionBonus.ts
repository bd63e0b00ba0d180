import { Node, Sprite } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { FONTS } from '../../../core/styles/FONTS';
import { outlined } from '../../../core/styles/outlined';
import { styleTable } from '../../../core/styles/styles';
import { formatUnlimitedLives } from '../../../data/rewards/formatUnlimitedLives';
import type { Duration } from '../../../data/rewards/Reward';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';

addFonts({ SUBSCRIPTION_BONUS_TEXT: outlined(44) });

export const subscriptionBonusStyle = styleTable('SubscriptionBonus', {
  /** Distance from the middle of the prize. */
  place: { x: 430, y: -290 },
  plus: { x: -130, y: 10 },
  text: { width: 190, rotation: 20 },
});

/** A badge for the unlimited lives that a subscription pays besides its gold. */
export class SubscriptionBonus extends Node {
  constructor(duration: Duration) {
    super();
    const { plus, text: style } = subscriptionBonusStyle;
    const badge = new Sprite('@subscription_window#frame#badge_png');
    const text = generateOnlyText(formatUnlimitedLives(duration).title, FONTS.SUBSCRIPTION_BONUS_TEXT!);
    text.fitTo(style.width);
    this.setContentSize2(badge.width, badge.height);
    this.setAnchorPoint2();
    this.rotation = style.rotation;
    this.put(badge);
    this.put(new Sprite('@subscription_window#frame#plus_png'), plus);
    this.put(text);
  }
}
