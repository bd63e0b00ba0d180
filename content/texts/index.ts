import { languages } from '../pack/catalogue';
import { questTexts } from '../quests';
import type { BundleSource } from '../source';
import { unitNames } from '../units';
import { familyNames } from './families';
import { frameworkTexts } from './framework';
import { gameTexts } from './game';
import { notificationTexts } from './notifications';
import { translations } from './translations';

export type Texts = Record<string, string | string[]>;

/** The English dictionary in the three documents that every language bundle holds. */
const english: Record<'common_json' | 'project_json' | 'quests_json', Texts> = {
  common_json: { ...frameworkTexts, ...notificationTexts },
  project_json: { ...gameTexts, ...nameKeys() },
  quests_json: questTexts,
};

function nameKeys(): Texts {
  const families = Object.entries(familyNames).map(([code, name]) => [`Units.${code}.name`, name]);
  const stages = Object.entries(unitNames).flatMap(([code, names]) =>
    names.map((name, stage) => [`Units.${code}.stage${stage + 1}.name`, name]),
  );
  return Object.fromEntries([...families, ...stages]);
}

/** A language takes from English what it lacks: a missing text would show as nothing. */
function dictionaryOf(language: string, document: keyof typeof english): Texts {
  const own = translations[language] ?? {};
  return Object.fromEntries(Object.entries(english[document]).map(([key, text]) => [key, own[key] ?? text]));
}

export const bundles: BundleSource[] = languages.map((language) => ({
  bundle: `language_${language}`,
  jsons: {
    common_json: () => dictionaryOf(language, 'common_json'),
    project_json: () => dictionaryOf(language, 'project_json'),
    quests_json: () => dictionaryOf(language, 'quests_json'),
  },
}));
