import type { Node } from '../nodes/Node';
import { Action } from './Action';

class Repeat extends Action {
  readonly duration: number;
  private actor?: Node;
  private done = 0;

  constructor(
    private readonly action: Action,
    private readonly times: number,
  ) {
    super();
    this.duration = times === 0 ? 0 : action.duration * times;
  }

  start(node: Node): void {
    this.actor = node;
    this.done = 0;
    this.action.start(node);
  }

  step(seconds: number): number {
    let left = seconds;
    while (this.done < this.times) {
      const before = left;
      left = this.action.step(left);
      if (left < 0) return -1;
      this.done++;
      if (this.done < this.times) this.action.start(this.actor!);
      // An endless repetition without a duration has to wait for the next frame.
      if (this.times === Number.POSITIVE_INFINITY && left === before) return -1;
    }
    return left;
  }
}

/** Repeats an action. */
export const repeat = (action: Action, times: number): Action => new Repeat(action, times);

/** Repeats an action until it is stopped. */
export const repeatForever = (action: Action): Action => new Repeat(action, Number.POSITIVE_INFINITY);
