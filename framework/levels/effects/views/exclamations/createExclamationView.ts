import { gameHas } from '../../../../core/config/features';
import { quarvel } from '../../../../quarvel';
import { ActorExclamationView } from './ActorExclamationView';
import { ExclamationView } from './ExclamationView';
import { HeroExclamationView } from './HeroExclamationView';
import { WordsExclamationView } from './WordsExclamationView';

/** Creates the view for the messages of `quarvel.exclamation` that suits the game. */
export function createExclamationView(): ExclamationView {
  const { name, type } = quarvel.config;
  if (gameHas('heroPraise')) return new HeroExclamationView();
  if (['board', 'solitaire', 'differences'].includes(type)) return new WordsExclamationView();
  return name === 'mistharbor' ? new ActorExclamationView() : new ExclamationView();
}
