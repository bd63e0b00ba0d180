/*
 * Adapts the engine's shared caches to `BundleFiles`, so that bundle code handles textures, frames
 * and sounds by path alone.
 */
import { director, NineSlice, resources, Sprite, sounds, spriteFrames, textures } from '../../engine';
import type { BundleFiles } from './BundleFiles';

/** The engine's resources in the form that the bundle loader needs. */
export const engineFiles: BundleFiles = {
  load: (items, options) => resources.load(items, options),
  get: (path) => resources.get(path),
  addFrames: (sheet, image) => spriteFrames.add(sheet, textures.get(image)),
  // The kind of file isn't passed in, so the path is cleared from frames, sounds and resources
  // alike.
  release(path) {
    spriteFrames.removeByTexture(path);
    sounds.remove(path);
    resources.release(path);
  },
  refreshLinkedPictures() {
    director.scene?.performRecursive((node) => {
      if (node instanceof Sprite || node instanceof NineSlice) node.refreshVirtualSpriteFrame();
    });
  },
};
