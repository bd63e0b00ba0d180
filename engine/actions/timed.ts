import type { Node } from '../nodes/Node';
import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/** Calls a function every frame with the share of the time that has passed, the last time with 1. */
export const timed = (seconds: number, update: (share: number, node: Node) => void): Action =>
  new TimedAction(seconds, { update });
