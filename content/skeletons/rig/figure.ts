import type { Movement } from './movement';

/** SVG markup; y grows downwards. */
export type Draw = () => string;

type Point = readonly [x: number, y: number];

/**
 * A part of a figure: a bone with a drawing. A part with a `joint` is drawn at its place in the figure at rest. A part
 * with `at` is drawn around (0, 0), so several parts, also of other figures, can share one image.
 */
export interface Part {
  name: string;
  /** Name of the parent part. */
  on?: string;
  /** The point of the figure around which the part rotates. */
  joint?: Point;
  at?: Point;
  /** Rotation (degrees anticlockwise) and scale at rest, also of the children. */
  turn?: number;
  size?: number | Point;
  draw?: Draw;
  /** Further drawings that the part can show. `draw` itself has the name "open". */
  looks?: Record<string, Draw>;
  /** Name of the drawing at rest; an empty text shows none. */
  rest?: string;
  opacity?: number;
  /** Colour as "rrggbb" that the image is multiplied with, so that one drawing can have many colours. */
  tint?: string;
  /** True for additive blending. */
  glow?: boolean;
  /** Factor for the resolution: soft and large parts need fewer pixels. */
  detail?: number;
}

/** A figure with its animations. */
export interface Figure {
  /** Size of the figure, and the position of (0, 0) in it, as fractions from the lower left corner. */
  width: number;
  height: number;
  origin?: Point;
  /** From back to front. */
  parts: readonly Part[];
  movements: Record<string, Movement>;
  /** Drawings that replace those of the parts, by skin and part. */
  skins?: Record<string, Record<string, Draw>>;
  /** Scale of the figure in the game. */
  scale?: number;
  /**
   * Resolution of the images, in pixels for each unit of the drawing; `scale` by default. Only figures with equal
   * values share images.
   */
  pixels?: number;
  /** True to mirror the figure. */
  mirrored?: boolean;
  /** Seconds of blending between two animations. */
  mix?: number;
}
