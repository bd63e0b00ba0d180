import { gameHas } from '../../../../core/config/features';
import { quarvel } from '../../../../quarvel';
import { ActorExclamationView } from './ActorExclamationView';
import { ExclamationView } from './ExclamationView';
import { HeroExclamationView } from './HeroExclamationView';
import { WordsExclamationView } from './WordsExclamationView';

/** Creates the view for the messages of `quarvel.exclamation` that suits the game. */
export function createExclamationView(): ExclamationView {
  if (gameHas('heroPraise')) return new HeroExclamationView();
  if (['board', 'solitaire', 'differences'].includes(quarvel.config.type)) return new WordsExclamationView();
  return gameHas('actorPraise') ? new ActorExclamationView() : new ExclamationView();
}
