import { backOut, call, delay, ease, type Node, scaleTo, sequence } from '../../../engine';
import { noop } from '../../core/noop';

export interface PopIn {
  /** Seconds before the node appears. */
  delay?: number;
  /** Seconds in which it grows. */
  duration?: number;
  easing?: (fraction: number) => number;
  onStart?: () => void;
}

/** Lets a node appear by growing to its own scale. */
export function popIn(node: Node, { delay: wait = 0, duration = 0.4, easing = backOut, onStart = noop }: PopIn = {}) {
  node.baseScale ??= node.scaleX;
  node.stopAllActions();
  node.setScale(0);
  node.runAction(sequence(delay(wait), call(onStart), ease(scaleTo(duration, node.baseScale), easing)));
}
