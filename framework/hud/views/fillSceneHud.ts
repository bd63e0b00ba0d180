import { sceneHud } from '../../ui/scene/SceneHud';
import { MenuBarView } from './MenuBarView';
import { SceneControlButtonsView } from './SceneControlButtonsView';

/** From now on scenes have their controls around them. */
export function fillSceneHud(): void {
  sceneHud.createControlButtons = (offsetY) => new SceneControlButtonsView(offsetY);
  sceneHud.createMenuBar = (options) => new MenuBarView(options);
}
