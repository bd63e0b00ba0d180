import { Color } from '../../core/styles/Color';
import { overrideStyles } from '../../core/styles/overrideStyles';
import { type WindowStyle, windowStyle } from './windowStyle';

/** A night sky that hides the scene's clocks and prices. */
const shadow = { color: new Color(18, 27, 66), opacity: 248 };

/** Returns a style for windows whose images and texts stand on the scene instead of a frame. */
export const createUnframedStyle = (): WindowStyle => overrideStyles(windowStyle, { shadow }, { copy: true });
