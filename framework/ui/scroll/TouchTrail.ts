import type { Point } from '../../../engine';

const longestTrail = 5;
/** A finger that took longer for its last moves was resting: it throws nothing. */
const restingTime = 0.5;

/** The last moves of a finger, which say how fast it was when it let go. */
export class TouchTrail {
  private moves: { offset: Point; seconds: number }[] = [];
  private lastTime = 0;

  constructor(private readonly now = () => performance.now()) {}

  start(): void {
    this.moves = [];
    this.lastTime = this.now();
  }

  add(offset: Point): void {
    const now = this.now();
    while (this.moves.length >= longestTrail) this.moves.shift();
    this.moves.push({ offset, seconds: (now - this.lastTime) / 1000 });
    this.lastTime = now;
  }

  /** Units a second; zero after a rest. */
  getVelocity(): Point {
    const seconds = this.moves.reduce((total, move) => total + move.seconds, 0);
    if (seconds <= 0 || seconds >= restingTime) return { x: 0, y: 0 };
    const total = (axis: 'x' | 'y') => this.moves.reduce((sum, { offset }) => sum + offset[axis], 0);
    return { x: total('x') / seconds, y: total('y') / seconds };
  }
}
