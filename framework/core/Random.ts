import { quarvel } from '../quarvel';
import { isLocalhost } from './platform/isLocalhost';

export type RandomSeed = number | string;

/**
 * The game's one source of repeatable chance. Whoever needs the same draws again, after a reload or on another
 * device, seeds it right before drawing: that is how a chest keeps its prizes.
 */
export class RandomGenerator {
  readonly m = 2147483648;
  readonly a = 1103515245;
  readonly c = 12345;
  state = 0;

  constructor() {
    this.randomSeed();
  }

  seed(value: RandomSeed): void {
    if (typeof value === 'number') this.state = Math.trunc(Math.abs(value)) % this.m || 0;
    else if (typeof value === 'string') this.state = this.strToInt(value);
    else {
      const message = 'Expecting string as seed';
      if (quarvel.config?.debugMode && isLocalhost()) throw new Error(message);
      console.log(message);
    }
  }

  strToInt(text: string): number {
    let value = 0;
    for (let i = 0; i < text.length; i++) value = (1000 * value + text.charCodeAt(i)) % this.m;
    return value;
  }

  /** Stored prizes depend on how plain doubles round this product and this sum: don't make it exact. */
  nextInt(): number {
    this.state = (this.a * this.state + this.c) % this.m;
    return this.state;
  }

  /** A share from 0 up to, but without, 1. */
  nextDouble(): number {
    return this.nextInt() / this.m;
  }

  /**
   * A whole number from `low` to `high`, both included, or one below `low` when it stands alone.
   * With a seed of its own (false: a fresh one) the draw leaves the common sequence alone.
   */
  random(low: number, high?: number, seed?: RandomSeed | false): number {
    const state = this.state;
    if (seed !== undefined) this.seed(seed === false ? Math.floor(Math.random() * 1_000_000) : seed);
    const first = high === undefined ? 0 : low;
    const last = high === undefined ? low - 1 : high;
    const result = first + Math.floor(this.nextDouble() * (last - first + 1));
    if (seed !== undefined) this.state = state;
    return result;
  }

  choose<T>(list: readonly T[], seed?: RandomSeed | false): T | undefined {
    return list.length ? list[this.random(0, list.length - 1, seed)] : undefined;
  }

  /** A new list in random order. */
  shuffle<T>(list: readonly T[]): T[] {
    const rest = [...list];
    return list.map(() => rest.splice(this.random(rest.length), 1)[0]!);
  }

  /** Any element, without touching the common sequence. */
  mathChoose<T>(list: readonly T[]): T | undefined {
    return list[Math.floor(Math.random() * list.length)];
  }

  /** Starts a sequence that nobody can foresee. A few seeds soon run in circles: those are thrown away. */
  randomSeed(): void {
    const draws = 100;
    let start: number;
    let seen: Set<number>;
    do {
      start = Math.floor(Math.random() * this.m);
      this.state = start;
      seen = new Set(Array.from({ length: draws }, () => this.nextInt()));
    } while (seen.size < draws);
    this.state = start;
  }
}

export const Random = new RandomGenerator();
