import { type Action, call, delay, jumpBy, Node, Sprite, scaleTo, sequence, spawn } from '../../../../engine';
import { Random } from '../../../core/Random';
import { FONTS } from '../../../core/styles/FONTS';
import type { CountDown } from '../../../core/time/CountDown';
import { quarvel } from '../../../quarvel';
import { convertToGrayScale } from '../../../ui/effects/convertToGrayScale';
import { applyHover } from '../../../ui/pointer/applyHover';
import { onClick } from '../../../ui/pointer/onClick';
import { AttentionMark } from '../../../ui/widgets/AttentionMark';
import { CountDownView } from '../../../ui/widgets/CountDownView';
import type { ToolbarItem } from '../ToolbarItem';
import { toolbarItemStyle } from './toolbarStyles';

/** Seconds between two jumps of a marked button. */
const PAUSES = [8, 9, 10, 11, 12, 13, 14, 15];

/** The remaining time. Hidden at 0. */
class TimerView extends CountDownView {
  override refresh(): void {
    super.refresh();
    this.visible = this.countDown.getTimeLeft() > 0;
  }
}

/** A button of the toolbar. Marked buttons jump now and then. */
export class ToolbarItemView extends Node {
  private readonly icon: Sprite;
  private readonly mark = new AttentionMark('@toolbar#frame#toolbar_attention_icon_png');

  constructor(readonly item: ToolbarItem) {
    super();
    const { kind, countdown } = item;
    this.icon = new Sprite(`@toolbar_items#frame#${kind.icon}`);
    this.setContentSize2(this.icon.width, this.icon.height);
    this.setAnchorPoint2();
    this.put(this.icon);
    this.mark.setPositionRound(toolbarItemStyle.mark);
    this.icon.addChild(this.mark);
    if (countdown) this.addTimer(countdown);
    applyHover(this, { filter: () => item.enabled });
    onClick(this, () => this.onPressed(), { useInteractiveScale: true });
    item.onChangeStateListener = this.createListener(() => this.onChangeState());
    item.showForce = this.createListener((force) =>
      Boolean(quarvel.forces.create(this, force)),
    ) as typeof item.showForce;
    this.onChangeState();
  }

  private addTimer(countdown: CountDown): void {
    const { x, y, scale } = toolbarItemStyle.timer;
    const font = FONTS.TOOLBAR_ITEM_TIMER_TEXT!;
    const background_image = '@toolbar_items#frame#timer_bg_png';
    const timer = new TimerView(countdown, { font, background_image, showHours: true });
    timer.fitTo(0.85 * timer.width);
    timer.setScale(scale);
    this.put(timer, { x, y }, 1);
  }

  private onPressed(): void {
    quarvel.forces.closeRunningForce();
    quarvel.audio.playSound('@main#url#click_effect');
    this.item.onClick();
  }

  private onChangeState(): void {
    const { icon, mark, item } = this;
    if (item.kind.grayscaleDisabled) convertToGrayScale(icon, { restore: item.enabled });
    mark.visible = item.marked;
    icon.stopAllActions();
    icon.setScale(1);
    icon.setPosition(this.width / 2, this.height / 2);
    if (item.marked) this.jumpLater();
  }

  private jumpLater(): void {
    const sound = call(() => {
      if (this.isDisplayed()) quarvel.audio.playSound('@toolbar_items#url#icon_jump_effect');
    });
    const again = call(() => this.jumpLater());
    this.icon.runAction(sequence(delay(Random.mathChoose(PAUSES)!), sound, createJump(), again));
  }
}

const createJump = (): Action =>
  sequence(
    scaleTo(0.5, 1.2, 0.8),
    spawn(scaleTo(0.2, 1), jumpBy(0.4, { x: 0, y: 0, height: 150 })),
    jumpBy(0.2, { x: 0, y: 0, height: 30 }),
  );
