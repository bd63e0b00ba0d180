import type { BundleSource } from '../../source';
import { dictionaryOf } from '../../texts';
import { levelGameTexts } from '../../texts/levelGames';

const { common_json, project_json, quests_json } = dictionaryOf('en');

/** Replaces the merge game's English texts by the same ones with those of games with levels. */
export const bundles: BundleSource[] = [
  {
    bundle: 'language_en',
    jsons: {
      common_json: () => common_json,
      project_json: () => ({ ...project_json, ...levelGameTexts }),
      quests_json: () => quests_json,
    },
  },
];
