/*
 * Creates the rows of the info panel that only inform: title, progress, generator text, timers and
 * remains. Each function takes its part of an `InfoRecord` or a time in milliseconds and returns a
 * finished node, sized by `infoViewStyle`. Both bars go through `createBar` and both timers
 * through `createTimer`.
 */
import { type Node, Sprite } from '../../../engine';
import { splitHalfByWord } from '../../../framework/core/splitHalfByWord';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { CountDown } from '../../../framework/core/time/CountDown';
import { Layout } from '../../../framework/ui/layout/Layout';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { getLocalizedText } from '../../../framework/ui/text/getLocalizedText';
import { CountDownView } from '../../../framework/ui/widgets/CountDownView';
import { ScaledProgressBar } from '../../../framework/ui/widgets/ScaledProgressBar';
import { getGame } from '../../model/Game';
import type { InfoRecord } from '../../model/InfoRecord';
import { getUnitImage } from './getUnitImage';
import { infoViewStyle } from './infoViewStyle';

/**
 * The type of a record field once it is known to be present; callers must check for undefined
 * first.
 */
type Part<K extends keyof InfoRecord> = NonNullable<InfoRecord[K]>;

/**
 * Creates the unit's name, with its image when `title.icon` is set. A long name wraps to two lines; a long word widens
 * the panel.
 */
export function createTitle(title: Part<'title'>): Node {
  const { width, minScale, icon } = infoViewStyle.title;
  const isText = typeof title === 'string';
  const name = isText ? title : getGame().unitsLibrary.getUnitName(title);
  // A plain string has no unit behind it, so it never gets an image.
  const image = !isText && 'icon' in title && title.icon ? getUnitImage(title) : undefined;
  image?.setScale(icon.scale);
  // The image takes its scaled width from the title's room: an image 100 wide leaves 185 - 60 =
  // 125 for the name.
  const room = width - (image ? image.width * icon.scale : 0);
  let label = generateTTFText(name, FONTS.INFO_TEXT!);
  if (label.width > room) label = generateTTFText(splitHalfByWord(name).join('\n'), FONTS.INFO_TEXT!);
  label.setHorizontalAlignment('center');
  // Sets the limit to how far the text may shrink. A label 200 wide is fitted to 185, since 0.8 *
  // 200 = 160 is less. One 300 wide is fitted to 240 only, and so sticks out beyond the usual
  // width.
  label.fitTo(Math.max(room, minScale * label.width));
  return image ? new Layout([image, label], { margin: icon.margin }) : label;
}

/** Creates a bar with the remaining steps. */
export function createProgressBar({ value, total }: Part<'progress'>): Node {
  // `value` counts finished steps, so the bar empties as work goes on: 2 of 5 done shows `3/5` and
  // a fill of 60 percent.
  const left = total - value;
  const bar = createBar('progress_bar_blue', infoViewStyle.progress, left / total);
  const text = generateTTFText(`${left}/${total}`, FONTS.INFO_BAR_TEXT!);
  text.setPosition(bar.width / 2, bar.height / 2);
  bar.addChild(text);
  return bar;
}

/**
 * The whole `generator` record serves as the parameters of the localized text, so its field names
 * must match the placeholders there.
 */
export function createGenerator(generator: Part<'generator'>): Node {
  const label = generateTTFText(getLocalizedText('messages:InfoView.generator', generator), FONTS.INFO_TEXT!);
  label.fitTo(infoViewStyle.generator.width);
  return label;
}

/** Shows how long a job will take. */
export const createDuration = (milliseconds: number): Node => createTimer(milliseconds);

/** Shows a running countdown. */
export const createCountDown = (milliseconds: number, onFinish: () => void): Node =>
  createTimer(new CountDown(milliseconds, { onFinish }));

/**
 * Here `value` is the filled part itself and is not subtracted from `total`, unlike in
 * `createProgressBar`: 2 of 5 fills 40 percent.
 */
export const createRemainsBar = ({ value, total }: Part<'remains'>): Node =>
  createBar('progress_bar_red', infoViewStyle.remains, value / total);

/**
 * A number shows a fixed time, a `CountDown` a running one; the layout is the same for both.
 */
function createTimer(countDown: CountDown | number): Node {
  const time = new CountDownView(countDown, { font: FONTS.INFO_TIMER_TEXT! });
  return new Layout([new Sprite('@infoview#frame#timer'), time], { margin: infoViewStyle.timer.margin });
}

/**
 * `fraction` runs from 0 to 1 and is turned into a percentage here. `total` must not be zero in
 * the callers, or the division gives no usable number.
 */
function createBar(fill: string, size: { width: number; height: number }, fraction: number): ScaledProgressBar {
  const bar = new ScaledProgressBar({
    progress: `@discreteprogress#frame#${fill}`,
    background: '@discreteprogress#frame#dp_background',
    foreground: '@discreteprogress#frame#dp_stroke',
  });
  bar.setDimension(size);
  bar.setAnchorPoint(0.5, 0.5);
  bar.setPercentage(100 * fraction);
  return bar;
}
