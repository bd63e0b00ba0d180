import { FONTS } from './FONTS';
import type { FontStyle } from './FontStyle';
import { overrideFonts } from './overrideFonts';
import { finishTable } from './styles';

/** Gives a component fonts of its own, beside its style table. Where the game has its own idea of one, that holds. */
export function addFonts(fonts: Record<string, FontStyle>): void {
  const added = Object.fromEntries(Object.entries(fonts).filter(([name]) => !FONTS[name]));
  finishTable('FONTS', added);
  overrideFonts(FONTS, added);
}
