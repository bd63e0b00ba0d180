import { ACTION_TAG_BOUNCE, type Node, scaleTo, sequence } from '../../../engine';

/** Enlarges a node briefly. Other actions of the node continue, for example sliding into view. */
export function bounce(target: Node): void {
  const { baseScale = 1 } = target;
  target.stopActionByTag(ACTION_TAG_BOUNCE);
  target.runAction(sequence(scaleTo(0.15, 1.1 * baseScale), scaleTo(0.15, baseScale))).tag = ACTION_TAG_BOUNCE;
}
