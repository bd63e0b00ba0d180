import type { Color } from './Color';

export interface Stroke {
  color: Color;
  size: number;
}
export interface Shadow {
  color: Color;
  /** Offset of the shadow: to the right, and upwards. */
  direction: { width: number; height: number };
  blur: number;
}

export interface FontStyle {
  size?: number;
  /** White when not given. */
  color?: Color;
  stroke?: Stroke;
  shadow?: Shadow;
  lineHeight?: number;
  /** Another font of the bundles than the game's standard one. */
  font?: { name: string; srcs?: string[] };
  /** The image font for numbers; "default" when not given. */
  name?: string;
  scale?: number;
  /** Scales of level numbers from 100 and from 1000 on. */
  alternativeSizes?: number[];
  /** Marks fonts, which `overrideStyles` replaces as a whole and copies share. */
  fnt?: true;
}
