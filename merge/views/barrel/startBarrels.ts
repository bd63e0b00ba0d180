import { quarvel } from '../../../framework/quarvel';
import { Game } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import { BarrelPlanner } from '../../progression/barrel/BarrelPlanner';
import type { Map2dView } from '../map/Map2dView';
import { BarrelView } from './BarrelView';

const BUNDLE = 'adsbarrel';

/** Lets barrels come while the game runs. Loaded only in builds with adverts, with the bundle that barrels need. */
export function startBarrels(game: Merge, map: Map2dView): void {
  const { bundleLoader, config, windows } = quarvel;
  // Previews of the island have no offers.
  if (config.adminMode || config.editorMode || config.wysiwygMode) return;
  windows.registerLate('BarrelAdsWindow', () => import('./BarrelAdsWindow'));
  const onSuccess = () => {
    if (Game.currentGame !== game) {
      bundleLoader.deleteBundle(BUNDLE);
      return;
    }
    const planner = new BarrelPlanner(game);
    planner.onCreateBarrel = (barrel) => map.animations.addChild(new BarrelView(barrel, map));
    game.on('stop', () => {
      planner.clear();
      bundleLoader.deleteBundle(BUNDLE);
    });
  };
  bundleLoader.loadBundle(BUNDLE, { onSuccess });
}
