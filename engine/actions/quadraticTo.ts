/*
 * Moves a node along a curve with one control point, starting at its own position.
 */
import type { Point } from '../geometry';
import type { Action } from './Action';
import { travel } from './travel';

/**
 * The weights add up to 1. At t = 0.5 they are 0.25, 0.5 and 0.25.
 */
const quadratic = (a: number, b: number, c: number, t: number) => {
  const u = 1 - t;
  return u * u * a + 2 * u * t * b + t * t * c;
};

/** Moves along a quadratic Bezier curve. */
export const quadraticTo = (seconds: number, { control, end }: { control: Point; end: Point }): Action =>
  travel(seconds, (fraction, node, from) => {
    node.setPosition(quadratic(from.x, control.x, end.x, fraction), quadratic(from.y, control.y, end.y, fraction));
  });
