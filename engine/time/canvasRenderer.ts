import {
  CanvasNineSliceSpritePipe,
  type CanvasRenderer,
  ExtensionType,
  extensions,
  type NineSliceSprite,
} from 'pixi.js';

// Loaded only without WebGL.
export { CanvasRenderer } from 'pixi.js';

/** The canvas fallback can't draw meshes: those of skeletons stay invisible. */
class UnseenMeshes {
  static readonly extension = { type: ExtensionType.CanvasPipes, name: 'mesh' };
  validateRenderable(): boolean {
    return false;
  }
  addRenderable(): void {}
  updateRenderable(): void {}
  destroy(): void {}
}

type Box = [x: number, y: number, width: number, height: number];

/** The canvas methods that the renderer uses to draw a part of an image. */
interface PartsContext {
  drawImage?: (source: CanvasImageSource, ...fromTo: [...Box, ...Box]) => void;
  getTransform(): DOMMatrix;
}

/**
 * Aligns the parts of nine-slice sprites to whole pixels. The canvas antialiases edges between pixels, which would
 * leave a thin gap between two parts.
 */
class SeamlessNineSlices extends CanvasNineSliceSpritePipe {
  constructor(private readonly renderer: CanvasRenderer) {
    super(renderer);
  }

  override execute(sprite: NineSliceSprite): void {
    const context = this.renderer.canvasContext.activeContext as unknown as PartsContext;
    const draw = context.drawImage!.bind(context);
    // Overrides the context's method for this sprite only.
    context.drawImage = (source, fromX, fromY, fromWidth, fromHeight, ...to) =>
      draw(source, fromX, fromY, fromWidth, fromHeight, ...onWholePixels(to, context.getTransform()));
    super.execute(sprite);
    delete context.drawImage;
  }
}

/** Edges of a rotated sprite can't be aligned. */
function onWholePixels(box: Box, { a, b, c, d, e, f }: DOMMatrix): Box {
  if (b || c) return box;
  const [x, y, width, height] = box;
  const snap = (place: number, scale: number, origin: number) => (Math.round(place * scale + origin) - origin) / scale;
  const [left, top] = [snap(x, a, e), snap(y, d, f)];
  return [left, top, snap(x + width, a, e) - left, snap(y + height, d, f) - top];
}

extensions.remove(CanvasNineSliceSpritePipe);
extensions.add(SeamlessNineSlices, UnseenMeshes);
