import { type Node, Sprite } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { VERTICAL } from '../layout/arrangeWithMargins';
import { Layout } from '../layout/Layout';
import { generateTTFText } from '../text/generateTTFText';

export const tooltipRewardsStyle = styleTable('TooltipRewardsView', {
  iconHeight: 60,
  margin: 30,
  textMargin: 0,
  unlimitedLives: { scale: 0.95 },
  boosters: { icons: {} as Record<string, string> },
});

/** The rewards that a tooltip can show. */
export interface TooltipRewards {
  boosters?: Record<string, number>;
  /** The duration as text, for example "2h". */
  unlimitedLives?: string | number;
  gold?: number;
  exp?: number;
  stars?: number;
}

const icons = {
  unlimitedLives: '@reward_icons#frame#life_unlim_small',
  gold: '@reward_icons#frame#gold_small_png',
  exp: '@reward_icons#frame#reward_exp_png',
  stars: '@reward_icons#frame#stars_png',
};

/** A row of rewards, each with its amount below. */
export class TooltipRewardsView extends Layout {
  constructor(rewards: TooltipRewards) {
    const { boosters = {} } = rewards;
    const items: Node[] = Object.entries(boosters)
      .filter(([kind]) => tooltipRewardsStyle.boosters.icons[kind])
      .map(([kind, amount]) => createItem(tooltipRewardsStyle.boosters.icons[kind]!, amount));
    for (const kind of ['unlimitedLives', 'gold', 'exp', 'stars'] as const) {
      const amount = rewards[kind];
      const scale = kind === 'unlimitedLives' ? tooltipRewardsStyle.unlimitedLives.scale : 1;
      if (amount) items.push(createItem(icons[kind], amount, scale));
    }
    super(items, { margin: tooltipRewardsStyle.margin });
  }
}

function createItem(image: string, amount: string | number, scale = 1): Node {
  const icon = new Sprite(image);
  icon.setScale((tooltipRewardsStyle.iconHeight * scale) / icon.height);
  const text = generateTTFText(amount, FONTS.TOOLTIP_FONT!);
  const item = new Layout([text, icon], { direction: VERTICAL, margin: tooltipRewardsStyle.textMargin });
  item.setAnchorPoint2(0.5, 1);
  return item;
}
