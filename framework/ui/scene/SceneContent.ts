import { director, engineHooks, Node, type Point } from '../../../engine';

/** Contains the layout of a scene. It has a fixed height and is centred on the screen. */
export class SceneContent extends Node {
  /** Below 1 when the screen is narrower than the content. */
  resizeScale = 1;
  sceneName = '';
  /** Position at rest while a film effect moves the content. */
  basePosition?: Point;
}

/** Returns the content of the running scene, or the scene itself when it has none. */
export function runningContent(): Node | undefined {
  return director.scene && engineHooks.sceneContent(director.scene);
}
