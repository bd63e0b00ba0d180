import type { Point } from '../geometry';

/** A finger or the pressed mouse, from its first contact until it is lifted. Places are in units of the design. */
export class Touch {
  previousLocation: Point;
  isStopped = false;

  constructor(
    readonly id: number,
    readonly startLocation: Point,
    /** 0 the main button or a finger, 2 the secondary one. */
    readonly button = 0,
    /** When the finger was last heard of, in milliseconds: also in a slow frame it tells how fast the finger is. */
    public time = performance.now(),
    public location: Point = startLocation,
  ) {
    this.previousLocation = location;
  }

  move(location: Point, time = performance.now()): void {
    this.previousLocation = this.location;
    this.location = location;
    this.time = time;
  }

  /** No later listener hears of this event. */
  stop(): void {
    this.isStopped = true;
  }
}
