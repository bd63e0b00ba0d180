import { sceneHud } from '../../ui/scene/SceneHud';
import { MenuBarView } from './MenuBarView';
import { SceneControlButtonsView } from './SceneControlButtonsView';

/** Gives scenes their controls. Called once at start. */
export function fillSceneHud(): void {
  sceneHud.createControlButtons = (options) => new SceneControlButtonsView(options);
  sceneHud.createMenuBar = (options) => new MenuBarView(options);
}
