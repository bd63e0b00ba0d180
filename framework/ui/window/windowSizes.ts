import { type ByMode, director, forMode, type Size } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { windowStyle } from './windowStyle';

/**
 * Sizes that all windows of a game share, so that text and buttons look the same in each of them. Read them while a
 * window is built, not in its style table: the game's overrides come later.
 */
export const windowSizes = styleTable('WindowSizes', {
  /**
   * The largest window, frame included. Every window is drawn at the scale at which this one fits the screen. With 0,
   * each window shrinks only as far as its own size needs.
   */
  frame: { width: 0, height: 0 } as ByMode<Size>,
  /** Where texts wrap and panels end in a full window. */
  contentWidth: 640 as ByMode<number>,
  /** Height at the top of the screen that frames leave free for the menu bar. */
  menuBar: 0 as ByMode<number>,
  /** Like `menuBar`, for windows with a title: it stays below the clocks under the counters, where there is room. */
  menuBarClocks: 0 as ByMode<number>,
  /** The main buttons of windows. */
  button: { width: 320, height: 115 },
  /** Buttons inside rows and panels. */
  smallButton: { width: 240, height: 90 },
});

/** Returns the part of the screen that a window may cover. */
function getRoom({ paddingX, paddingY } = windowStyle.Background): Size {
  const { width, height } = quarvel.windows.emulatorScene ?? director.size;
  return { width: width - 2 * paddingX, height: height - paddingY - Math.max(paddingY, forMode(windowSizes.menuBar)) };
}

/** Returns the scale that all windows share, or a smaller one with which `frame` fits the screen. At most 1. */
export function calcWindowScale(frame: Size, background = windowStyle.Background): number {
  const room = getRoom(background);
  const largest = forMode(windowSizes.frame);
  const width = Math.max(frame.width, largest.width);
  return Math.min(1, room.width / width, room.height / Math.max(frame.height, largest.height));
}

/**
 * Returns the largest frame height at the shared scale. Lists use it to fill the screen. `belowClocks` leaves room for
 * a title below the clocks of the counters.
 */
export function getFrameHeight({ belowClocks = false } = {}): number {
  const { menuBar, menuBarClocks } = windowSizes;
  const clocks = belowClocks ? Math.max(0, forMode(menuBarClocks) - forMode(menuBar)) : 0;
  return (getRoom().height - clocks) / calcWindowScale({ width: 0, height: 0 });
}
