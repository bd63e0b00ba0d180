/*
 * Builds the picture of the subscription's reward as one node of fixed size. Loading the module
 * registers the fonts and the style that the constructor reads. The constructor puts the animation
 * and the two texts around the centre, then asks `quarvel.subscription` for the reward and lets
 * `createReward` add a column for each of the three kinds.
 */
import { Node, Sprite } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { toArray } from '../../../framework/core/toArray';
import { quarvel } from '../../../framework/quarvel';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { Spine } from '../../../framework/ui/spine/Spine';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { fonts } from '../../styles/fonts';

// Has to run before a prize is constructed, which reads these entries with `!` and so without a
// check.
addFonts({
  SUBSCRIPTION_PRIZE_TITLE: { ...fonts.WINDOW_TITLE_TEXT, size: 80 },
  SUBSCRIPTION_PRIZE_SUBTITLE: { ...fonts.LIGHT_TEXT, size: 56 },
  SUBSCRIPTION_PRIZE_AMOUNT: { ...fonts.MENUBAR_TEXT, size: 56 },
});

const frame = (name: string) => `@subscription_window#frame#subscription_${name}_png`;

/** Positions are offsets from the centre, except `foot`, which is measured from the lower edge. */
export const mergeSubscriptionPrizeStyle = styleTable('MergeSubscriptionPrize', {
  width: 1200,
  height: 720,
  animation: { y: -50 },
  title: { y: 290, width: 700, height: 110 },
  subtitle: { y: 205, width: 700, height: 70 },
  plate: { width: 200, height: 70, textY: 2 },
  rewards: {
    worker: { x: 0, foot: 40, margin: -40 },
    energy: { x: -320, foot: 44, margin: 10 },
    chest: { x: 320, foot: 44, margin: 10 },
  },
});

/** The daily reward of the subscription: energy, a worker and a chest on clouds. */
export class MergeSubscriptionPrize extends Node {
  constructor() {
    super();
    const { width, height, animation, title, subtitle } = mergeSubscriptionPrizeStyle;
    // Comes before the rewards, because `createReward` computes positions from `this.width`.
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    const clouds = new Spine('@subscription_window#json#subscription_json');
    clouds.setIdle('idle');
    // Added first, so that the texts and rewards are drawn over it.
    this.put(clouds, { y: animation.y });
    const titleText = generateOnlyText('messages:SubscriptionWindow.Title', FONTS.SUBSCRIPTION_PRIZE_TITLE!);
    titleText.fitTo(title.width, title.height);
    this.put(titleText, { y: title.y });
    const subtitleText = generateOnlyText(
      'messages:MergeSubscriptionPrize.subtitle',
      FONTS.SUBSCRIPTION_PRIZE_SUBTITLE!,
    );
    subtitleText.fitTo(subtitle.width, subtitle.height);
    this.put(subtitleText, { y: subtitle.y });
    // The subscription must exist by now. A reward without energy shows x0, and one without units
    // counts no chests.
    const { energy = 0, unit = [] } = quarvel.subscription!.calcReward();
    // An entry without an amount counts as one: amounts of 2 and undefined add up to 3.
    const chests = toArray(unit).reduce((sum, { amount = 1 }) => sum + amount, 0);
    // The asterisk refers to the note below the buttons.
    this.createReward('worker', '1*');
    this.createReward('energy', energy);
    this.createReward('chest', chests);
  }

  /**
   * Adds a picture with its amount on a plate below. The name selects both the style and the
   * frame; the amount may be text, so '1*' becomes 'x1*'.
   */
  private createReward(name: 'worker' | 'energy' | 'chest', amount: number | string): void {
    const { plate: plateStyle, rewards } = mergeSubscriptionPrizeStyle;
    const { x, foot, margin } = rewards[name];
    const plate = createPlate(frame('amount'), plateStyle);
    const text = generateTTFText(`x${amount}`, FONTS.SUBSCRIPTION_PRIZE_AMOUNT!);
    plate.put(text, { y: plateStyle.textY });
    // The worker's margin is negative, -40, which pulls the plate up over the lower part of the
    // picture.
    const column = new Layout([new Sprite(frame(name)), plate], { direction: TOP_TO_BOTTOM, margin });
    column.setAnchorPoint(0.5, 0);
    // Children are placed from the lower left corner, so half the width is added to the offset:
    // energy stands at 600 - 320 = 280. With the anchor at the bottom, `foot` is where the
    // column's lower edge stands.
    column.setPosition(this.width / 2 + x, foot);
    this.addChild(column);
  }
}
