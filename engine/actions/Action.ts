import type { Node } from '../nodes/Node';

/** Something that a node does over time. One action object serves one node at a time and may be used again after it. */
export abstract class Action {
  /** By which `stopActionByTag` and `getActionByTag` find it. */
  tag = -1;
  /** Who is doing it; only the outermost of nested actions knows. */
  node?: Node;
  /** Seconds from start to end; infinite when it never ends by itself. */
  abstract readonly duration: number;

  /** Called before the first step, and again for every repetition. */
  abstract start(node: Node): void;

  /** Goes on by the given seconds. Answers the seconds left over when it has ended, else -1. */
  abstract step(seconds: number): number;
}
