import { createRequire } from 'node:module';
import type { FontSource } from '../source';
import { subset } from './subset';

const find = createRequire(import.meta.url).resolve;

/** Fonts for the scripts that the game's font doesn't support, with a similar look. */
const faces = {
  ja: find('@expo-google-fonts/m-plus-rounded-1c/800ExtraBold/MPLUSRounded1c_800ExtraBold.ttf'),
  ko: find('@expo-google-fonts/jua/400Regular/Jua_400Regular.ttf'),
  zh: find('@expo-google-fonts/zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf'),
};
export type LetterLanguage = keyof typeof faces;
export const letterLanguages = Object.keys(faces) as LetterLanguage[];

/** Currency signs in the stores' prices. The game's own texts don't contain them. */
const priceSigns: Partial<Record<LetterLanguage, string>> = { ja: '￥円', zh: '￥元' };

/** Kana, hangul, ideographs and their punctuation. */
const eastern = /[\u3000-\u30ff\u3400-\u9fff\uac00-\ud7af\uff00-\uffef]/g;
/** The same characters as a range in CSS. It is short, because it is part of the manifest, which every player loads. */
const range = 'U+3000-30ff,U+3400-9fff,U+ac00-d7af,U+ff00-ffef';

/** Creates a font file with only the letters of these texts. `face` is the language whose font they are taken from. */
export async function reduceFont(
  language: LetterLanguage,
  texts: unknown,
  { face = language } = {},
): Promise<FontSource['files'][number]> {
  const letters = JSON.stringify(texts).match(eastern) ?? [];
  return { path: await subset(language, faces[face], letters), range };
}

/** Creates the additional font of a language. It is part of the game font's family, so texts needn't select it. */
export async function letterFont(language: LetterLanguage, texts: unknown): Promise<FontSource> {
  return { name: 'Rubik', files: [await reduceFont(language, [texts, priceSigns[language]])] };
}
