import { Node, Sprite } from '../../../../engine';
import { gameHas } from '../../../core/config/features';
import { addFonts } from '../../../core/styles/addFonts';
import { FONTS } from '../../../core/styles/FONTS';
import { outlined } from '../../../core/styles/outlined';
import { styleTable } from '../../../core/styles/styles';
import { getDisplayData } from '../../../data/rewards/getDisplayData';
import { getRewardsConfig } from '../../../data/rewards/getRewardsConfig';
import type { Reward } from '../../../data/rewards/Reward';
import { quarvel } from '../../../quarvel';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { Layout } from '../../../ui/layout/Layout';
import { Spine } from '../../../ui/spine/Spine';
import { createPlate } from '../../../ui/sprites/createPlate';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { SubscriptionBonus, subscriptionBonusStyle } from './SubscriptionBonus';

addFonts({ GOLD_BASED_PRIZE_TITLE: outlined(50), GOLD_BASED_PRIZE_AMOUNT: outlined(60) });

export const goldBasedPrizeStyle = styleTable('GoldBasedPrize', {
  width: 1100,
  height: 640,
  /** Gold over turning beams. `x` and `y` are distances from the middle. */
  gold: {
    x: 190,
    y: 130,
    shineScale: 1,
    shine: '@subscription_window#json#shine_json',
    image: '@subscription_window#frame#prize_png',
  },
  ribbon: { y: -160, width: 1060, height: 310, image: '@main#frame#window_title_background', contentY: 14, margin: 8 },
  title: { width: 840 },
  /** The gold, in games whose subscription pays no boosters. */
  goldLine: { iconScale: 0.8, margin: 16 },
  /** The grid of all prizes. `boostersBelow` places its second row below the first. */
  prizes: { icon: { width: 90, height: 80, y: 0 }, textMargin: 12, margin: 50, rowMargin: 4, boostersBelow: false },
});

/** The daily reward of the subscription in games that pay mostly gold: a ribbon with the prizes. */
export class GoldBasedPrize extends Node {
  constructor() {
    super();
    const { width, height, ribbon, title } = goldBasedPrizeStyle;
    const reward = getRewardsConfig().Subscription ?? {};
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    if (quarvel.config.subtype !== 'stacks') this.addGold();
    this.put(createPlate(ribbon.image, ribbon), { y: ribbon.y });
    const text = generateOnlyText('messages:SubscriptionWindow.AnimationMainText', FONTS.GOLD_BASED_PRIZE_TITLE!);
    text.fitTo(title.width);
    const hasGrid = reward.boosters !== undefined;
    const line = hasGrid ? createGrid(reward) : createGoldLine(reward);
    this.put(new Layout([text, line], { direction: TOP_TO_BOTTOM, margin: ribbon.margin }), {
      y: ribbon.y + ribbon.contentY,
    });
    if (!hasGrid && reward.unlimitedLives)
      this.put(new SubscriptionBonus(reward.unlimitedLives), subscriptionBonusStyle.place);
  }

  private addGold(): void {
    const { gold } = goldBasedPrizeStyle;
    const shine = new Spine(gold.shine);
    shine.setIdle('idle');
    shine.setScale(gold.shineScale);
    this.put(shine, gold);
    this.put(new Sprite(gold.image), gold);
  }
}

function createGoldLine({ gold = 0 }: Reward): Node {
  const { iconScale, margin } = goldBasedPrizeStyle.goldLine;
  const icon = new Sprite('@reward_icons#frame#reward_gold_png');
  icon.setScale(iconScale);
  return new Layout([icon, generateTTFText(gold, FONTS.GOLD_BASED_PRIZE_AMOUNT!)], { margin });
}

/** Two rows with all prizes, or one where the game wants it. */
function createGrid(reward: Reward): Node {
  const { icon: box, textMargin, margin, rowMargin, boostersBelow } = goldBasedPrizeStyle.prizes;
  const items = Object.values(getDisplayData(reward, { itemsPrefix: 'x' })).map(({ img, txt }) => {
    const icon = new Sprite(`@reward_icons#frame#${img}`);
    fitToBox(icon, { ...box, maxScale: 2 });
    const item = new Layout([icon, generateTTFText(txt, FONTS.GOLD_BASED_PRIZE_AMOUNT!)], { margin: textMargin });
    icon.y += box.y;
    return item;
  });
  const inFirst = gameHas('wordBoosters') ? 4 : 2;
  const rows = [items.slice(0, inFirst), items.slice(inFirst)]
    .filter((row) => row.length > 0)
    .map((row) => new Layout(row, { margin }));
  return new Layout(boostersBelow ? rows : rows.reverse(), { direction: TOP_TO_BOTTOM, margin: rowMargin });
}
