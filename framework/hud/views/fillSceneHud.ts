import { sceneHud } from '../../ui/scene/SceneHud';
import { MenuBarView } from './MenuBarView';

/** From now on scenes have their controls around them. */
export function fillSceneHud(): void {
  sceneHud.createMenuBar = (options) => new MenuBarView(options);
}
