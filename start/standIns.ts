import type { AwaitedForces } from '../framework/awaitedServices';
import { noop } from '../framework/core/noop';

const forces: AwaitedForces = { isShown: () => false, isRunningForce: () => false, closeRunningForce: noop };

/** Hold the places of services that are still being built, so that the game starts without them. */
export const standIns = {
  forces,
  toolbar: {},
  keyboardController: {},
};
