import type { Look, Thing } from '../../../art/scene';
import type { Shade } from '../../../draw/palette';

/** A source image, or one with changes. */
export type Plant = string | readonly [art: string, look: Look];

/** The look of an episode's island. */
export interface Land {
  ground: Shade;
  /** Colours of the spots on the ground. */
  spots: Shade;
  grass: string;
  beach: string;
  cliff: Shade;
  road: Shade;
  water: Shade;
  shadow: string;
  /** Buildings, mountains and animals, with their places from the middle of the page's lower edge. */
  landmarks: readonly Thing[];
  trees: readonly Plant[];
  flowers: readonly Plant[];
}
