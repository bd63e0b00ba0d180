import type { Step } from './Metha';

/** Undefined steps are skipped. */
type Steps = Step | undefined | readonly Steps[];

/** Runs steps one after the other without taking the focus. */
export class ActionPlayer {
  private readonly actions: Step[] = [];
  private stopped = false;

  constructor(actions: Steps) {
    this.add(actions);
  }

  static delay(milliseconds: number): Step {
    return (next) => void setTimeout(next, milliseconds);
  }

  add(actions: Steps): void {
    if (typeof actions === 'function') this.actions.push(actions);
    else for (const action of actions ?? []) this.add(action);
  }

  /** Runs all steps, then `last`. */
  play(last?: Step): void {
    this.add(last);
    this.playFrom(0);
  }

  /** Finishes the running step and starts no other. */
  stop(): void {
    this.stopped = true;
  }

  private playFrom(index: number): void {
    if (!this.stopped) this.actions[index]?.(() => this.playFrom(index + 1));
  }
}
