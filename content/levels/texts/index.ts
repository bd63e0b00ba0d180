import { languages } from '../../pack/catalogue';
import type { BundleSource } from '../../source';
import { dictionaryOf } from '../../texts';
import { levelGameTexts } from '../../texts/levelGames';
import type { Texts } from '../../texts/Texts';
import { translations } from './translations';

/** Returns the texts that all games with levels share. English replaces missing translations. */
export const levelTextsOf = (language: string): Texts => ({ ...levelGameTexts, ...translations[language] });

/** Replaces the merge game's texts by the same ones with those of games with levels. These have no quests. */
export const bundles: BundleSource[] = languages.map((language) => ({
  bundle: `language_${language}`,
  jsons: {
    common_json: () => dictionaryOf(language).common_json,
    project_json: () => ({ ...dictionaryOf(language).project_json, ...levelTextsOf(language) }),
  },
}));
