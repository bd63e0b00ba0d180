import { ACTION_TAG_BOUNCE, call, type Node, scaleTo, sequence } from '../../../engine';
import type { PointerTarget } from '../pointer/PointerTarget';

/** Own scales of the nodes that are bouncing. */
const ownScales = new WeakMap<Node, number>();

/**
 * Enlarges a node briefly, relative to its own scale; `seconds` is the time for each direction. Other actions of the
 * node continue, for example sliding into view.
 */
export function bounce(target: Node, { scale = 1.1, seconds = 0.15 } = {}): void {
  const { baseScale, restScale, scaleX }: PointerTarget = target;
  const own = baseScale ?? ownScales.get(target) ?? restScale?.x ?? scaleX;
  const end = call(() => void ownScales.delete(target));
  ownScales.set(target, own);
  target.stopActionByTag(ACTION_TAG_BOUNCE);
  target.runAction(sequence(scaleTo(seconds, scale * own), scaleTo(seconds, own), end)).tag = ACTION_TAG_BOUNCE;
}
