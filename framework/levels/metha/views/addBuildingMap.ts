import { call, delay, repeatForever, sequence } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import type { FixedWidthScene } from '../../../ui/scene/FixedWidthScene';
import { PlayButtonView } from '../../map/views/PlayButtonView';
import { WorldMap } from '../../map/views/WorldMap';
import type { BuildingGame, MapController } from '../BuildingGame';

/** Pause before and after the ambient sound. */
const SILENCE_SECONDS = 5;

/** Adds the map of buildings and the play button to a scene. Returns the game's controller of the map. */
export function addBuildingMap(owner: FixedWidthScene): MapController {
  const { scene } = owner;
  const game = quarvel.metha.getMainObject() as BuildingGame;
  const map = new WorldMap((building) => game.createBuildingView(building));
  map.setPositionRound(scene.width / 2, scene.height / 2);
  scene.addChild(map, -1);
  scene.addChild(new PlayButtonView({ content: scene }));
  quarvel.eventBus.on('changeSceneSize', () => map.fitToWindow(), map);
  const play = call(() => quarvel.audio.playSound('@main#url#city_loop_effect'));
  owner.runAction(repeatForever(sequence(delay(SILENCE_SECONDS), play, delay(SILENCE_SECONDS))));
  const controller = game.createMapController(map);
  owner.registerCleanupCallback(() => controller.clear());
  return controller;
}
