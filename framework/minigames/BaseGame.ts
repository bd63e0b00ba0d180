import { Counter } from '../core/Counter';
import { EventEmitter } from '../core/EventEmitter';
import { quarvel } from '../quarvel';

/**
 * Base of mini-games such as the battle. All steps are timed by its counter, so `stop` cancels them together. Input
 * handlers must check `running` and `paused`. Events: `resumed`, and `finish` with the result.
 */
export class BaseGame extends EventEmitter {
  running = true;
  /** True while the game waits for the player's answer in a window. */
  paused = false;
  readonly counter = new Counter();

  pause(): void {
    this.paused = true;
  }

  resume(): void {
    this.paused = false;
    this.trigger('resumed');
  }

  /** Cancels all planned steps. */
  stop(): void {
    this.counter.turnOff();
  }

  /** Returns the name of the game in the statistics. */
  getName(): string {
    return '';
  }

  finish(result: object = {}): void {
    if (!this.running) return;
    this.running = false;
    this.trigger('finish', result);
    const event = `minigame_finish_${this.getName()}`;
    quarvel.eventLogger.logEvent(event);
    quarvel.playSession.set(event, true);
  }
}
