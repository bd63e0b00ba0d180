import { type Node, Sprite } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { FONTS } from '../../../core/styles/FONTS';
import { outlined } from '../../../core/styles/outlined';
import { styleTable } from '../../../core/styles/styles';
import { rewardIcons } from '../../../data/rewards/getDisplayData';
import { getRewardsConfig } from '../../../data/rewards/getRewardsConfig';
import { createBox } from '../../../ui/layout/createBox';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { Layout } from '../../../ui/layout/Layout';
import { Spine } from '../../../ui/spine/Spine';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { RewardEntry } from '../../../windows/RewardEntry';
import { RewardsListComponent } from '../../../windows/RewardsListComponent';

addFonts({ SUBSCRIPTION_PRIZE_SUBTITLE: outlined(56), SUBSCRIPTION_PRIZE_AMOUNT: outlined(56) });

/** `y` is the distance from the lower edge. */
export const subscriptionPrizeStyle = styleTable('SubscriptionPrize', {
  width: 1200,
  height: 690,
  clouds: { y: 340 },
  title: { y: 620, width: 1000, height: 80 },
  rewards: { y: 370, width: 1000, height: 260, margin: 60 },
  /** Distance between the boosters of an icon. */
  fan: { step: 44, size: 110 },
});

/** The daily reward of the subscription in games with levels, on clouds. */
export function createSubscriptionPrize(): Node {
  const { width, height, clouds, title, rewards } = subscriptionPrizeStyle;
  const { randomBoosters, ...reward } = getRewardsConfig().Subscription ?? {};
  const prize = createBox({ width, height });
  const put = (node: Node, y: number) => {
    node.setPosition(width / 2, y);
    prize.addChild(node);
  };
  const ground = new Spine('@subscription_window#json#subscription_json');
  ground.setIdle('idle');
  put(ground, clouds.y);
  const text = generateOnlyText('messages:SubscriptionWindow.AnimationMainText', FONTS.SUBSCRIPTION_PRIZE_SUBTITLE!);
  text.fitTo(title.width, title.height);
  put(text, title.y);
  const font = FONTS.SUBSCRIPTION_PRIZE_AMOUNT!;
  const list = new RewardsListComponent(reward, { font, maxRows: 1, margin: rewards.margin });
  const row = new Layout([randomBoosters && createFan(randomBoosters), list], { margin: rewards.margin });
  fitToBox(row, rewards);
  put(row, rewards.y);
  return prize;
}

/** Boosters that are drawn when the player takes the reward: all that it may be, and their number. */
function createFan({ types, amount }: { types: readonly number[]; amount: number }): Node {
  const { step, size } = subscriptionPrizeStyle.fan;
  const fan = createBox({ width: size + (types.length - 1) * step, height: size });
  types.forEach((type, place) => {
    const icon = new Sprite(`@reward_icons#frame#${rewardIcons[type]}`);
    fitToBox(icon, { width: size, height: size, maxScale: 2 });
    icon.setPosition(size / 2 + place * step, size / 2);
    fan.addChild(icon);
  });
  const text = generateTTFText(`x${amount}`, FONTS.SUBSCRIPTION_PRIZE_AMOUNT!);
  return new RewardEntry({ key: 'randomBoosters', reward: undefined, icon: fan, text });
}
