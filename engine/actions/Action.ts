import type { Node } from '../nodes/Node';

/** A change of a node over time. One action object serves one node at a time and can be reused afterwards. */
export abstract class Action {
  /** Tag for `stopActionByTag` and `getActionByTag`. */
  tag = -1;
  /** The acting node. Only set on the outermost of nested actions. */
  node?: Node;
  /** Seconds from start to end. Infinite when the action never ends by itself. */
  abstract readonly duration: number;

  /** Called before the first step, and again for every repetition. */
  abstract start(node: Node): void;

  /** Advances by the given seconds. Returns the seconds left over when the action has ended, else -1. */
  abstract step(seconds: number): number;
}
