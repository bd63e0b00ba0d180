import { engineHooks } from '../../engine';
import { quarvel } from '../quarvel';
import { processVirtualImage } from '../resources/virtualLinks';
import { FixedWidthScene } from './scene/FixedWidthScene';
import { ScrollView } from './scroll/ScrollView';
import { ShadowLayer } from './window/ShadowView';

/** Implements the engine's hooks for bundles, scenes and scroll views. Call it once, before anything is drawn. */
export function connectToolkit(): void {
  engineHooks.resolveFrame = (link) => processVirtualImage(link) as string | undefined;
  engineHooks.loadNodeBundles = (names) => quarvel.bundleLoader.loadBundles(names);
  engineHooks.releaseNodeBundles = (names) => quarvel.bundleLoader.deleteBundles(names);
  engineHooks.screenMode = () => quarvel.wideMode?.mode ?? 2;
  engineHooks.isCropContainer = (node) => node instanceof ScrollView;
  engineHooks.isShadowLayer = (node) => node instanceof ShadowLayer;
  engineHooks.sceneContent = (scene) => (scene instanceof FixedWidthScene ? scene.scene : scene);
}
