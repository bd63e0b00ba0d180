import { Counter } from '../core/Counter';
import { EventEmitter } from '../core/EventEmitter';
import { quarvel } from '../quarvel';

/**
 * A short game apart from the main one, such as a battle. Its steps are timed by its own counter, so that stopping ends
 * them all. Whatever takes the player's input asks first whether the game runs and isn't paused.
 * Events: `resumed`, and `finish` with the result.
 */
export class BaseGame extends EventEmitter {
  running = true;
  /** The game waits for an answer of the player. */
  paused = false;
  readonly counter = new Counter();

  pause(): void {
    this.paused = true;
  }

  resume(): void {
    this.paused = false;
    this.trigger('resumed');
  }

  /** Nothing that is still to come happens any more. */
  stop(): void {
    this.counter.turnOff();
  }

  /** The name of the game in our statistics. */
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
