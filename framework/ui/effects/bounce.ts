import { ACTION_TAG_BOUNCE, type Node, scaleTo, sequence } from '../../../engine';

/** A node swells for a moment, anew each time it is asked. Whatever else it does goes on: it may be sliding into sight. */
export function bounce(target: Node): void {
  const { baseScale = 1 } = target;
  target.stopActionByTag(ACTION_TAG_BOUNCE);
  target.runAction(sequence(scaleTo(0.15, 1.1 * baseScale), scaleTo(0.15, baseScale))).tag = ACTION_TAG_BOUNCE;
}
