/*
 * Finds where a translation departs from its English texts. Each check collects keys, which then
 * become messages; an empty list means no faults.
 */
import type { Texts } from './Texts';

/**
 * Variants are joined first, so a placeholder counts when any variant has it; order and repeats
 * don't matter.
 */
const placeholdersOf = (text: Texts[string]) =>
  [
    ...new Set(
      [text]
        .flat()
        .join()
        .match(/%\{\w+\}/g),
    ),
  ]
    .sort()
    .join();

/** Compares a translation with the English texts, for tests: missing and unknown keys, and other placeholders. */
export function listTranslationFaults(own: Texts, english: Texts): string[] {
  // An empty text or an empty list of variants counts as missing too.
  const missing = Object.keys(english).filter((key) => !own[key]?.length);
  const unknown = Object.keys(own).filter((key) => !(key in english));
  const different = Object.entries(english).filter(([key, text]) => {
    // An absent key falls back to English, so it is reported only as missing.
    const translated = own[key] ?? text;
    return Array.isArray(translated) !== Array.isArray(text) || placeholdersOf(translated) !== placeholdersOf(text);
  });
  return [
    ...missing.map((key) => `${key} is missing`),
    ...unknown.map((key) => `${key} is unknown`),
    ...different.map(([key]) => `${key} has other placeholders or variants`),
  ];
}
