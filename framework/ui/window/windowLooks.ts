import { overrideStyles } from '../../core/styles/overrideStyles';
import { type StylePatch, styleTable } from '../../core/styles/styles';
import type { BottomButtonOptions } from './BottomButton';
import type { WindowOptions } from './WindowOptions';
import { type WindowStyle, windowStyle } from './windowStyle';

/** Options that replace those of the window's code. */
interface WindowLook extends Omit<WindowOptions, 'styles' | 'button' | 'name' | 'content'> {
  styles?: StylePatch<WindowStyle>;
  button?: Partial<BottomButtonOptions>;
}

/**
 * A game's changes of single windows, by the window's name: frame, background, size, buttons, sound.
 *
 *     WindowLooks: { losewindow: { button: { width: 400 }, sound: false } }
 */
export const windowLooks = styleTable<Record<string, WindowLook>>('WindowLooks', {});

export function applyLook(options: WindowOptions): WindowOptions {
  const look = windowLooks[options.name ?? ''];
  if (!look) return options;
  return {
    ...options,
    ...look,
    styles: overrideStyles(options.styles ?? windowStyle, look.styles ?? {}, { copy: true }),
    button: options.button && { ...options.button, ...look.button },
  };
}
