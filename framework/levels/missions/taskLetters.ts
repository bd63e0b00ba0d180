type LetterLists = readonly [common: readonly string[], rare: readonly string[]];

const split = (common: string, rare: string): LetterLists => [[...common], [...rare]];

const letters: Record<string, LetterLists> = {
  ru: split('чегпвфлд', 'аиускроян'),
  ja: split('あかちすとモエコ', 'はラわひニるくロん'),
};
const others = split('taoinshr', 'dlcumwgyp');

/** Returns the letters that daily tasks of word games ask for: first those with the lower goal. */
export const listTaskLetters = (language: string): LetterLists => letters[language] ?? others;
