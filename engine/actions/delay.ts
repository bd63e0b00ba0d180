import type { Action } from './Action';
import { TimedAction } from './TimedAction';

const nothing = { update: () => {} };

/** Waits. */
export const delay = (seconds: number): Action => new TimedAction(seconds, nothing);
