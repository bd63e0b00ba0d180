import type { Color } from './Color';

export interface Stroke {
  color: Color;
  size: number;
}
export interface Shadow {
  color: Color;
  /** How far it falls: to the right and upwards. */
  direction: { width: number; height: number };
  blur: number;
}

/** How a text looks. */
export interface FontStyle {
  size?: number;
  /** White when not given. */
  color?: Color;
  stroke?: Stroke;
  shadow?: Shadow;
  lineHeight?: number;
  /** A font of the bundles other than the game's own. */
  font?: { name: string; srcs?: string[] };
  /** The lettering in pictures that numbers are drawn with; "default" when not given. */
  name?: string;
  scale?: number;
  alternativeSizes?: number[];
  /** Marks the record: it is replaced whole and shared by copies. */
  fnt?: true;
}
