import { styleTable } from './styles';

/**
 * How large scenes are. Each is 1334 units high and as wide as the screen's shape asks, within limits;
 * the width also decides which of three values, for upright, square and lying screens, holds in a style list.
 */
export const SIZES = styleTable('SIZES', {
  SCENE_HEIGHT: 1334,
  SCENE_MIN_WIDTH: 660,
  SCENE_MAX_WIDTH: 1500,
  SQUARE_MODE_WIDTH: 1300,
  /** Not every game has a look of its own for lying screens. */
  HORIZONTAL_MODE_WIDTH: undefined as number | undefined,
  SCENE_HORIZONTAL_WIDTH: undefined as number | undefined,
  SCENE_HORIZONTAL_MAX_HEIGHT: undefined as number | undefined,
  INSTANT_SCENE_MAX_WIDTH: undefined as number | undefined,
  SIDEBAR_WIDTH: 35,
  MIN_SIDEBAR_X: 2,
});
