import type { BundleSource } from '../../../../content/source';
import { dictionaryOf } from '../../../../content/texts';
import { levelGameTexts } from '../../../../content/texts/levelGames';

const { common_json, project_json, quests_json } = dictionaryOf('en');

const ownTexts = {
  Stones: 'Stones',
  'Stones.moves': 'Moves',
  'Stones.movesLeft': '%{moves} moves left',
  BoosterBeforeUse_6: 'You start with five more moves.',
  'Stones.tapGroup': 'Tap a stone: its neighbours of the same colour go with it!',
  'Stones.clearAll': 'Great! “Moves” shows how many taps are left.',
  'StartEpisodeWindow.Title0': 'Welcome!',
  'StartEpisodeWindow.Text0': 'Tap stones of the same colour that touch each other. Clear the field to win!',
  'StartEpisodeWindow.Title1': 'The high meadow',
  'StartEpisodeWindow.Text1': 'Up here the piles are taller. Look twice before you tap!',
  'Story.finishEpisode.1': 'What a climb! All the paths of the valley are free again.',
  'Story.finishEpisode.2': 'Hurray! Come along, the next stones are waiting for you.',
};

/** Replaces the merge game's English texts by the same ones with those of games with levels. */
export const bundles: BundleSource[] = [
  {
    bundle: 'language_en',
    jsons: {
      common_json: () => common_json,
      project_json: () => ({ ...project_json, ...levelGameTexts, ...ownTexts }),
      quests_json: () => quests_json,
    },
  },
];
