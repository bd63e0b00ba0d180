import type { Point } from '../../../engine';

const longestTrail = 5;

/** The last moves of a finger, which say how fast it was when it let go. */
export class TouchTrail {
  private moves: { offset: Point; seconds: number }[] = [];
  private lastTime = 0;

  /** Times are those of the finger's events, in milliseconds. */
  start(time: number): void {
    this.moves = [];
    this.lastTime = time;
  }

  add(offset: Point, time: number): void {
    while (this.moves.length >= longestTrail) this.moves.shift();
    this.moves.push({ offset, seconds: (time - this.lastTime) / 1000 });
    this.lastTime = time;
  }

  /** Units a second. A finger that took longer for its last moves was resting: it throws nothing. */
  getVelocity({ restingTime = 0.5 } = {}): Point {
    const seconds = this.moves.reduce((total, move) => total + move.seconds, 0);
    if (seconds <= 0 || seconds >= restingTime) return { x: 0, y: 0 };
    const total = (axis: 'x' | 'y') => this.moves.reduce((sum, { offset }) => sum + offset[axis], 0);
    return { x: total('x') / seconds, y: total('y') / seconds };
  }
}
