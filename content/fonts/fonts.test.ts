/*
 * Checks that the fonts cover the characters of the game's texts. `lettersIn` reads the code
 * points of font files, `fontsOf` picks the fonts of a bundle, and the test compares them with the
 * dictionary and the level texts of each language. The shared fonts are read once and count for
 * all languages.
 */
import { readFileSync } from 'node:fs';
import { convert } from 'fontverter';
import { Blob, Face } from 'harfbuzzjs';
import { expect, test } from 'vitest';
import { levelTextsOf } from '../levels/texts';
import { languages } from '../pack/catalogue';
import type { FontSource } from '../source';
import { dictionaryOf } from '../texts';
import { bundles } from './index';
import { letterFont, letterLanguages } from './letterFont';

/** Reads one file after the other, because the converter uses the same memory for all. */
async function lettersIn(fonts: FontSource[]): Promise<string[]> {
  const letters: string[] = [];
  for (const { path } of fonts.flatMap(({ files }) => files)) {
    const face = new Face(new Blob(await convert(readFileSync(path), 'sfnt')));
    for (const code of face.collectUnicodes()) letters.push(String.fromCodePoint(code));
  }
  return letters;
}

/**
 * An unknown bundle gives an empty list, so its language has to get by with the shared fonts.
 */
const fontsOf = (bundle: string) =>
  bundles.filter((source) => source.bundle === bundle).flatMap(({ fonts = {} }) => Object.values(fonts));

/** Marks for the direction of the text, for example, are never drawn. */
const isVisible = (letter: string): boolean => letter > ' ' && !/\p{Cf}/u.test(letter);

test('the fonts of the game and of each language contain every letter of its texts', async () => {
  const everybodys = await lettersIn([...fontsOf('main'), ...fontsOf('languageswindow')]);
  const missing: string[] = [];
  const check = async (language: string, texts: unknown, fonts: FontSource[]) => {
    const letters = new Set([...everybodys, ...(await lettersIn(fonts))]);
    // Serialising reaches nested texts and also their keys. The `Set` splits the string by code
    // points, so characters made of surrogate pairs stay whole.
    for (const letter of new Set(JSON.stringify(texts)))
      if (isVisible(letter) && !letters.has(letter)) missing.push(`${letter} in ${language}`);
  };
  for (const language of languages) {
    await check(language, dictionaryOf(language), fontsOf(`language_${language}`));
    const texts = levelTextsOf(language);
    // Stays empty for a language that isn't in `letterLanguages`; its level texts then need the
    // shared fonts alone, because the fonts of its own bundle don't count here.
    const ofLevels = letterLanguages.filter((other) => other === language).map((other) => letterFont(other, texts));
    await check(language, texts, await Promise.all(ofLevels));
  }
  expect(missing).toEqual([]);
});
