import type { Size } from '../geometry';
import type { Node } from '../nodes/Node';

/** What the director shows, for those who can't know the director. */
export const stage = {
  /** The running scene. */
  scene: undefined as Node | undefined,
  /** What dims the scene below the windows. */
  shadows: [] as Node[],
  /** The room of the canvas on the page, in CSS pixels. */
  canvas: { width: 0, height: 0 } as Size,
  /** How many pixels of the screen one unit of the design takes. */
  pixelsPerUnit: 1,
  /** Without a graphics processor the page draws by itself, and knows no shader effects. */
  hasShaders: true,
  /** Set when something has changed that the renderer can't see, such as the inputs of a shader. */
  isStale: false,
};
