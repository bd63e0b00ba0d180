import { styleTable } from './styles';

/**
 * Sizes of scenes, in units. The height is fixed, the width follows the shape of the screen within these limits. The
 * width also selects one of the three values (vertical, square, horizontal) in a list of styles.
 */
export const SIZES = styleTable('SIZES', {
  SCENE_HEIGHT: 1334,
  SCENE_MIN_WIDTH: 660,
  SCENE_MAX_WIDTH: 1500,
  SQUARE_MODE_WIDTH: 1300,
  /** Undefined in games without an own layout for horizontal screens. */
  HORIZONTAL_MODE_WIDTH: undefined as number | undefined,
  SCENE_HORIZONTAL_WIDTH: undefined as number | undefined,
  SCENE_HORIZONTAL_MAX_HEIGHT: undefined as number | undefined,
  INSTANT_SCENE_MAX_WIDTH: undefined as number | undefined,
  SIDEBAR_WIDTH: 35,
  MIN_SIDEBAR_X: 2,
});
