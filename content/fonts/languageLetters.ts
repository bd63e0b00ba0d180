import type { BundleSource } from '../source';
import { dictionaryOf } from '../texts';
import { everywhere } from '../texts/everywhere';
import { letterFont, letterLanguages, reduceFont } from './letterFont';

/**
 * Additional fonts of the languages whose letters the game's font lacks. Each contains only the letters used, and loads
 * with its language. The names in the list of languages load with that list, as a family of their own: Chinese letters
 * would replace Japanese ones in all texts.
 */
export const languageLetters: BundleSource[] = [
  ...(await Promise.all(
    letterLanguages.map(async (language) => ({
      bundle: `language_${language}`,
      fonts: { letters_ttf: await letterFont(language, dictionaryOf(language)) },
    })),
  )),
  {
    bundle: 'languageswindow',
    fonts: {
      letters_ttf: {
        name: 'Languages',
        files: await Promise.all(
          letterLanguages.map((language) =>
            // The Chinese font is thinner than the others.
            reduceFont(language, everywhere[language], { face: language === 'zh' ? 'ja' : language }),
          ),
        ),
      },
    },
  },
];
