import type { Action } from './Action';
import { between, TimedAction } from './TimedAction';

/** Changes the colour with which the node's picture is multiplied. */
export function tintTo(seconds: number, color: number): Action {
  let from = 0;
  const channel = (shift: number, share: number) => {
    const value = Math.round(between((from >> shift) & 255, (color >> shift) & 255, share));
    return Math.min(255, Math.max(0, value)) << shift;
  };
  return new TimedAction(
    seconds,
    (share, node) => {
      node.color = channel(16, share) | channel(8, share) | channel(0, share);
    },
    (node) => {
      from = node.color;
    },
  );
}
