import { director, type Size } from '../../../engine';
import { SIZES } from '../../core/styles/SIZES';

/** The room that scenes and windows lay themselves out in: as wide as the screen, always of the same height. */
export const getSceneSize = (): Size => ({ width: director.size.width, height: SIZES.SCENE_HEIGHT });
