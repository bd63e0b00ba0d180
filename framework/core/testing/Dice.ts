import { RandomGenerator } from '../Random';

/**
 * Random numbers for long test runs. The game's own generator, which must stay as it is for players' prizes, repeats
 * after ten thousand draws.
 */
export class Dice extends RandomGenerator {
  constructor(seed: number) {
    super();
    this.seed(seed);
  }

  override nextInt(): number {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let value = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state);
    value = (value + Math.imul(value ^ (value >>> 7), 61 | value)) ^ value;
    return ((value ^ (value >>> 14)) >>> 0) % this.m;
  }
}
