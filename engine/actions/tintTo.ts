/*
 * Blends a packed RGB colour towards another, one channel at a time.
 */
import { between } from '../math';
import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/** Changes the colour that the node's texture is multiplied with. */
export function tintTo(seconds: number, color: number): Action {
  const channel = (from: number, shift: number, fraction: number) => {
    const value = Math.round(between((from >> shift) & 255, (color >> shift) & 255, fraction));
    // An easing such as backOut exceeds 1. From 200 to 255, a fraction of 1.1 gives about 260,
    // which would spill into the next channel.
    return Math.min(255, Math.max(0, value)) << shift;
  };
  return new TimedAction<number>(
    seconds,
    (fraction, node, from) => {
      node.color = channel(from, 16, fraction) | channel(from, 8, fraction) | channel(from, 0, fraction);
    },
    (node) => node.color,
  );
}
