import { readFileSync } from 'node:fs';
import { convert } from 'fontverter';
import { Blob, Face } from 'harfbuzzjs';
import { expect, test } from 'vitest';
import { languages } from '../pack/catalogue';
import { dictionaryOf } from '../texts';
import { bundles } from './index';

/** Reads one file after the other, because the converter uses the same memory for all. */
async function lettersIn(bundle: string): Promise<string[]> {
  const letters: string[] = [];
  const sources = bundles.filter((source) => source.bundle === bundle);
  for (const { path } of sources.flatMap(({ fonts = {} }) => Object.values(fonts)).flatMap((font) => font.files)) {
    const face = new Face(new Blob(await convert(readFileSync(path), 'sfnt')));
    for (const code of face.collectUnicodes()) letters.push(String.fromCodePoint(code));
  }
  return letters;
}

test('the fonts of the game and of each language contain every letter of its texts', async () => {
  const everybodys = new Set([...(await lettersIn('main')), ...(await lettersIn('languageswindow'))]);
  const missing: string[] = [];
  for (const language of languages) {
    const own = new Set(await lettersIn(`language_${language}`));
    const used = new Set(JSON.stringify(dictionaryOf(language)));
    for (const letter of used)
      if (letter > ' ' && !own.has(letter) && !everybodys.has(letter)) missing.push(`${letter} in ${language}`);
  }
  expect(missing).toEqual([]);
});
