/*
 * Steps several actions with the same time and remembers which have ended, so that these aren't
 * stepped again.
 */
import type { Node } from '../nodes/Node';
import { Action } from './Action';

class Spawn extends Action {
  readonly duration: number;
  private readonly ended: boolean[];

  constructor(private readonly actions: readonly Action[]) {
    super();
    // The 0 keeps the duration of an empty list from being negative infinity.
    this.duration = Math.max(0, ...actions.map(({ duration }) => duration));
    this.ended = actions.map(() => false);
  }

  start(node: Node): void {
    this.ended.fill(false);
    for (const action of this.actions) action.start(node);
  }

  step(seconds: number): number {
    let least = seconds;
    for (let i = 0; i < this.actions.length; i++) {
      if (this.ended[i]) continue;
      const left = this.actions[i]!.step(seconds);
      this.ended[i] = left >= 0;
      // A running action's negative result wins; otherwise the longest one's remainder, such as
      // 0.1 out of 0.1 and 0.3.
      least = Math.min(least, left);
    }
    return least;
  }
}

/** Runs actions at the same time. It ends with the longest one. */
export const spawn = (...actions: Action[]): Action => new Spawn(actions);
