import { director, type Size } from '../../../engine';
import { SIZES } from '../../core/styles/SIZES';

/** Returns the size for layouts of scenes and windows: the width of the screen and a fixed height. */
export const getSceneSize = (): Size => ({ width: director.size.width, height: SIZES.SCENE_HEIGHT });
