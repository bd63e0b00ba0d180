import {
  CanvasNineSliceSpritePipe,
  type CanvasRenderer,
  ExtensionType,
  extensions,
  type NineSliceSprite,
} from 'pixi.js';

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

type Box = [x: number, y: number, width: number, height: number];

/** What the renderer asks of the page to draw a part of a picture. */
interface PartsContext {
  drawImage?: (source: CanvasImageSource, ...fromTo: [...Box, ...Box]) => void;
  getTransform(): DOMMatrix;
}

/**
 * The nine parts of a picture that grows meet on whole pixels. The page softens every edge between two pixels, and a
 * fine line would shine through wherever two soft edges meet.
 */
class SeamlessNineSlices extends CanvasNineSliceSpritePipe {
  constructor(private readonly renderer: CanvasRenderer) {
    super(renderer);
  }

  override execute(picture: NineSliceSprite): void {
    const context = this.renderer.canvasContext.activeContext as unknown as PartsContext;
    const draw = context.drawImage!.bind(context);
    // For this picture the context has a way of its own, over the one that it shares with all others.
    context.drawImage = (source, fromX, fromY, fromWidth, fromHeight, ...to) =>
      draw(source, fromX, fromY, fromWidth, fromHeight, ...onWholePixels(to, context.getTransform()));
    super.execute(picture);
    delete context.drawImage;
  }
}

/** A picture that is turned has no edge along the pixels. */
function onWholePixels(box: Box, { a, b, c, d, e, f }: DOMMatrix): Box {
  if (b || c) return box;
  const [x, y, width, height] = box;
  const snap = (place: number, scale: number, origin: number) => (Math.round(place * scale + origin) - origin) / scale;
  const [left, top] = [snap(x, a, e), snap(y, d, f)];
  return [left, top, snap(x + width, a, e) - left, snap(y + height, d, f) - top];
}

extensions.remove(CanvasNineSliceSpritePipe);
extensions.add(UnseenMeshes, SeamlessNineSlices);
