import { calcSource } from './platform/calcSource';
import { SIZES } from './styles/SIZES';

/**
 * Returns the size of a scene, in units, for a window of this shape. The height is fixed unless the window is very
 * narrow; a very wide window keeps free space at both sides.
 */
export function calculateSceneSize(window: { width: number; height: number }): { width: number; height: number } {
  if (SIZES.INSTANT_SCENE_MAX_WIDTH && calcSource() === 'instant')
    SIZES.SCENE_MAX_WIDTH = SIZES.INSTANT_SCENE_MAX_WIDTH;
  const { SCENE_HEIGHT, SCENE_MIN_WIDTH, SCENE_MAX_WIDTH } = SIZES;
  const ratio = window.width / window.height;
  const width = SCENE_HEIGHT * ratio;
  if (width < SCENE_MIN_WIDTH) return { width: SCENE_MIN_WIDTH, height: SCENE_MIN_WIDTH / ratio };
  return { width: width > SCENE_MAX_WIDTH ? chooseWidth(width, window.height) : width, height: SCENE_HEIGHT };
}

/** Some games have one fixed width for horizontal screens. */
function chooseWidth(width: number, windowHeight: number): number {
  const { SCENE_MAX_WIDTH, SCENE_HORIZONTAL_WIDTH, SCENE_HORIZONTAL_MAX_HEIGHT = 0 } = SIZES;
  const isLying =
    SCENE_HORIZONTAL_WIDTH && width >= SCENE_HORIZONTAL_WIDTH && windowHeight < SCENE_HORIZONTAL_MAX_HEIGHT;
  return isLying ? SCENE_HORIZONTAL_WIDTH : SCENE_MAX_WIDTH;
}
