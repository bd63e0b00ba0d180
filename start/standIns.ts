import { director, Scene } from '../engine';
import type {
  AwaitedBar,
  AwaitedForces,
  AwaitedMenuBar,
  AwaitedPlacements,
  AwaitedPlot,
  AwaitedScenes,
} from '../framework/awaitedServices';
import { noop } from '../framework/core/noop';
import { quarvel } from '../framework/quarvel';

const scenes: AwaitedScenes = {
  replaceScene(scene, callback = noop) {
    director.runScene(scene as Scene);
    callback();
  },
  isLoaderScene: () => !quarvel.allInitialized,
  isSceneShown: () => quarvel.allInitialized,
};
const plot: AwaitedPlot = {
  getFirstScene: () => ({ scene: quarvel.metha.getMainScene(), options: [] }),
  onStartup: (next) => quarvel.metha.gotoMainScene(next),
};
const forces: AwaitedForces = { isShown: () => false, isRunningForce: () => false, closeRunningForce: noop };
const placements: AwaitedPlacements = { run: noop };
const sideBar: AwaitedBar = { refreshAllIcons: noop, resetByClassName: noop };
const menuBar: AwaitedMenuBar = { stopItems: noop };

class FirstScene extends Scene {
  static readonly BUNDLES = ['game', 'dialogues_minimal', 'exclamations', 'episode_0', 'particle', 'tiles'];
}

/** Hold the places of services that are still being built, so that the game starts without them. */
export const standIns = {
  FirstScene,
  scenes,
  plot,
  forces,
  placements,
  sideBar,
  menuBar,
  toolbar: {},
  keyboardController: {},
};
