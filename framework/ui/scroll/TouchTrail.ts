import type { Point } from '../../../engine';

const longestTrail = 5;

/** The last moves of a touch, for its speed at the end. */
export class TouchTrail {
  private moves: { offset: Point; seconds: number }[] = [];
  private lastTime = 0;

  /** Times are those of the touch events, in milliseconds. */
  start(time: number): void {
    this.moves = [];
    this.lastTime = time;
  }

  add(offset: Point, time: number): void {
    while (this.moves.length >= longestTrail) this.moves.shift();
    this.moves.push({ offset, seconds: (time - this.lastTime) / 1000 });
    this.lastTime = time;
  }

  /** Returns the speed in units per second; 0 when the pointer was resting before the end. */
  getVelocity({ restingTime = 0.5 } = {}): Point {
    const seconds = this.moves.reduce((total, move) => total + move.seconds, 0);
    if (seconds <= 0 || seconds >= restingTime) return { x: 0, y: 0 };
    const total = (axis: 'x' | 'y') => this.moves.reduce((sum, { offset }) => sum + offset[axis], 0);
    return { x: total('x') / seconds, y: total('y') / seconds };
  }
}
