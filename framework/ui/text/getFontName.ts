import type { FontStyle } from '../../core/styles/FontStyle';
import { bundles, type FontDescriptor } from '../../resources/bundles';

/** The family that a text is drawn in: the game's own unless its style names another one. */
export function getFontName(font?: FontStyle['font']): string {
  return (font ?? (bundles.main?.urls.basefont_ttf as FontDescriptor | undefined))?.name ?? 'sans-serif';
}
