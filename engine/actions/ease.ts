import type { Node } from '../nodes/Node';
import { Action } from './Action';
import type { Easing } from './easings';
import { TimedAction } from './TimedAction';

/** Applies an easing to a chain of actions. Its time never runs backwards. */
class EasedChain extends Action {
  readonly duration: number;
  private elapsed = 0;
  private done = 0;

  constructor(
    private readonly action: Action,
    private readonly easing: Easing,
  ) {
    super();
    this.duration = action.duration;
  }

  start(node: Node): void {
    this.elapsed = 0;
    this.done = 0;
    this.action.start(node);
  }

  step(seconds: number): number {
    this.elapsed += seconds;
    const isOver = this.elapsed >= this.duration;
    // Steps slightly too far at the end, so that rounding leaves nothing undone.
    const target = isOver ? this.duration + 1 : this.easing(this.elapsed / this.duration) * this.duration;
    if (target > this.done) {
      const ended = this.action.step(target - this.done) >= 0;
      this.done = target;
      if (ended) this.done = Number.POSITIVE_INFINITY;
    }
    return isOver ? this.elapsed - this.duration : -1;
  }
}

/** Applies an easing to an action. */
export function ease(action: Action, easing: Easing): Action {
  if (!(action instanceof TimedAction)) return new EasedChain(action, easing);
  const inner = action.easing;
  action.easing = inner ? (fraction) => inner(easing(fraction)) : easing;
  return action;
}
