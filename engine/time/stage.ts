import type { GlProgram } from 'pixi.js';
import type { Size } from '../geometry';
import type { Node } from '../nodes/Node';

/** Render state for modules that can't import the director, because it imports them. */
export const stage = {
  /** The running scene. */
  scene: undefined as Node | undefined,
  /** The nodes that dim the scene below windows. */
  shadows: [] as Node[],
  /** Size of the canvas in CSS pixels. */
  canvas: { width: 0, height: 0 } as Size,
  /** Screen pixels per design unit. */
  pixelsPerUnit: 1,
  /** Largest side of a texture in pixels. */
  largestTexture: 4096,
  /** Returns false when the device can't run this shader program. The canvas fallback renderer runs none. */
  canRun: (_name: string, _program: GlProgram): boolean => true,
  /** Set after a change that the renderer can't detect, such as one of a shader's uniforms. */
  isStale: false,
};
