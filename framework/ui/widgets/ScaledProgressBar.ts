/*
 * Draws a bar from a background, a fill and a foreground, with an optional text on it. Changes of
 * the percentage, direct or animated, go through `apply`, which limits them to 0 to 100 and then
 * resizes the fill. Changes of size, layout or smallest fill lead to the same resizing step. A
 * single action holds the running animation, so a new change replaces the old one.
 */
import {
  type Action,
  call,
  cubicOut,
  type Easing,
  ease,
  NineSlice,
  Node,
  type Size,
  sequence,
  timed,
} from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import type { FontStyle } from '../../core/styles/FontStyle';
import { quarvel } from '../../quarvel';
import { type Padding, sidesOf } from '../layout/wrapWithPadding';
import { createScale9Sprite } from '../sprites/createScale9Sprite';
import { Scale9Rect } from '../sprites/getScale9Insets';
import { generateImageText } from '../text/generateImageText';
import type { ImageFont } from '../text/ImageFont';

export interface ProgressBarStyle {
  progress: string;
  background?: string;
  foreground?: string;
  padding?: Padding;
  /**
   * 0 fills to the right, 1 upwards; anything but 1 counts as horizontal.
   */
  layout?: 0 | 1;
  /** Smallest size of the fill, unless it is empty. */
  minProgressWidth?: number;
  minProgressHeight?: number;
  /** Fill images by the percentage from which they are used; true for the default red, orange and blue. */
  progressFrames?: true | Record<number, string>;
  cascadeColor?: boolean;
  barText?: { text?: string; font?: FontStyle; dx?: number; dy?: number };
}

const usualFrames = {
  0: '@discreteprogress#frame#progress_bar_red',
  30: '@discreteprogress#frame#progress_bar_orange',
  70: '@discreteprogress#frame#progress_bar_blue',
};

const clamp = (percentage: number) => Math.min(100, Math.max(0, percentage));

/** A progress bar that fills to the right or upwards, with images for any size. */
export class ScaledProgressBar extends Node {
  static readonly HORIZONTAL = 0;
  static readonly VERTICAL = 1;

  private readonly style: ProgressBarStyle;
  private readonly background?: NineSlice;
  private readonly progress: NineSlice;
  private readonly foreground?: NineSlice;
  private readonly barText?: ImageFont;
  private progressFrames?: Record<number, string>;
  private currentFrame?: string;
  private percentage = 0;
  private change?: Action;

  constructor(style: ProgressBarStyle | string) {
    super();
    // The style is copied because the setters write into it, and one style object may serve
    // several bars. A string is short for a style with only a fill image.
    this.style = typeof style === 'string' ? { progress: style } : { ...style };
    const { progress, background, foreground, cascadeColor = false, progressFrames, barText } = this.style;
    this.cascadeColor = cascadeColor;
    this.progressFrames = progressFrames === true ? getDefaultProgressFrames() : progressFrames;
    // Parts are added from back to front, so the fill lies between background and foreground, and
    // the text comes last.
    if (background) this.background = this.addPart(createBody(background));
    this.progress = this.addPart(createFill(progress, this.isVertical));
    if (foreground) this.foreground = this.addPart(createBody(foreground));
    if (barText) {
      this.barText = generateImageText(barText.text ?? '', barText.font ?? FONTS.SMALL_WHITE_TEXT!);
      this.addChild(this.barText);
    }
    // Until a caller sets another size, the bar has that of its background image, or of its fill
    // image without one.
    this.setDimension(this.background ?? this.progress);
  }

  /**
   * The background and foreground take the full size, while the fill is also reduced by the
   * padding. The text is centred again with its own offset.
   */
  setDimension(size: Size): void {
    this.setContentSize2(size.width, size.height);
    for (const part of [this.background, this.foreground]) part?.setContentSize(this.width, this.height);
    const { dx = 0, dy = 0 } = this.style.barText ?? {};
    this.barText?.setPositionRound(this.width / 2 + dx, this.height / 2 + dy);
    this.updateFill();
  }

  setLayout(layout: 0 | 1): void {
    this.style.layout = layout;
    this.updateFill();
  }
  setMinProgressWidth(width: number): void {
    this.style.minProgressWidth = width;
    this.updateFill();
  }
  setMinProgressHeight(height: number): void {
    this.style.minProgressHeight = height;
    this.updateFill();
  }
  setProgressFrames(frames: ProgressBarStyle['progressFrames']): void {
    this.progressFrames = frames === true ? getDefaultProgressFrames() : frames;
    this.updateFill();
  }

