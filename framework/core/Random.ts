import { quarvel } from '../quarvel';
import { isLocalhost } from './platform/isLocalhost';

export type RandomSeed = number | string;

/**
 * The game's source of repeatable random numbers. Seed it right before drawing to get the same results after a reload
 * or on another device; chests keep their prizes that way.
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

  /** Stored prizes depend on how doubles round this product and sum: never make the calculation exact. */
  nextInt(): number {
    this.state = (this.a * this.state + this.c) % this.m;
    return this.state;
  }

  /** Returns a fraction: at least 0, less than 1. */
  nextDouble(): number {
    return this.nextInt() / this.m;
  }

  /**
   * Returns a whole number from `low` to `high`, both included; with `low` alone, from 0 to `low - 1`. With a `seed`
   * (false: a random one) the draw doesn't change the shared sequence.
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

  /** Returns a copy of the list in random order. */
  shuffle<T>(list: readonly T[]): T[] {
    const rest = [...list];
    return list.map(() => rest.splice(this.random(rest.length), 1)[0]!);
  }

  /** Returns a random element without changing the shared sequence. */
  mathChoose<T>(list: readonly T[]): T | undefined {
    return list[Math.floor(Math.random() * list.length)];
  }

  /** Starts an unpredictable sequence. Some seeds repeat after a few draws: those are rejected. */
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
