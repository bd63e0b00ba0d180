import { noop } from './noop';

type Timer = ReturnType<typeof setTimeout>;

interface Stage {
  priority: number;
  handler: () => void;
}

/**
 * Counts what is still under way in a game: flights, merges, windows. Whenever nothing is, the game's follow-up
 * work runs stage by stage, until one of the stages gets the game busy again.
 */
export class Counter {
  onStageActivatedListener: () => void = noop;
  /** Called once when the game is idle next, before the stages. */
  onceZero?: () => void;
  /** Called once after the stages have run. */
  afterRunStages?: () => void;

  value = 0;
  readonly stages: Stage[] = [];
  private off = false;

  /** Stages run by rising priority; the same handler counts once. */
  registerStage(priority: number, handler: () => void): void {
    if (this.stages.some((stage) => stage.handler === handler)) return;
    if (this.stages.some((stage) => stage.priority === priority))
      console.warn(`Multiple stages with same priority: ${priority}`);
    this.stages.push({ priority, handler });
    this.stages.sort((a, b) => a.priority - b.priority);
  }

  runStages(): void {
    if (this.value > 0) return;
    for (const { handler } of this.stages) {
      if (this.off) return;
      handler();
      if (this.value > 0) {
        this.onStageActivatedListener();
        return;
      }
    }
  }

  /** Runs the stages now, or after some milliseconds in which the game isn't held. */
  trigger(delay = 0): void {
    if (delay) this.setTimeoutUnblocked(() => this.trigger(), delay);
    else this.runStages();
  }

  inc(): void {
    this.value += 1;
  }

  dec(): void {
    this.value -= 1;
    if (this.value > 0 || this.off) return;
    const { onceZero } = this;
    this.onceZero = undefined;
    onceZero?.();
    this.runStages();
    const { afterRunStages } = this;
    this.afterRunStages = undefined;
    afterRunStages?.();
  }

  isActive(): boolean {
    return this.value > 0;
  }

  /** A stopped game does no follow-up work any more. */
  turnOff(): void {
    this.off = true;
  }

  /** Keeps the game busy until the callback has run, also when it fails. */
  setTimeout(callback: () => void, milliseconds: number): Timer {
    this.inc();
    return setTimeout(() => {
      if (this.off) return;
      try {
        callback();
      } finally {
        this.dec();
      }
    }, milliseconds);
  }

  setTimeoutUnblocked(callback: () => void, milliseconds: number): Timer {
    return setTimeout(() => {
      if (!this.off) callback();
    }, milliseconds);
  }
}
