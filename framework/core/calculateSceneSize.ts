import { quarvel } from '../quarvel';
import { findSource } from './platform/sources';
import { SIZES } from './styles/SIZES';

/**
 * Returns the size of a scene, in units, for a window of this shape. The height is fixed unless the window is very
 * narrow; a very wide window keeps free space at both sides.
 */
export function calculateSceneSize(window: { width: number; height: number }): { width: number; height: number } {
  if (SIZES.INSTANT_SCENE_MAX_WIDTH && findSource().smallFrame) SIZES.SCENE_MAX_WIDTH = SIZES.INSTANT_SCENE_MAX_WIDTH;
  const { SCENE_HEIGHT, SCENE_MIN_WIDTH, SCENE_MAX_WIDTH } = SIZES;
  const ratio = window.width / window.height;
  const width = SCENE_HEIGHT * ratio;
  if (width < SCENE_MIN_WIDTH) return { width: SCENE_MIN_WIDTH, height: SCENE_MIN_WIDTH / ratio };
  return { width: width > SCENE_MAX_WIDTH ? chooseWidth(width, window.height) : width, height: SCENE_HEIGHT };
}

/** Some games have one fixed width for horizontal screens: for low windows, or with textures made for it. */
function chooseWidth(width: number, windowHeight: number): number {
  const { SCENE_MAX_WIDTH, SCENE_HORIZONTAL_WIDTH, SCENE_HORIZONTAL_MAX_HEIGHT = 0 } = SIZES;
  if (!SCENE_HORIZONTAL_WIDTH || width < SCENE_HORIZONTAL_WIDTH) return SCENE_MAX_WIDTH;
  // A horizontal layout stays horizontal when the window gets higher.
  const isHorizontal = quarvel.wideMode?.isHorizontal() || quarvel.settings.getResolution().horizontal;
  return windowHeight < SCENE_HORIZONTAL_MAX_HEIGHT || isHorizontal ? SCENE_HORIZONTAL_WIDTH : SCENE_MAX_WIDTH;
}
