/*
 * Chains actions so that each one starts only when the previous one has ended, and therefore sees
 * the node as that one left it.
 */
import type { Node } from '../nodes/Node';
import { Action } from './Action';

class Sequence extends Action {
  readonly duration: number;
  private actor?: Node;
  private current = 0;

  constructor(private readonly actions: readonly Action[]) {
    super();
    this.duration = actions.reduce((sum, { duration }) => sum + duration, 0);
  }

  start(node: Node): void {
    this.actor = node;
    this.current = 0;
    this.actions[0]?.start(node);
  }

  step(seconds: number): number {
    let left = seconds;
    while (this.current < this.actions.length) {
      left = this.actions[this.current]!.step(left);
      // A negative result means still running. Otherwise it is unused time: a 0.3 s action stepped
      // by 0.5 passes 0.2 on to the next.
      if (left < 0) return -1;
      this.current++;
      this.actions[this.current]?.start(this.actor!);
    }
    return left;
  }
}

/** Runs actions one after the other, without losing time between them. */
export const sequence = (...actions: Action[]): Action => new Sequence(actions);
