import { quarvel } from '../../quarvel';
import type { FontStyle } from './FontStyle';

const taken = ['size', 'color', 'scale', 'alternativeSizes', 'name'] as const;

/**
 * Adds fonts to a table and changes existing ones. A changed font keeps all values that the patch doesn't name, except
 * its outline and shadow.
 */
export function overrideFonts<T extends Record<string, FontStyle>>(fonts: T, patch: Record<string, FontStyle>): T {
  const table: Record<string, FontStyle> = fonts;
  for (const [name, change] of Object.entries(patch)) {
    const font = table[name];
    if (font) changeFont(name, font, change);
    else table[name] = change;
    table[name]!.fnt = true;
  }
  return fonts;
}

function changeFont(name: string, font: FontStyle, change: FontStyle): void {
  const before = JSON.stringify(font);
  for (const key of taken) if (change[key]) Object.assign(font, { [key]: change[key] });
  font.stroke = change.stroke;
  font.shadow = change.shadow;
  if (!quarvel.config?.debugMode) return;
  const after = JSON.stringify(font);
  if (before !== after) return;
  console.log('WAS BECOME override ', name, before, after);
  throw new Error(`Unnecessary overrideFonts: ${name}`);
}
