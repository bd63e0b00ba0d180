import { call, delay, type Node, repeatForever, sequence } from '../../../../engine';
import { gameHas } from '../../../core/config/features';
import { FingerView } from '../../../flow/forces/FingerView';
import { quarvel } from '../../../quarvel';
import type { FixedWidthScene } from '../../../ui/scene/FixedWidthScene';
import { PlayButtonView } from '../../map/views/PlayButtonView';
import { WorldMap } from '../../map/views/WorldMap';
import type { BuildingGame, MapController } from '../BuildingGame';

/** Place of the animation of a new task. */
const NEW_TASK = { x: { align: 'right', dx: -50 }, y: { align: 'top', dy: -50 } } as const;
/** Pause before and after the ambient sound. */
const SILENCE_SECONDS = 5;

/** Adds the map of buildings and the play button to a scene. Returns the game's controller of the map. */
export function addBuildingMap(owner: FixedWidthScene): MapController {
  const { scene } = owner;
  const game = quarvel.metha.getMainObject() as BuildingGame;
  const map = new WorldMap((building) => game.createBuildingView(building));
  map.setPositionRound(scene.width / 2, scene.height / 2);
  scene.addChild(map, -1);
  const options = { content: scene, isSmall: gameHas('smallPlayButton'), hard: !gameHas('plainPlayButton') };
  const playButton = new PlayButtonView(options);
  scene.addChild(playButton);
  quarvel.eventBus.on('changeSceneSize', () => map.fitToWindow(), map);
  const play = call(() => quarvel.audio.playSound('@city#url#city_loop_effect'));
  owner.runAction(repeatForever(sequence(delay(SILENCE_SECONDS), play, delay(SILENCE_SECONDS))));
  const controller = game.createMapController(map);
  owner.registerCleanupCallback(() => controller.clear());
  map.animateNewTask = scene.createListener((task: unknown) => {
    const view = controller.createNewTask?.(task);
    if (!view) return;
    view.setPositionRound(NEW_TASK);
    scene.addChild(view, 1);
  });
  if (controller.tasksIcon) addTasks(scene, controller.tasksIcon, playButton);
  return controller;
}

/** Adds a home's icon of tasks, and a hand that points at it while a task can be done, or else at the play button. */
function addTasks(scene: Node, icon: Node, playButton: Node): void {
  const game = quarvel.metha.getMainObject() as BuildingGame;
  scene.addChild(icon);
  const finger = new FingerView(1, { control: 'homefix_finger' });
  scene.addChild(finger, 1);
  finger.standardLoop();
  const point = icon.createListener(() => {
    const { x, y } = game.needsAttention?.() ? icon : playButton;
    finger.setPosition(x, y);
  });
  quarvel.metha.registerControl('finger_position_update', point);
  point();
}
