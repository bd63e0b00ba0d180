import { languages } from '../pack/catalogue';
import { questStories, storyTexts } from '../quests';
import type { BundleSource } from '../source';
import { unitNames } from '../units';
import { everywhere } from './everywhere';
import { familyNames } from './families';
import { frameworkTexts } from './framework';
import { friendTexts } from './friends';
import { gameTexts } from './game';
import { notificationTexts } from './notifications';
import { paymentTexts } from './payments';
import type { Texts, Translation } from './Texts';
import { translations } from './translations';

/** The three documents that every language bundle holds. */
type Dictionary = Record<'common_json' | 'project_json' | 'quests_json', Texts>;

const english: Dictionary = {
  common_json: { ...frameworkTexts, ...friendTexts, ...notificationTexts, ...paymentTexts, ...everywhere },
  project_json: {
    ...gameTexts,
    ...nameTexts(
      Object.fromEntries(Object.entries(familyNames).map(([code, name]) => [code, [name, ...(unitNames[code] ?? [])]])),
    ),
  },
  quests_json: storyTexts(
    Object.fromEntries(Object.entries(questStories).map(([id, lines]) => [id, lines.map(([, text]) => text)])),
  ),
};

function nameTexts(names: Translation['names']): Texts {
  const entries = Object.entries(names).flatMap(([code, [family, ...stages]]) => [
    [`Units.${code}.name`, family!],
    ...stages.map((name, stage) => [`Units.${code}.stage${stage + 1}.name`, name]),
  ]);
  return Object.fromEntries(entries);
}

/** All that a translator has written, by key. */
export function textsOf({ texts, names, stories }: Translation): Texts {
  return { ...texts, ...nameTexts(names), ...storyTexts(stories) };
}

/** A language takes from English what it lacks: a missing text would show as nothing. */
export function dictionaryOf(language: string): Dictionary {
  const translation = translations[language];
  if (!translation) return english;
  const own = textsOf(translation);
  const translate = (texts: Texts) =>
    Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, own[key] ?? text]));
  return {
    common_json: translate(english.common_json),
    project_json: translate(english.project_json),
    quests_json: translate(english.quests_json),
  };
}

export const bundles: BundleSource[] = languages.map((language) => ({
  bundle: `language_${language}`,
  jsons: {
    common_json: () => dictionaryOf(language).common_json,
    project_json: () => dictionaryOf(language).project_json,
    quests_json: () => dictionaryOf(language).quests_json,
  },
}));
