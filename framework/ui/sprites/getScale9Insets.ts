import type { Insets, Size } from '../../../engine';

/** The stretched part of an image on each axis: its middle third, or a strip of two units. */
export const Scale9Rect = { Default: 0, TwoPixelX: 1, TwoPixelY: 2, TwoPixelXY: 3 } as const;
export type Scale9Kind = 0 | 1 | 2 | 3;

/** Returns the stretched strip of one axis. */
function strip(length: number, isThin: boolean): { start: number; length: number } {
  if (isThin) return { start: Math.round(length / 2 - 1), length: 2 };
  return { start: Math.round(length / 3), length: Math.round(length / 3) };
}

/** Returns the sizes of the unstretched corners. */
export function getScale9Insets({ width, height }: Size, kind: Scale9Kind = Scale9Rect.Default): Insets {
  const x = strip(width, (kind & Scale9Rect.TwoPixelX) !== 0);
  const y = strip(height, (kind & Scale9Rect.TwoPixelY) !== 0);
  return { left: x.start, right: width - x.start - x.length, bottom: y.start, top: height - y.start - y.length };
}
