import type { Point } from '../geometry';
import type { Action } from './Action';
import { TimedAction, type TimedStep } from './TimedAction';

/** Moves a node from its position at the start. */
export const travel = (seconds: number, move: TimedStep<Point>): Action =>
  new TimedAction(seconds, move, (node) => node.getPosition());
