import { type Node, type Point, Sprite } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { quarvel } from '../../../quarvel';
import { UseGoldButton } from '../../../store/views/UseGoldButton';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { ScaledProgressBar } from '../../../ui/widgets/ScaledProgressBar';
import { describeRewards } from '../../../windows/table/describeRewards';
import { wardrobePrizes, wardrobeStages } from '../wardrobeStages';
import { createGift } from './createGift';
import { wardrobeStyle } from './seasonStyles';

const style = wardrobeStyle.row;
const FADED = 80;

export interface WardrobeStage {
  /** The stage's number from 1. */
  number: number;
  /** Won levels of the current stage. */
  progress?: number;
  isComplete: boolean;
  /** Returns false when the mission is over. */
  canBuy: () => boolean;
  /** Called when the player has paid for the current stage. */
  onBuy: () => void;
}

/** Creates the row of a piece of clothing: one that the player has, the next one with its price, or a later one. */
export function createStageView(stage: WardrobeStage): Node {
  const { number, progress, isComplete } = stage;
  const { levels } = wardrobeStages[number - 1]!;
  const row = createScale9Sprite('@main#frame#row_player_png');
  row.setContentSize(style.width, style.height);
  const middle = style.height / 2;
  const place = (node: Node, { x, y }: Point) => {
    node.setPosition(x, y);
    row.addChild(node);
  };
  const write = (key: string, { x, y }: Point, width: number, parameters?: { amount: number }) => {
    const text = generateOnlyText(`messages:${key}`, FONTS.SEASON_TEXT!, parameters);
    text.fitTo(width);
    place(text, { x, y });
    return text;
  };
  const prize = isComplete ? undefined : wardrobePrizes[number];
  if (prize) {
    const gift = createGift('wardrobe_window', prize.gift);
    gift.setScale(style.gift.scale);
    place(gift, style.gift);
    quarvel.tooltipManager.create(gift, {
      text: 'messages:WardrobePrizeRewardTitle',
      rewards: describeRewards(prize.prize),
    });
  }
  const icon = new Sprite(`@wardrobe_window#frame#stage${number}_icon`);
  icon.setScale(style.icon.scale);
  place(icon, { x: style.icon.x, y: middle });
  const text = { x: style.text.x, y: middle };
  if (isComplete) {
    place(new Sprite('@reward_icons#frame#checkmark_png'), {
      x: style.icon.x + style.check.dx,
      y: middle + style.check.dy,
    });
    write('WardrobeCompleteText', text, style.text.width);
  } else if (progress === undefined) {
    write('WardrobeStageTaskText', text, style.text.width, { amount: levels }).opacity = FADED;
  } else {
    const { level, bar, buy } = style;
    write('WardrobeCurrentText', level, bar.width);
    place(createBar(progress, levels), bar);
    write('WardrobeBuyText', buy, buy.width);
    place(createBuyButton(stage), { x: buy.x, y: buy.buttonY });
  }
  return row;
}

function createBar(progress: number, levels: number): Node {
  const bar = new ScaledProgressBar({
    background: '@wardrobe_window#frame#progress_bg',
    progress: '@wardrobe_window#frame#progress_fill',
    padding: { x: 2, y: 2 },
  });
  bar.setDimension(style.bar);
  bar.setPercentage((100 * progress) / levels);
  bar.setAnchorPoint(0.5, 0.5);
  const count = generateOnlyText(`${progress}/${levels}`, FONTS.WINDOW_SMALL_TEXT!);
  count.fitTo(bar.width, bar.height);
  count.setPosition(bar.width / 2, bar.height / 2);
  bar.addChild(count);
  return bar;
}

function createBuyButton({ number, canBuy, onBuy }: WardrobeStage): Node {
  const { width, height } = style.buy;
  const { price } = wardrobeStages[number - 1]!;
  const eventName = [`buy_wardrobe_${number}`, `buy_wardrobe_amount_${number}`];
  return new UseGoldButton({ price, eventName, filter: canBuy, onClicked: onBuy }, { width, height });
}
