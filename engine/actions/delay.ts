import type { Action } from './Action';
import { TimedAction } from './TimedAction';

/** Waits. */
export const delay = (seconds: number): Action => new TimedAction(seconds, () => {});
