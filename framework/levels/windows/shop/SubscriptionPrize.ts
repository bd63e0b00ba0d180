import { Node } from '../../../../engine';
import { Messages } from '../../../core/Messages';
import { addFonts } from '../../../core/styles/addFonts';
import { FONTS } from '../../../core/styles/FONTS';
import { outlined } from '../../../core/styles/outlined';
import { styleTable } from '../../../core/styles/styles';
import { formatUnlimitedLives } from '../../../data/rewards/formatUnlimitedLives';
import { getRewardsConfig } from '../../../data/rewards/getRewardsConfig';
import { keepPayable } from '../../../data/rewards/payable';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { createPicture, type PictureStyle } from '../../../ui/spine/createPicture';
import { createPlate } from '../../../ui/sprites/createPlate';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';

addFonts({ SUBSCRIPTION_PRIZE_SUBTITLE: outlined(62), SUBSCRIPTION_PRIZE_AMOUNT: outlined(51) });

export const subscriptionPrizeStyle = styleTable('SubscriptionPrize', {
  width: 1060,
  height: 600,
  margin: 20,
  background: '@subscription_window#frame#premium_bg',
  title: { width: 960 },
  boosters: { json: '@subscription_window#json#boosters_json', open: 'open', width: 760, height: 230 } as PictureStyle,
  captions: { width: 480, height: 72, margin: 40 },
});

/** The daily reward of the subscription in match-3 games: a panel with boosters, and a caption for each part. */
export class SubscriptionPrize extends Node {
  constructor() {
    super();
    const { width, height, margin, background, title, boosters } = subscriptionPrizeStyle;
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    this.put(createPlate(background, this));
    const heading = generateOnlyText(
      'messages:SubscriptionWindow.AnimationMainText',
      FONTS.SUBSCRIPTION_PRIZE_SUBTITLE!,
    );
    heading.fitTo(title.width);
    const [upper, lower] = listCaptions();
    const parts = [heading, createRow(upper), createPicture(boosters), createRow(lower)];
    this.put(new Layout(parts, { direction: TOP_TO_BOTTOM, margin }));
  }
}

type Caption = string | false | undefined;

/** Only games with heroes pay candies, so the captions follow the reward. */
function listCaptions(): [Caption[], Caption[]] {
  const { randomBoosters, gold, exp, unlimitedLives } = keepPayable(getRewardsConfig().Subscription ?? {}) ?? {};
  const write = (name: string, amount: unknown): Caption =>
    Boolean(amount) && Messages.get(`SubscriptionWindow.${name}`, { amount });
  // The short durations are abbreviations with a full stop.
  const time = unlimitedLives && Messages.get(formatUnlimitedLives(unlimitedLives, true).title).replace('.', '');
  return [
    [write('AnimationLeftText', randomBoosters?.amount), write('AnimationLeftMiddleText', gold)],
    [write('AnimationRightText', exp), write('UnlimitedLivesTwoHourText', time)],
  ];
}

function createRow(captions: readonly Caption[]): Node {
  const { width, height, margin } = subscriptionPrizeStyle.captions;
  const texts = captions.map((caption) => {
    if (!caption) return undefined;
    const text = generateOnlyText(caption, FONTS.SUBSCRIPTION_PRIZE_AMOUNT!);
    text.fitTo(width, height);
    return text;
  });
  return new Layout(texts, { margin });
}
