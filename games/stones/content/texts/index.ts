import type { BundleSource } from '../../../../content/source';
import type { Texts } from '../../../../content/texts/Texts';
import { translations } from './translations';

const en: Texts = {
  Stones: 'Stones',
  'Stones.moves': 'Moves',
  'Stones.movesLeft': '%{moves} moves left',
  'Stones.noBooster': 'None left. Win more in events!',
  'FirstBoostersBefore.force': 'This booster paints single stones. Take it into the level!',
  'SecondBoostersBefore.force': 'More moves! Start the level with a head start.',
  'ThirdBoostersBefore.force': 'This booster joins two groups of stones. Try it!',
  BoosterBeforeUse_6: 'You start with five more moves.',
  'Stones.tapGroup': 'Tap a stone: its neighbours of the same colour go too!',
  'Stones.clearAll': 'Well done! “Moves” shows the taps left.',
  'StartEpisodeWindow.Title0': 'Welcome!',
  'StartEpisodeWindow.Text0': 'Tap stones of the same colour that touch each other. Clear the field to win!',
  'StartEpisodeWindow.Title1': 'The snowy heights',
  'StartEpisodeWindow.Text1': 'Up here the piles are taller. Look twice before you tap!',
  'Story.finishEpisode.1': 'What a climb! All the paths are free again.',
  'Story.finishEpisode.2': 'Hurray! This calls for a party!',
};

export const bundles: BundleSource[] = Object.entries({ en, ...translations }).map(([language, texts]) => ({
  bundle: `language_${language}`,
  jsons: { game_json: () => texts },
}));
