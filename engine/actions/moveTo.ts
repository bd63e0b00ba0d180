import { between } from '../math';
import type { Action } from './Action';
import { travel } from './travel';

/** Moves in a straight line to a place in the parent's space. */
export const moveTo = (seconds: number, x: number, y: number): Action =>
  travel(seconds, (share, node, from) => node.setPosition(between(from.x, x, share), between(from.y, y, share)));
