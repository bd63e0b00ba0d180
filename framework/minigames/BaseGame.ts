import { Counter } from '../core/Counter';
import { EventEmitter, type EventMap } from '../core/EventEmitter';
import { quarvel } from '../quarvel';

export interface BaseGameEvents {
  resumed: [];
  finish: [result: object];
}

/**
 * Base of mini-games such as the battle. All steps are timed by its counter, so `stop` cancels them together. Input
 * handlers must check `running` and `paused`. A game with further events passes a type that extends `BaseGameEvents`.
 */
export class BaseGame<Events extends BaseGameEvents & EventMap<Events> = BaseGameEvents> extends EventEmitter<Events> {
  running = true;
  /** True while the game waits for the player's answer in a window. */
  paused = false;
  readonly counter = new Counter();

  pause(): void {
    this.paused = true;
  }

  resume(): void {
    this.paused = false;
    // The cast leaves only the events of this class: the compiler can't check generic arguments.
    (this as BaseGame).trigger('resumed');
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
    (this as BaseGame).trigger('finish', result);
    const event = `minigame_finish_${this.getName()}`;
    quarvel.eventLogger.logEvent(event);
    quarvel.playSession.set(event, true);
  }
}