  getPercentage(): number {
    return this.percentage;
  }
  /**
   * Stops a running animation first, since its next step would overwrite the new value.
   */
  setPercentage(percentage: number): void {
    this.stopAnimatedChangeData();
    this.apply(percentage);
  }

  /** Animates a change of the percentage. A running animation ends at once. */
  animatedChange(
    delta: number,
    callback?: () => void,
    { time = 0.8, easing = cubicOut }: { time?: number; easing?: Easing | false } = {},
  ): void {
    // Nothing happens for a change of zero: a running animation goes on, and the callback isn't
    // called.
    if (delta === 0) return;
    this.stopAnimatedChangeData();
    // Read after the stop, so the new animation starts from where the old one got to. The sum may
    // pass the limits: from 90 with a change of 30, the bar is full after a third of the movement.
    const start = this.percentage;
    const move = timed(time, (fraction) => this.apply(start + delta * fraction));
    // The callback is part of the sequence, so it runs after the last step and is dropped when the
    // sequence is stopped.
    this.change = sequence(
      easing ? ease(move, easing) : move,
      call(() => callback?.()),
    );
    this.runAction(this.change);
  }

  /** Ends a running animation without its callback. */
  stopAnimatedChangeData(): void {
    if (this.change) this.stopAction(this.change);
    this.change = undefined;
  }

  updateBarText(text: string): void {
    this.barText?.setString(text);
  }

  private get isVertical(): boolean {
    return this.style.layout === ScaledProgressBar.VERTICAL;
  }

  private apply(percentage: number): void {
    // Compares the limited value, so going from 100 to 120 does no work.
    if (clamp(percentage) === this.percentage) return;
    this.percentage = clamp(percentage);
    this.updateFill();
  }

  private updateFill(): void {
    const { minProgressWidth = 0, minProgressHeight = 0, padding = {} } = this.style;
    const { left, right, top, bottom } = sidesOf(padding);
    // The fill's room is what the padding leaves. Its anchor is the lower left corner, so it grows
    // from there in either layout.
    const width = this.width - left - right;
    const height = this.height - top - bottom;
    const { isVertical } = this;
    this.updateFrame();
    this.progress.setPosition(Math.floor(left), Math.floor(bottom));
    this.progress.visible = this.percentage > 0;
    this.progress.setContentSize(
      isVertical ? width : this.measure(width, minProgressWidth),
      isVertical ? this.measure(height, minProgressHeight) : height,
    );
  }

  private measure(length: number, least: number): number {
    // With a length of 200 and a least size of 20, 5 percent gives 20 instead of 10, and 50
    // percent gives 100. The least size can't push the fill beyond its room, and an empty bar
    // ignores it.
    return this.percentage === 0 ? 0 : Math.min(length, Math.max(least, (length * this.percentage) / 100));
  }

  private updateFrame(): void {
    const thresholds = Object.keys(this.progressFrames ?? {}).map(Number);
    // The highest threshold reached wins: with 0, 30 and 70, a percentage of 45 selects 30. If
    // none is reached, `Math.max` of nothing is -Infinity, no frame is found, and the present
    // image stays.
    const threshold = Math.max(...thresholds.filter((limit) => limit <= this.percentage));
    const frame = this.progressFrames?.[threshold];
    if (!frame || frame === this.currentFrame) return;
    this.currentFrame = frame;
    this.progress.setSpriteFrame(frame);
  }

  private addPart(part: NineSlice): NineSlice {
    part.setAnchorPoint(0, 0);
    this.addChild(part);
    return part;
  }
}

/**
 * The default colours exist only for games of the type 'merge'. Elsewhere `true` has no effect,
 * and the fill keeps its own image.
 */
const getDefaultProgressFrames = () => (quarvel.config.type === 'merge' ? usualFrames : undefined);

/** Only a strip in the middle is stretched, so that the ends stay round. */
const createBody = (image: string): NineSlice => createScale9Sprite(image, Scale9Rect.TwoPixelXY);

/** The fill is stretched only along the bar, because its gloss scales with the width. */
function createFill(image: string, isVertical: boolean): NineSlice {
  // This first sprite only serves to read the image's size. For a horizontal fill 40 wide, the
  // insets are 19 on the left and right, which leaves a strip of 2 to stretch; the zero insets at
  // top and bottom let the whole height stretch.
  const { width, height } = new NineSlice(image);
  const x = isVertical ? 0 : width / 2 - 1;
  const y = isVertical ? height / 2 - 1 : 0;
  return new NineSlice(image, { left: x, right: x, top: y, bottom: y });
}
