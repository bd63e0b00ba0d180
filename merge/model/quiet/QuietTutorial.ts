import { EventEmitter } from '../../../framework/core/EventEmitter';
import { noop } from '../../../framework/core/noop';
import type { Unit } from '../Unit';

/** Teaches nothing. */
export class QuietTutorial extends EventEmitter {
  processFresh = noop;
  finishAll = noop;
  clear = noop;

  showTutorial(_tutorial: unknown, done: () => void): void {
    done();
  }

  triggerTutorial(_tutorial: unknown): void {}
  triggerBuildTutorial(_event: { unit: Unit }): void {}

  isActive(): boolean {
    return false;
  }

  isInfoAvailable(): boolean {
    return true;
  }

  getCurrentStepType(): string | undefined {
    return undefined;
  }

  /** Whether the running step asks for exactly these units. */
  checkTargets(_affected: readonly Unit[]): boolean {
    return false;
  }
}
