import { Node, type Size, Sprite } from '../../../engine';
import { gameHas } from '../../core/config/features';
import { splitToChunks } from '../../core/splitToChunks';
import type { FontStyle } from '../../core/styles/FontStyle';
import { styleTable } from '../../core/styles/styles';
import { getDisplayData } from '../../data/rewards/getDisplayData';
import type { Reward } from '../../data/rewards/Reward';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../ui/layout/fitToBox';
import { Layout } from '../../ui/layout/Layout';
import { createPlate } from '../../ui/sprites/createPlate';
import { generateTTFText } from '../../ui/text/generateTTFText';
import { shopFrame } from './showAvailable';

export const tileRewardsBlockStyle = styleTable('TileRewardsBlock', {
  stripe: 'tile_stripe_png',
  /** Free space around the rows, on each side. */
  padding: { x: 20, y: 6 },
  rowMargin: 4,
  itemMargin: 18,
  iconMargin: 6,
});

/** The rewards of a product in rows of two, on a stripe. */
export class TileRewardsBlock extends Node {
  constructor(reward: Reward, { width, height, font, noBg }: Size & { font: FontStyle; noBg?: boolean }) {
    super();
    const { stripe, padding, rowMargin, itemMargin, iconMargin } = tileRewardsBlockStyle;
    const entries = Object.entries(getDisplayData(reward));
    const items = entries.map(([key, { img, txt }]) => {
      const text = generateTTFText(key.startsWith('booster_') ? `x${txt}` : txt, font);
      const icon = new Sprite(`@reward_icons#frame#${img}`);
      fitToBox(icon, { width: icon.width, height: 1.2 * text.height });
      return new Layout([icon, text], { margin: iconMargin });
    });
    const boosters = entries.filter(([key]) => key.startsWith('booster_')).length;
    // The gold of small packs has a row of its own.
    const isSmall = boosters <= 2 && items.length - boosters < 2;
    const inFirst = isSmall || gameHas('separateReward') ? 1 : 2;
    const others = items.slice(inFirst);
    const rows = [items.slice(0, inFirst), ...splitToChunks(others, Math.ceil(others.length / 2))];
    const content = new Layout(
      rows.map((row) => new Layout(row, { margin: itemMargin })),
      { direction: TOP_TO_BOTTOM, margin: rowMargin },
    );
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    if (!noBg) {
      this.put(createPlate(shopFrame(stripe), { width, height }));
    }
    fitToBox(content, { width: width - 2 * padding.x, height: height - 2 * padding.y });
    this.put(content);
  }
}
