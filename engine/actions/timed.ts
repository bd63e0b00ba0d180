import type { Action } from './Action';
import { TimedAction, type TimedStep } from './TimedAction';

/** Calls a function every frame with the fraction of the time, at the end with 1. */
export const timed = (seconds: number, update: TimedStep): Action => new TimedAction(seconds, update);
