import type { Cell } from './Cell';

/** A number from 0 to 1 that always belongs to a cell, so that what chance has made of it looks the same tomorrow. */
export function cellDice({ x, y }: Cell, roll: number): number {
  const value = Math.sin(x * 127.1 + y * 311.7 + roll * 74.7) * 43758.5453;
  return value - Math.floor(value);
}
