/*
 * Turns a function into an action without a duration. Starting only stores the node; the function
 * runs at the step.
 */
import type { Node } from '../nodes/Node';
import { Action } from './Action';

class Instant extends Action {
  readonly duration = 0;
  private actor?: Node;

  constructor(private readonly run: (node: Node) => void) {
    super();
  }

  start(node: Node): void {
    this.actor = node;
  }

  step(seconds: number): number {
    this.run(this.actor!);
    // Hands back all the time, because none was used.
    return seconds;
  }
}

/** Creates an action without a duration. */
export const instant = (run: (node: Node) => void): Action => new Instant(run);
