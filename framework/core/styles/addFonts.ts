import { FONTS } from './FONTS';
import type { FontStyle } from './FontStyle';
import { overrideFonts } from './overrideFonts';
import { finishTable } from './styles';

/** Adds a component's own fonts. Fonts that the game has already defined under the same name win. */
export function addFonts(fonts: Record<string, FontStyle>): void {
  const added = Object.fromEntries(Object.entries(fonts).filter(([name]) => !FONTS[name]));
  finishTable('FONTS', added);
  overrideFonts(FONTS, added);
}
