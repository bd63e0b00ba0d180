import type { Node } from './nodes/Node';

/** What the engine asks of the program that uses it. The program fills these in at its start; the defaults do without. */
export const engineHooks = {
  /** Which element of a triple of style values holds: 0 upright, 1 square, 2 lying screen. */
  screenMode: (): 0 | 1 | 2 => 2,
  /** The name of the frame behind a link such as "@bundle#frame#id"; undefined when it leads nowhere. */
  resolveFrame: (link: string): string | undefined => link.split('#').pop(),
  /** A node has entered the scene and needs these bundles, until `releaseNodeBundles` is called with the same list. */
  loadNodeBundles: (_names: string[]): void => {},
  releaseNodeBundles: (_names: string[]): void => {},
  /** Something went wrong, and the game goes on. */
  report: (error: Error): void => reportError(error),
  /** Does this node show only what lies inside its own rectangle (a scroll view)? */
  isCropContainer: (_node: Node): boolean => false,
  /** Is this the shadow that dims the scene below the windows? */
  isShadowLayer: (_node: Node): boolean => false,
  /** Where coordinates in the scene are measured: the running scene or a node inside it. */
  sceneContent: (scene: Node): Node => scene,
};
