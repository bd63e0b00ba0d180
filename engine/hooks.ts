import type { Node } from './nodes/Node';

/** Functions that the engine needs from the program around it. The program replaces the defaults at start. */
export const engineHooks = {
  /** Returns the screen mode, the index into triples of style values: 0 portrait, 1 square, 2 landscape. */
  screenMode: (): 0 | 1 | 2 => 2,
  /** Returns the frame name of a link such as "@bundle#frame#id", or undefined when the link is broken. */
  resolveFrame: (link: string): string | undefined => link.split('#').pop(),
  /** Called when a node that needs these bundles enters the scene. `releaseNodeBundles` gets the same list later. */
  loadNodeBundles: (_names: string[]): void => {},
  releaseNodeBundles: (_names: string[]): void => {},
  /** Reports an error that doesn't stop the game. */
  report: (error: Error): void => reportError(error),
  /** True when the node shows its children only inside its own rectangle, like a scroll view. */
  isCropContainer: (_node: Node): boolean => false,
  /** True for the shadow that dims the scene below the windows. */
  isShadowLayer: (_node: Node): boolean => false,
  /** Returns the node in which scene coordinates are measured: the scene or a node inside it. */
  sceneContent: (scene: Node): Node => scene,
};
