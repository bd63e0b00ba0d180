/*
 * Shows the time left as text, optionally over a bar, a given node or a picture. The view puts its
 * listener into the countdown's single `onSecond` slot, and each call refreshes the text, its
 * position and the bar. On cleanup it gives the countdown up again. A plain number instead of a
 * countdown gives a display that stays still.
 */
import { Node, type Point, Sprite } from '../../../engine';
import { noop } from '../../core/noop';
import type { FontStyle } from '../../core/styles/FontStyle';
import { styleTable } from '../../core/styles/styles';
import type { CountDown } from '../../core/time/CountDown';
import { intervalToString } from '../../core/time/intervalToString';
import { parseInterval } from '../../core/time/parseInterval';
import { generateOnlyText } from '../text/generateOnlyText';
import { ImageFont } from '../text/ImageFont';
import { type ProgressBarStyle, ScaledProgressBar } from './ScaledProgressBar';

export const countDownViewStyle = styleTable('CountDownView', { timerPosition: { x: 0, y: 0 } });

export interface CountDownStyle {
  font: FontStyle;
  showHours?: boolean;
  /** A bar behind the text that shrinks with the time; `fullValue` is the duration of a full bar in milliseconds. */
  bar?: ProgressBarStyle & { width: number; height: number; fullValue?: number };
  background_content?: Node;
  background_image?: string;
  /** Offset of the text from the view's middle. The second one is for texts in a font. */
  timerPosition?: Point;
  regularFontTimerPosition?: Point;
}

/** The members of a countdown that the view uses. */
export type ShownCountDown = Pick<CountDown, 'getTimeLeft' | 'onSecond' | 'remove'> & { permanent?: boolean };

/** Shows the remaining time of a countdown. */
export class CountDownView extends Node {
  /** With less time left, the bar moves smoothly instead of in steps. */
  static readonly BAR_ANIMATION_LIMIT = parseInterval('5 minutes');

  protected readonly countDown: ShownCountDown;
  /**
   * Kept in a field because `whatToDoOnStop` compares it with the countdown's current callback.
   */
  private readonly listener = this.createListener(() => this.refresh());
  private readonly bar?: ScaledProgressBar;
  /**
   * The time that counts as 100 percent. Without a value in the bar's style it is the time left at
   * construction, so the bar starts full.
   */
  private readonly fullValue: number;
  private readonly hasBackground: boolean;
  /**
   * Carries the text, which may be replaced by a new object, so that the position is set in one
   * place.
   */
  private readonly holder = new Node();
  private text?: ReturnType<typeof generateOnlyText> | ImageFont;
  /** Largest size of the text. */
  private room: [width?: number, height?: number] = [];

  constructor(
    countDown: ShownCountDown | number,
    private readonly style: CountDownStyle,
  ) {
    super();
    this.countDown = typeof countDown === 'number' ? createStaticCountdown(countDown) : countDown;
    this.fullValue = style.bar?.fullValue ?? this.countDown.getTimeLeft();
    // Needs `countDown` and `fullValue`, which are therefore set first: the new bar reads its
    // starting percentage from them.
    this.bar = this.createBar();
    this.holder.cascadeColor = true;
    // A bar wins over `background_content`, which wins over `background_image`.
    const background = this.bar ?? style.background_content ?? createPicture(style.background_image);
    this.hasBackground = !!background;
    if (background) {
      this.setContentSize2(background.width, background.height);
      background.setAnchorPoint(0.5, 0.5);
      this.put(background);
    }
    this.addChild(this.holder);
    // Creates the text, so it must come before `wrapText`, which reads the text's size without a
    // check.
    this.refresh();
    this.wrapText();
    this.setAnchorPoint2();
    // Replaces whatever callback was there: of several views on one countdown, only the latest is
    // told about the seconds.
    this.countDown.onSecond = this.listener;
  }

  override onCleanup(): void {
    super.onCleanup();
    this.whatToDoOnStop();
  }

  refresh(): void {
    this.setString(intervalToString(this.countDown.getTimeLeft(), this.style.showHours));
    this.updatePosition();
    this.updateBar();
  }

  fitTo(width?: number, height?: number): void {
    // Remembered so that a text created later gets the same limits.
    this.room = [width, height];
    this.text?.fitTo(width, height);
    this.wrapText();
  }

  /** Removes the countdown with its view, unless it is permanent. Then another view may already use it. */
  protected whatToDoOnStop(): void {
    const { countDown, listener } = this;
    if (!countDown.permanent) countDown.remove();
    else if (countDown.onSecond === listener) countDown.onSecond = noop;
  }

  private setString(string: string): void {
    const { font } = this.style;
    // An existing text is updated with a way to rebuild it, since the new string may need the
    // other kind of text object.
    if (this.text)
      ImageFont.intertypeSetString({ textObj: this.text, string, font, recreateFunc: () => this.recreateText(string) });
    else this.recreateText(string);
  }

  private recreateText(string: string): void {
    const { font } = this.style;
    this.text?.removeFromParent();
    this.text = ImageFont.IsApplicable(font, string)
      ? new ImageFont(string, font, { fixedNumberWidth: true })
      : generateOnlyText(string, font);
    this.text.fitTo(...this.room);
    this.holder.addChild(this.text);
  }

  /** Without a background, the view has the size of its text. */
  private wrapText(): void {
    if (this.hasBackground) return;
    this.setContentSize2(this.text!.width * this.text!.scaleX, this.text!.height * this.text!.scaleY);
    this.updatePosition();
  }

  private updatePosition(): void {
    // Each offset falls back to the one before it: `regularFontTimerPosition` to `timerPosition`,
    // and that to the style table.
    const { timerPosition = countDownViewStyle.timerPosition, regularFontTimerPosition = timerPosition } = this.style;
    const { x, y } = this.text instanceof ImageFont ? timerPosition : regularFontTimerPosition;
    this.holder.setPositionRound(this.width / 2 + x, this.height / 2 + y);
  }

  private createBar(): ScaledProgressBar | undefined {
    const { bar: style } = this.style;
    if (!style) return undefined;
    const bar = new ScaledProgressBar(style);
    bar.setDimension(style);
    bar.setPercentage(this.getFraction());
    return bar;
  }

  private updateBar(): void {
    const { bar } = this;
    if (!bar) return;
    // The full value decides here, not the time left. For a full value of one minute, going from
    // 30 to 29 seconds moves the bar from 50 to about 48.3 percent, evenly over one second. The
    // change is measured from the percentage reached so far, so an interrupted animation adds no
    // lasting error.
    if (this.fullValue > CountDownView.BAR_ANIMATION_LIMIT) bar.setPercentage(this.getFraction());
    else bar.animatedChange(this.getFraction() - bar.getPercentage(), undefined, { time: 1, easing: false });
  }

  private getFraction(): number {
    // A percentage, not a fraction of one: 15000 of 60000 milliseconds gives 25. A full value of
    // zero gives an empty bar instead of a division by zero.
    return this.fullValue > 0 ? (this.countDown.getTimeLeft() / this.fullValue) * 100 : 0;
  }
}

const createPicture = (image?: string): Node | undefined => (image ? new Sprite(image) : undefined);

/**
 * Stands in for a countdown when a number is given: the time never changes, and nothing calls
 * `onSecond`.
 */
const createStaticCountdown = (milliseconds: number): ShownCountDown => ({
  getTimeLeft: () => milliseconds,
  onSecond: noop,
  remove: noop,
});
