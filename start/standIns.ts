import type { AwaitedBar, AwaitedForces } from '../framework/awaitedServices';
import { noop } from '../framework/core/noop';

const forces: AwaitedForces = { isShown: () => false, isRunningForce: () => false, closeRunningForce: noop };
const sideBar: AwaitedBar = { refreshAllIcons: noop, resetByClassName: noop };

/** Hold the places of services that are still being built, so that the game starts without them. */
export const standIns = {
  forces,
  sideBar,
  toolbar: {},
  keyboardController: {},
};
