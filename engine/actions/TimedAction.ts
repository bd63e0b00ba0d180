import type { Node } from '../nodes/Node';
import { Action } from './Action';
import type { Easing } from './easings';

/**
 * Called with the fraction of the way, at the end with exactly 1. Some easings go beyond 0 and 1. `from` is the state
 * recorded at the start.
 */
export type TimedStep<From = void> = (fraction: number, node: Node, from: From) => void;

/** Changes a node step by step, from its state at the start. */
export class TimedAction<From = void> extends Action {
  easing?: Easing;
  private actor?: Node;
  private from?: From;
  private elapsed = 0;

  constructor(
    readonly duration: number,
    private readonly update: TimedStep<From>,
    private readonly noteStart?: (node: Node) => From,
  ) {
    super();
  }

  start(node: Node): void {
    this.actor = node;
    this.elapsed = 0;
    this.from = this.noteStart?.(node);
  }

  step(seconds: number): number {
    this.elapsed += seconds;
    const isOver = this.elapsed >= this.duration;
    const fraction = isOver ? 1 : this.elapsed / this.duration;
    // Avoids rounding errors of the easing at the end.
    this.update(this.easing && !isOver ? this.easing(fraction) : fraction, this.actor!, this.from!);
    return isOver ? this.elapsed - this.duration : -1;
  }
}
