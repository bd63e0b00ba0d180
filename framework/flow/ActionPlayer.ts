import type { Step } from './Metha';

/** Steps that are missing are passed over. */
type Steps = Step | undefined | readonly Steps[];

/** Runs steps one after the other without asking for the player's attention. */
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

  /** From the first step to `last`. */
  play(last?: Step): void {
    this.add(last);
    this.playFrom(0);
  }

  /** The running step ends, and no other begins. */
  stop(): void {
    this.stopped = true;
  }

  private playFrom(index: number): void {
    if (!this.stopped) this.actions[index]?.(() => this.playFrom(index + 1));
  }
}
