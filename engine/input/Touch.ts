import type { Point } from '../geometry';
import type { Node } from '../nodes/Node';

/** A finger or a pressed mouse button, from `pointerdown` to its end. Locations are in design units. */
export class Touch {
  /** In the clock of `time`. */
  readonly startTime: number;
  previousLocation: Point;
  isStopped = false;
  /** Small target that the finger has just missed. The touch is meant for it. */
  missedTarget?: Node;

  constructor(
    readonly id: number,
    readonly startLocation: Point,
    /** 0 for the main button or a finger, 2 for the secondary button. */
    readonly button = 0,
    /** Time of the last event in milliseconds. Use it for speeds: several events can arrive in one slow frame. */
    public time = performance.now(),
    public location: Point = startLocation,
  ) {
    this.startTime = time;
    this.previousLocation = location;
  }

  move(location: Point, time = performance.now()): void {
    this.previousLocation = this.location;
    this.location = location;
    this.time = time;
  }

  /** Stops the event: later listeners don't receive it. */
  stop(): void {
    this.isStopped = true;
  }
}
