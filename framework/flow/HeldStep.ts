import { throwAsync } from '../core/errors/throwAsync';
import { LongTimeout } from '../core/time/LongTimeout';

/** No animation and no download takes this long: the step has forgotten to continue. */
const PATIENCE = 60_000;

/** Watches the running step of a flow, since one that never continues keeps the player from everything. */
export class HeldStep {
  private timeout?: LongTimeout;

  /** `isPlayersTurn` tells whether the flow waits for the player, who may take his time. */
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
