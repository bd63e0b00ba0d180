import { Node, Sprite } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { animateDelta } from '../../../framework/ui/effects/animateDelta';
import { bounce } from '../../../framework/ui/effects/bounce';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { wrapWithPadding } from '../../../framework/ui/layout/wrapWithPadding';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import type { PrizeKind } from '../../minigames/mine/MineField';
import type { MinePrize, MineSweeper } from '../../minigames/mine/MineSweeper';
import { mineFieldStyle } from './mineStyles';

export const findIcons: Record<PrizeKind, string> = {
  gold: '@menubar#frame#coin_png',
  energy: '@menubar#frame#life_png',
  coins: '@menubar#frame#merge_coin_png',
};

/** Finds within this time are shown as one change, in milliseconds. */
const GATHERING = 150;

/** The totals of what was found in this game. */
export class MineTotals extends Layout {
  private readonly labels = new Map<PrizeKind, ReturnType<typeof generateOnlyText>>();
  private readonly icons = new Map<PrizeKind, Node>();
  /** Changes not shown yet. */
  private readonly pending = new Map<PrizeKind, { amount: number; timeout: ReturnType<typeof setTimeout> }>();

  constructor(private readonly game: MineSweeper) {
    const { margin, captionMargin, iconMargin, iconScale, labelWidth } = mineFieldStyle.totals;
    const labels = new Map<PrizeKind, ReturnType<typeof generateOnlyText>>();
    const icons = new Map<PrizeKind, Node>();
    const entries = (['gold', 'energy', 'coins'] as const).map((kind) => {
      const icon = new Sprite(findIcons[kind]);
      icon.setScale(iconScale);
      icon.baseScale = iconScale;
      const label = generateOnlyText('0', FONTS.MINE_TOTAL_TEXT!);
      labels.set(kind, label);
      icons.set(kind, icon);
      // Right-aligned, so that a longer number doesn't move its icon.
      const room = new Node();
      room.setContentSize(labelWidth, label.height);
      room.setAnchorPoint(0.5, 0.5);
      room.addChild(label);
      label.setAnchorPoint(1, 0.5);
      label.setPosition(labelWidth, label.height / 2);
      return new Layout([room, icon], { margin: iconMargin });
    });
    const caption = generateOnlyText('messages:minesweeper.prize', FONTS.MINE_TOTAL_TEXT!);
    // Most of the first number's room is empty: without it, the row looks centered.
    const row = wrapWithPadding(new Layout(entries, { margin }), { left: -labelWidth / 2 });
    super([caption, row], { direction: TOP_TO_BOTTOM, margin: captionMargin });
    this.labels = labels;
    this.icons = icons;
    this.registerCleanupCallback(() => {
      for (const { timeout } of this.pending.values()) clearTimeout(timeout);
    });
  }

  /** Returns the icon that finds of a kind fly to. */
  getTarget(kind: PrizeKind): Node {
    return this.icons.get(kind)!;
  }

  change({ type, amount }: MinePrize): void {
    const before = this.pending.get(type);
    clearTimeout(before?.timeout);
    const timeout = setTimeout(() => this.show(type), GATHERING);
    this.pending.set(type, { amount: amount + (before?.amount ?? 0), timeout });
  }

  private show(type: PrizeKind): void {
    const label = this.labels.get(type)!;
    const { amount } = this.pending.get(type)!;
    this.pending.delete(type);
    label.setText(`${this.game.reward[type] ?? 0}`);
    bounce(label, { scale: 1.4 });
    // It fades out below the caption.
    const { y, rise } = mineFieldStyle.totals.delta;
    animateDelta(amount, { parent: label, x: { align: 'center' }, y: { align: 'top', dy: y }, dy: rise });
  }
}
