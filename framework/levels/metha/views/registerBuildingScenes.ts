import { Metha } from '../../../flow/Metha';
import { quarvel } from '../../../quarvel';
import type { LateScene } from '../../../ui/scene/SceneProxy';
import { MainScene } from '../../views/MainScene';
import { listMapBundles } from '../listMapBundles';

const mainMap: LateScene = {
  name: 'MethaScene',
  BUNDLES: () => [...MainScene.CONTROLS, ...listMapBundles()],
  load: async () => (await import('./MethaScene')).MethaScene,
};

const plainMain: LateScene = {
  name: 'MethaSimpleMainScene',
  BUNDLES: [...MainScene.CONTROLS, 'metha_simple_main'],
  load: async () => (await import('./MethaSimpleMainScene')).MethaSimpleMainScene,
};

const map: LateScene = {
  name: 'NoMainMethaScene',
  BUNDLES: () => ['main', ...listMapBundles()],
  load: async () => (await import('./NoMainMethaScene')).NoMainMethaScene,
};

/** Selects the main scene of a game with a farm or a home, and registers the map that a plain main scene opens. */
export function registerBuildingScenes(): void {
  const { metha, scenes } = quarvel;
  if ([Metha.FARM, Metha.HOMEFIX].includes(metha.getType()))
    metha.mainScene = metha.withSimpleMain() ? plainMain : mainMap;
  scenes.register(map.name, map);
}
