import type { AwaitedBar, AwaitedForces, AwaitedMenuBar } from '../framework/awaitedServices';
import { noop } from '../framework/core/noop';
import { FixedWidthScene } from '../framework/ui/scene/FixedWidthScene';

const forces: AwaitedForces = { isShown: () => false, isRunningForce: () => false, closeRunningForce: noop };
const sideBar: AwaitedBar = { refreshAllIcons: noop, resetByClassName: noop };
const menuBar: AwaitedMenuBar = { stopItems: noop };

class FirstScene extends FixedWidthScene {
  static override readonly BUNDLES = ['game', 'dialogues_minimal', 'exclamations', 'episode_0', 'particle', 'tiles'];

  constructor() {
    super('game');
  }
}

/** Hold the places of services that are still being built, so that the game starts without them. */
export const standIns = {
  FirstScene,
  forces,
  sideBar,
  menuBar,
  toolbar: {},
  keyboardController: {},
};
