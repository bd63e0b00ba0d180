import type { Movement } from './movement';

/** SVG markup; y grows downwards. */
export type Draw = () => string;

type Point = readonly [x: number, y: number];

/**
 * A part of a figure: a bone with a picture. Parts with a `joint` are drawn where they are when the figure stands
 * still, so the drawings together are the whole picture. Parts with a place `at` are drawn around (0, 0);
 * several parts, also of other figures, can then share one picture.
 */
export interface Part {
  name: string;
  /** The part that carries it. */
  on?: string;
  /** The point of the figure around which it turns. */
  joint?: Point;
  at?: Point;
  /** Degrees anticlockwise and factors at rest, for it and what it carries. */
  turn?: number;
  size?: number | Point;
  draw?: Draw;
  /** Other things that it can show. The drawing above is called "open". */
  looks?: Record<string, Draw>;
  /** Name of the drawing at rest; "" for none. */
  rest?: string;
  opacity?: number;
  /** "rrggbb", multiplied with the picture: one drawing in many colours. */
  tint?: string;
  /** Adds its light to what is below. */
  glow?: boolean;
  /** The share of its pixels that is kept: soft and large things can do with few. */
  detail?: number;
}

/** A drawn thing that can move. */
export interface Figure {
  /** The declared size, within which the figure's (0, 0) lies at `origin`: shares from the lower left corner. */
  width: number;
  height: number;
  origin?: Point;
  /** From back to front. */
  parts: readonly Part[];
  movements: Record<string, Movement>;
  /** Drawings that replace those of the parts, by skin. */
  skins?: Record<string, Record<string, Draw>>;
  /** Size of one unit of the drawing in the game. */
  scale?: number;
  /** Pixels of the pictures for one unit of the drawing, if not as many. Figures with equal ones can share pictures. */
  pixels?: number;
  /** Looks the other way. */
  mirrored?: boolean;
  /** Seconds in which one movement softly becomes the next. */
  mix?: number;
}
