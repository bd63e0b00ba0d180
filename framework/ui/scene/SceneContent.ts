import { director, engineHooks, Node, type Point } from '../../../engine';

/** The part of a scene in which everything is laid out: of fixed height, in the middle of the screen. */
export class SceneContent extends Node {
  /** Below 1 where the screen has become narrower than the content. */
  resizeScale = 1;
  sceneName = '';
  /** Where the content stands at rest while a film effect has moved it. */
  basePosition?: Point;
}

/** The content of the running scene, or the scene itself when it has none. */
export function runningContent(): Node | undefined {
  return director.scene && engineHooks.sceneContent(director.scene);
}
