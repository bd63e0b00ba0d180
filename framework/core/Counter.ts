import { quarvel } from '../quarvel';
import { noop } from './noop';

type Timer = ReturnType<typeof setTimeout>;

interface Stage {
  priority: number;
  handler: () => void;
}

/**
 * Counts what a game is still busy with: animations, merges, windows. Each time the count reaches zero, the stages run
 * by priority until one of them makes the game busy again.
 */
export class Counter {
  onStageActivatedListener: () => void = noop;
  /** Called once, the next time the count reaches zero, before the stages run. */
  onceZero?: () => void;
  /** Called once, after the next run of the stages. */
  afterRunStages?: () => void;

  value = 0;
  readonly stages: Stage[] = [];
  private off = false;

  /** Adds a stage; lower priorities run first. A handler that is already registered is ignored. */
  registerStage(priority: number, handler: () => void): void {
    if (this.stages.some((stage) => stage.handler === handler)) return;
    if (this.stages.some((stage) => stage.priority === priority) && quarvel.config.debugMode)
      alert(`Multiple stages with same priority: ${priority}`);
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

  /** Runs the stages now, or after `delay` milliseconds during which the counter stays inactive. */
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

  /** Stops the stages and all pending timeouts for good. */
  turnOff(): void {
    this.off = true;
  }

  /** Like the global `setTimeout`, but the game counts as busy until the callback has run or thrown. */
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
