import { between } from '../math';
import type { Action } from './Action';
import { travel } from './travel';

/** Moves in a straight line to a place in the parent's space. */
export const moveTo = (seconds: number, x: number, y: number): Action =>
  travel(seconds, (fraction, node, from) =>
    node.setPosition(between(from.x, x, fraction), between(from.y, y, fraction)),
  );
