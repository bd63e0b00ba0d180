import { createRequire } from 'node:module';
import type { BundleSource } from '../source';
import { dictionaryOf } from '../texts';
import { everywhere } from '../texts/everywhere';
import { subset } from './subset';

const find = createRequire(import.meta.url).resolve;

/** Fonts for the scripts that the game's font doesn't support, with a similar look. */
const faces = {
  ja: find('@expo-google-fonts/m-plus-rounded-1c/800ExtraBold/MPLUSRounded1c_800ExtraBold.ttf'),
  ko: find('@expo-google-fonts/jua/400Regular/Jua_400Regular.ttf'),
  zh: find('@expo-google-fonts/zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf'),
};
type Language = keyof typeof faces;
const languages = Object.keys(faces) as Language[];

/** Currency signs in the stores' prices. The game's own texts don't contain them. */
const priceSigns: Partial<Record<Language, string>> = { ja: '￥円', zh: '￥元' };

/** Kana, hangul, ideographs and their punctuation. */
const eastern = /[\u3000-\u30ff\u3400-\u9fff\uac00-\ud7af\uff00-\uffef]/g;
/** The same characters as a range in CSS. It is short, because it is part of the manifest, which every player loads. */
const range = 'U+3000-30ff,U+3400-9fff,U+ac00-d7af,U+ff00-ffef';
const lettersOf = (texts: unknown) => JSON.stringify(texts).match(eastern) ?? [];

/**
 * Additional fonts of the languages whose letters the game's font lacks. They are part of the font's family, so texts
 * needn't select them. Each contains only the letters used, and loads with its language. The names in the list of
 * languages load with that list, as a family of their own: Chinese letters would replace Japanese ones in all texts.
 */
export const languageLetters: BundleSource[] = [
  ...(await Promise.all(
    languages.map(async (language) => ({
      bundle: `language_${language}`,
      fonts: {
        letters_ttf: {
          name: 'Rubik',
          files: [
            {
              path: await subset(language, faces[language], lettersOf([dictionaryOf(language), priceSigns[language]])),
              range,
            },
          ],
        },
      },
    })),
  )),
  {
    bundle: 'languageswindow',
    fonts: {
      letters_ttf: {
        name: 'Languages',
        files: await Promise.all(
          languages.map(async (language) => ({
            // The Chinese font is thinner than the others.
            path: await subset(language, faces[language === 'zh' ? 'ja' : language], lettersOf(everywhere[language])),
            range,
          })),
        ),
      },
    },
  },
];
