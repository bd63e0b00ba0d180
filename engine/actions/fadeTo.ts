import type { Action } from './Action';
import { between, TimedAction } from './TimedAction';

/** Fades to an opacity from 0 to 255. */
export function fadeTo(seconds: number, opacity: number): Action {
  let from = 0;
  return new TimedAction(
    seconds,
    (share, node) => {
      node.opacity = between(from, opacity, share);
    },
    (node) => {
      from = node.opacity;
    },
  );
}

export const fadeIn = (seconds: number): Action => fadeTo(seconds, 255);
export const fadeOut = (seconds: number): Action => fadeTo(seconds, 0);
