/*
 * Draws a fighter's hit points as a bar with a number on top. It keeps no copy of them: `refresh`
 * reads the soldier again, so call it after each change.
 */
import { fadeIn, fadeOut, forMode, Node, removeSelf, sequence } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { generateImageText } from '../../../framework/ui/text/generateImageText';
import type { ImageFont } from '../../../framework/ui/text/ImageFont';
import { ScaledProgressBar } from '../../../framework/ui/widgets/ScaledProgressBar';
import type { BattleSoldier } from '../../minigames/battle/BattleSoldier';
import { soldierStyle } from './battleStyle';

/** The health bar of a fighter. */
export class HealthBar extends Node {
  private readonly bar = new ScaledProgressBar({
    progress: '@discreteprogress#frame#progress_bar_blue',
    background: '@discreteprogress#frame#dp_background_small',
    foreground: '@discreteprogress#frame#progress_white_stroke',
  });
  private readonly amount: ImageFont;

  constructor(private readonly soldier: BattleSoldier) {
    super();
    this.setAnchorPoint2();
    this.bar.setPercentage((100 * soldier.hp) / soldier.maxHp);
    this.addChild(this.bar);
    this.amount = generateImageText(soldier.hp, FONTS.BATTLE_HP_TEXT!);
    this.addChild(this.amount);
    this.fitScreen();
    this.opacity = 0;
    this.runAction(fadeIn(1));
  }

  /** Chooses the size for the screen's shape: narrow screens show the fighters smaller. */
  fitScreen(): void {
    const { widths, height, scales } = soldierStyle.hp;
    const width = forMode(widths);
    this.setContentSize2(width, height);
    this.setScale(forMode(scales));
    // Takes its dimensions from this node, so the content size must be set before.
    this.bar.setDimension(this);
    this.amount.setPosition(width / 2, height / 2);
  }

  refresh(): void {
    const { hp, maxHp } = this.soldier;
    // The bar expects a difference, not a target: 30 of 80 points round to 38 percent, so a bar at
    // 50 gets -12.
    this.bar.animatedChange(Math.round((hp / maxHp) * 100) - this.bar.getPercentage());
    this.amount.setString(hp);
  }

  leave(seconds: number): void {
    // Ends a fade-in that may still be running, as it would work against the fade-out.
    this.stopAllActions();
    this.runAction(sequence(fadeOut(seconds), removeSelf()));
  }
}
