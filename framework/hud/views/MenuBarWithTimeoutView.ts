import { delay, fadeIn, fadeOut, forMode, type Node, removeSelf, Sprite, sequence } from '../../../engine';
import { COLORS } from '../../core/styles/COLORS';
import type { Color } from '../../core/styles/Color';
import { FONTS } from '../../core/styles/FONTS';
import { swell } from '../../ui/effects/swell';
import { createScale9Sprite } from '../../ui/sprites/createScale9Sprite';
import { Scale9Rect } from '../../ui/sprites/getScale9Insets';
import { generateTTFText } from '../../ui/text/generateTTFText';
import { CountDownView } from '../../ui/widgets/CountDownView';
import type { MenuBarItem } from '../MenuBarItem';
import { MenuBarItemView, type TextPart } from './MenuBarItemView';
import { menuBarItemStyle } from './menuBarStyles';

interface ItemWithTotal extends MenuBarItem {
  getTotal(): number;
  /** True when the maximum is higher than normal. */
  highlightTotal?(): boolean;
  isUnlimited?(): boolean;
  /** Text of a sticker on the counter, if any. */
  getSticker?(): string | undefined;
}

/** Fraction of the maximum below which the amount counts as low. */
const LOW = 0.1;

/** A counter with amount and maximum. Below it, a clock shows the time until the next unit. */
export class MenuBarWithTimeoutView extends MenuBarItemView {
  declare readonly item: ItemWithTotal;
  private clock?: Node;
  private time?: CountDownView;
  private sticker?: Node;

  constructor(item: ItemWithTotal) {
    super(item);
    this.setWidth(Math.max(this.width, this.minWidth));
    item.onChangeTimer = this.createListener(() => this.updateClock());
    this.updateClock({ instant: true });
    this.updateSticker();
  }

  /** Both numbers fit, also when presents raise the amount above the maximum. */
  override get minWidth(): number {
    const { left, right } = menuBarItemStyle.textPadding;
    return Math.max(super.minWidth, this.icon.width + left + right + this.createText(2 * this.item.getTotal()).width);
  }

  override setWidth(width: number): void {
    super.setWidth(width);
    if (this.clock) this.placeClock(this.clock);
  }

  protected override listTextParts(value: number): TextPart[] {
    const { item } = this;
    const total = item.getTotal();
    return [
      { text: String(value), color: chooseColor(value, total) },
      { text: `/${total}`, color: item.highlightTotal?.() ? COLORS.YELLOW_TEXT_COLOR : undefined },
    ].map(({ text, color }) => ({ text, color: menuBarItemStyle.noColoredText ? undefined : color }));
  }

  protected override onChangeText(delta: number): void {
    super.onChangeText(delta);
    this.updateSticker();
    if (delta && this.sticker)
      this.sticker.runAction(swell(this.sticker, { factor: menuBarItemStyle.pulse.scale.text }));
  }

  protected override createText(value: number, totalScale?: number): Node {
    return this.item.isUnlimited?.() ? new Sprite('@menubar#frame#unlim_png') : super.createText(value, totalScale);
  }

  /** Hides the clock meanwhile, because the change is shown at its place. */
  protected override writeChange(delta: number): void {
    super.writeChange(delta);
    this.clock?.stopAllActions();
    this.clock?.runAction(sequence(fadeOut(0.1), delay(1.6), fadeIn(0.3)));
  }

  private updateSticker(): void {
    const text = this.item.getSticker?.();
    if (!text === !this.sticker) return;
    this.sticker?.runAction(sequence(fadeOut(0.6), removeSelf()));
    this.sticker = text ? this.createSticker(text) : undefined;
    this.placeSticker();
  }

  private placeSticker(): void {
    const { y, belowClock } = menuBarItemStyle.sticker;
    if (this.sticker) this.sticker.y = forMode(this.clock ? belowClock : y);
  }

  private createSticker(text: string): Node {
    const { x, width, rotation, scale } = menuBarItemStyle.sticker;
    const strip = new Sprite('@menubar#frame#premium_sticker');
    const label = generateTTFText(text, FONTS.MENUBAR_TIMER_TEXT!);
    label.fitTo(width);
    strip.put(label);
    strip.rotation = rotation;
    strip.setScale(forMode(scale));
    strip.x = this.background.x + x;
    strip.opacity = 0;
    strip.runAction(fadeIn(0.6));
    this.addChild(strip, 1);
    return strip;
  }

  private updateClock({ instant = false } = {}): void {
    const { timer } = this.item;
    this.time?.removeFromParent();
    this.time = undefined;
    if (!timer) {
      this.clock?.runAction(sequence(fadeOut(0.3), removeSelf()));
      this.clock = undefined;
      this.placeSticker();
      return;
    }
    this.clock ??= this.createClock(instant);
    this.placeSticker();
    const { x, y, width } = menuBarItemStyle.timer.text;
    this.time = new CountDownView(timer, { font: FONTS.MENUBAR_TIMER_TEXT!, showHours: this.item.timerShowHours });
    this.time.fitTo(width + this.hoursWidth);
    this.clock.put(this.time, { x, y });
  }

  private get hoursWidth(): number {
    return this.item.timerShowHours ? menuBarItemStyle.timer.hours : 0;
  }

  /** Below the plate in drawing order. */
  private createClock(instant: boolean): Node {
    const { width, height, icon } = menuBarItemStyle.timer;
    const clock = createScale9Sprite('@menubar#frame#bar_timer_png', Scale9Rect.TwoPixelXY);
    clock.setContentSize(width + this.hoursWidth, height);
    this.placeClock(clock);
    this.addChild(clock, -1);
    const sign = new Sprite('@menubar#frame#small_timer_icon_png');
    clock.addChild(sign);
    sign.setPositionRound(icon);
    if (instant) return clock;
    clock.opacity = 0;
    clock.runAction(fadeIn(0.3));
    return clock;
  }

  /** Not wider than the plate above it. */
  private placeClock(clock: Node): void {
    const { scales, y } = menuBarItemStyle.timer;
    clock.setScale(Math.min(forMode(scales), this.background.width / clock.width));
    clock.setPosition(this.background.x, forMode(y));
  }
}

function chooseColor(value: number, total: number): Color | undefined {
  if (value >= total) return COLORS.LIFE_GREEN;
  return value < LOW * total ? COLORS.COLOR_RED : undefined;
}
