import { type Action, call, type Node, scaleTo, sequence } from '../../../engine';
import { noop } from '../../core/noop';

interface Swelling {
  /** Largest scale, relative to the node's own. */
  factor: number;
  /** Duration of each direction. */
  seconds?: number;
  /** Called at the largest scale, for example to change a number. */
  atLargest?: () => void;
}

/**
 * Returns the action that enlarges a node for a moment. It ends at the node's own scale, also when it interrupts an
 * earlier one. Use `bounce` to run it beside other actions of the node.
 */
export function swell(node: Node, { factor, seconds = 0.2, atLargest = noop }: Swelling): Action {
  node.baseScale ??= node.scaleX;
  const { baseScale } = node;
  return sequence(scaleTo(seconds, factor * baseScale), call(atLargest), scaleTo(seconds, baseScale));
}
