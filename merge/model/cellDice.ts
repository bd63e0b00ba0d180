import type { Cell } from './Cell';

/**
 * Returns a fixed pseudo-random number from 0 to 1 for a cell and `roll`, so that decorations look the same after a
 * reload.
 */
export function cellDice({ x, y }: Cell, roll: number): number {
  const value = Math.sin(x * 127.1 + y * 311.7 + roll * 74.7) * 43758.5453;
  return value - Math.floor(value);
}
