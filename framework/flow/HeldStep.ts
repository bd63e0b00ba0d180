import { throwAsync } from '../core/errors/throwAsync';
import { LongTimeout } from '../core/time/LongTimeout';

/** Time after which a step counts as stuck, in milliseconds. No animation or download takes longer. */
const PATIENCE = 60_000;

/** Reports a flow's step that doesn't call `next`, because it would block the player for ever. */
export class HeldStep {
  private timeout?: LongTimeout;

  /** `isPlayersTurn` returns true while the flow waits for the player, which has no time limit. */
  constructor(private readonly isPlayersTurn: () => boolean) {}

  begin(focus: string, index: number, length: number): void {
    this.end();
    const check = () => {
      if (this.isPlayersTurn()) this.timeout = new LongTimeout(check, PATIENCE, { pauseOnGameHide: true });
      else throwAsync(`Focus "${focus}" is held for a minute by its step ${index + 1} of ${length}`);
    };
    this.timeout = new LongTimeout(check, PATIENCE, { pauseOnGameHide: true });
  }

  end(): void {
    this.timeout?.remove();
    this.timeout = undefined;
  }
}
