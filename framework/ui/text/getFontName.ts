import type { FontStyle } from '../../core/styles/FontStyle';
import { bundles, type FontDescriptor } from '../../resources/bundles';

/** Returns the font family: the game's own, unless the style names another one. */
export function getFontName(font?: FontStyle['font']): string {
  return (font ?? (bundles.main?.urls.basefont_ttf as FontDescriptor | undefined))?.name ?? 'sans-serif';
}
