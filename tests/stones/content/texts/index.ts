import type { BundleSource } from '../../../../content/source';
import { dictionaryOf } from '../../../../content/texts';
import { levelGameTexts } from '../../../../content/texts/levelGames';

const { common_json, project_json, quests_json } = dictionaryOf('en');

/** Replaces the merge game's English texts by the same ones with those of games with levels. */
export const bundles: BundleSource[] = [
  {
    bundle: 'language_en',
    jsons: {
      common_json: () => common_json,
      project_json: () => ({
        ...project_json,
        ...levelGameTexts,
        Stones: 'Stones',
        'Stones.movesLeft': '%{moves} moves left',
      }),
      quests_json: () => quests_json,
    },
  },
];
