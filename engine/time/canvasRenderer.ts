import { ExtensionType, extensions } from 'pixi.js';

// Loaded only where there is no graphics processor.
export { CanvasRenderer } from 'pixi.js';

/** The page can't bend pictures by itself: bent parts of skeletons stay unseen, everything else is drawn. */
class UnseenMeshes {
  static readonly extension = { type: ExtensionType.CanvasPipes, name: 'mesh' };
  validateRenderable(): boolean {
    return false;
  }
  addRenderable(): void {}
  updateRenderable(): void {}
  destroy(): void {}
}

extensions.add(UnseenMeshes);
