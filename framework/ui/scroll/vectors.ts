import type { Point } from '../../../engine';

/** Smaller distances are rounding errors. */
export const NEAR = 0.0001;

export const isZero = ({ x, y }: Point): boolean => Math.abs(x) <= NEAR && Math.abs(y) <= NEAR;

export const sum = (a: Point, b: Point): Point => ({ x: a.x + b.x, y: a.y + b.y });
