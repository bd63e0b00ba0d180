import { Node, type Point, Sprite } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { quarvel } from '../../../quarvel';
import { UseGoldButton } from '../../../store/views/UseGoldButton';
import { createPlate } from '../../../ui/sprites/createPlate';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { ScaledProgressBar } from '../../../ui/widgets/ScaledProgressBar';
import { createCheckMark } from '../../../windows/createCheckMark';
import { wardrobePrizes, wardrobeStages } from '../wardrobeStages';
import { createGift } from './createGift';
import { findStageIcon } from './findStageIcon';
import { wardrobeStyle } from './seasonStyles';

const style = wardrobeStyle.row;
const FADED = 170;

export interface WardrobeStage {
  /** The stage's number from 1. */
  number: number;
  isComplete: boolean;
  /** Won levels; only for the current stage. */
  progress?: number;
  /** Returns false when the mission is over. */
  canBuy: () => boolean;
  /** Called when the player has paid for the current stage. */
  onBuy: () => void;
}

/** The row of a piece of clothing: one that the player has, the next one with its price, or a later one. */
export class WardrobeStageView extends Node {
  private readonly middle = style.height / 2;

  constructor(private readonly stage: WardrobeStage) {
    super();
    const { number, isComplete, progress } = stage;
    this.setContentSize(style.width, style.height);
    this.setAnchorPoint(0.5, 0.5);
    const background = createPlate('@main#frame#row_player_png', style);
    this.place(background, { x: style.width / 2, y: this.middle });
    if (!isComplete) this.addPrize();
    const icon = new Sprite(findStageIcon(number));
    icon.setScale(style.icon.scale);
    this.place(icon, { x: style.icon.x, y: this.middle });
    if (isComplete) this.showComplete();
    else if (progress === undefined) this.showTask();
    else this.showProgress(progress);
  }

  private get levels(): number {
    return wardrobeStages[this.stage.number - 1]!.levels;
  }

  private addPrize(): void {
    const prize = wardrobePrizes[this.stage.number];
    if (!prize) return;
    const gift = createGift('wardrobe_window', prize.gift);
    gift.setScale(style.gift.scale);
    this.place(gift, style.gift);
    quarvel.tooltipManager.create(gift, { text: 'messages:WardrobePrizeRewardTitle', rewards: prize.prize });
  }

  private showComplete(): void {
    const { icon, check, text } = style;
    this.place(createCheckMark(), { x: icon.x + check.dx, y: this.middle + check.dy });
    this.write('WardrobeCompleteText', { ...text, y: this.middle });
  }

  private showTask(): void {
    const text = this.write('WardrobeStageTaskText', { ...style.text, y: this.middle }, { amount: this.levels });
    text.opacity = FADED;
  }

  private showProgress(progress: number): void {
    const { bar, buy } = style;
    this.write('WardrobeCurrentText', { ...style.level, width: bar.width });
    this.place(createBar(progress, this.levels), bar);
    this.write('WardrobeBuyText', buy);
    this.place(createBuyButton(this.stage), { x: buy.x, y: buy.buttonY });
  }

  private write(key: string, { width, ...place }: Point & { width: number }, parameters?: { amount: number }): Node {
    const text = generateOnlyText(`messages:${key}`, FONTS.SEASON_TEXT!, parameters);
    text.fitTo(width);
    this.place(text, place);
    return text;
  }

  private place(node: Node, { x, y }: Point): void {
    node.setPosition(x, y);
    this.addChild(node);
  }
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
  bar.put(count);
  return bar;
}

function createBuyButton({ number, canBuy, onBuy }: WardrobeStage): Node {
  const { width, height } = style.buy;
  const { price } = wardrobeStages[number - 1]!;
  const eventName = [`buy_wardrobe_${number}`, `buy_wardrobe_amount_${number}`];
  return new UseGoldButton({ price, eventName, filter: canBuy, onClicked: onBuy }, { width, height });
}
