import { extendStyles } from '../../core/styles/extendStyles';
import { type WindowStyle, windowStyle } from './windowStyle';

/** Returns a style for windows whose texts stand on the scene instead of a frame: the shadow is darker. */
export const createUnframedStyle = (): WindowStyle => extendStyles(windowStyle, { shadow: { opacity: 215 } });
