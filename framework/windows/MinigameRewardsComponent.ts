import { Node, Sprite } from '../../engine';
import { addFonts } from '../core/styles/addFonts';
import { COLORS } from '../core/styles/COLORS';
import { FONTS } from '../core/styles/FONTS';
import { styleTable } from '../core/styles/styles';
import { getDisplayData } from '../data/rewards/getDisplayData';
import type { Reward } from '../data/rewards/Reward';
import { VERTICAL } from '../ui/layout/arrangeWithMargins';
import { Layout } from '../ui/layout/Layout';
import { generateTTFText } from '../ui/text/generateTTFText';
import { RewardsListComponent } from './RewardsListComponent';

addFonts({ MINIGAME_REWARD: { name: 'nostroke', size: 40, color: COLORS.MINIGAME_REWARD_TEXT } });

export const minigameRewardsStyle = styleTable('MinigameRewardsComponent', {
  item: { width: 160, height: 60 },
  /** Height of the icon as a fraction of the item. */
  iconFraction: 0.8,
  iconTextSpacing: 20,
  textOffsetY: 0,
});

/** The rewards on a field of a wheel or slot machine: narrow lines with dots between them. */
export class MinigameRewardsComponent extends Layout {
  constructor(reward: Reward) {
    const lines = Object.values(getDisplayData(reward, { itemsPrefix: 'x', short: true }));
    super(lines.length === 1 ? [createOnly(reward)] : lines.map(createLine), { direction: VERTICAL });
  }
}

function createOnly(reward: Reward): Node {
  const list = new RewardsListComponent(reward, { direction: VERTICAL, font: FONTS.MINIGAME_REWARD });
  list.setScale(minigameRewardsStyle.item.width / list.width);
  return list;
}

function createLine({ img, txt }: { img?: string; txt: string }, index: number): Node {
  const { item, iconFraction, iconTextSpacing, textOffsetY } = minigameRewardsStyle;
  const line = new Node();
  const dots = index > 0 ? new Sprite('@windows#frame#lottery_items_dots_png') : undefined;
  const below = dots?.height ?? 0;
  line.setContentSize2(item.width, item.height + below);
  line.setAnchorPoint2();
  const y = below + item.height / 2;
  const icon = img ? new Sprite(`@reward_icons#frame#${img}`) : new Sprite();
  if (icon.height) icon.setScale((iconFraction * item.height) / icon.height);
  const iconWidth = icon.width * icon.scaleX;
  icon.setPosition(iconWidth / 2, y);
  const text = generateTTFText(txt, FONTS.MINIGAME_REWARD!);
  text.fitTo(item.width - iconWidth - iconTextSpacing);
  text.setAnchorPoint(1, 0.5);
  text.setPosition(item.width, y + textOffsetY);
  dots?.setPosition(item.width / 2, 0);
  for (const node of [icon, text, dots]) if (node) line.addChild(node);
  return line;
}
