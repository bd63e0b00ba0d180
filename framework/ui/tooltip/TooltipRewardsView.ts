import { type Node, Sprite } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { formatUnlimitedLives } from '../../data/rewards/formatUnlimitedLives';
import { rewardIcons } from '../../data/rewards/getDisplayData';
import { keepPayable } from '../../data/rewards/payable';
import type { Reward } from '../../data/rewards/Reward';
import { type RowOptions, VERTICAL } from '../layout/arrangeWithMargins';
import { Layout } from '../layout/Layout';
import { generateTTFText } from '../text/generateTTFText';

export const tooltipRewardsStyle = styleTable('TooltipRewardsView', {
  iconHeight: 60,
  margin: 30,
  textMargin: 0,
  /** Height into which the amounts are fitted. */
  textHeight: undefined as number | undefined,
  /** Offset of the gold upwards. */
  goldIconDy: 0,
  align: undefined as RowOptions['align'],
  unlimitedLives: { scale: 0.95 },
  /** Images that replace those of `rewardIcons`, by booster id. */
  boosters: { icons: {} as Record<string, string> },
});

const frame = (name: string) => `@reward_icons#frame#${name}`;

/** The boosters, unlimited lives, gold, experience and stars of a reward in a row, each with its amount below. */
export class TooltipRewardsView extends Layout {
  constructor(reward: Reward) {
    const { boosters = {}, unlimitedLives, gold, exp, stars }: Reward = keepPayable(reward) ?? {};
    const { icons } = tooltipRewardsStyle.boosters;
    const items = Object.entries(boosters).map(([id, count]) =>
      createItem(icons[id] ?? frame(rewardIcons[id]!), count),
    );
    if (unlimitedLives) {
      const { title } = formatUnlimitedLives(unlimitedLives, true);
      const { scale } = tooltipRewardsStyle.unlimitedLives;
      items.push(createItem(frame('life_unlim_small'), title, { scale }));
    }
    if (gold) items.push(createItem(frame('gold_small_png'), gold, { dy: tooltipRewardsStyle.goldIconDy }));
    if (exp) items.push(createItem(frame('reward_exp_png'), exp));
    if (stars) items.push(createItem(frame('stars_png'), stars));
    const { margin, align } = tooltipRewardsStyle;
    super(items, { margin, align });
  }
}

function createItem(
  image: string,
  amount: string | number,
  { scale = 1, dy = 0 }: { scale?: number; dy?: number } = {},
): Node {
  const icon = new Sprite(image);
  icon.setScale((tooltipRewardsStyle.iconHeight * scale) / icon.height);
  const text = generateTTFText(amount, FONTS.TOOLTIP_FONT!);
  if (tooltipRewardsStyle.textHeight) text.fitTo(0, tooltipRewardsStyle.textHeight);
  const item = new Layout([text, icon], { direction: VERTICAL, margin: tooltipRewardsStyle.textMargin });
  icon.y += dy;
  item.setAnchorPoint2(0.5, 1);
  return item;
}
