import { overrideStyles } from '../../core/styles/overrideStyles';
import { type WindowStyle, windowStyle } from './windowStyle';

/** Returns a style for windows whose texts stand on the scene instead of a frame: the shadow is darker. */
export const createUnframedStyle = (): WindowStyle =>
  overrideStyles(windowStyle, { shadow: { opacity: 215 } }, { copy: true });
