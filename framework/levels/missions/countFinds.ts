import { dailyTaskTypes } from '../../missions/dailyTaskTypes';
import { quarvel } from '../../quarvel';

/** A card of a solitaire game, with the names that the daily tasks use. */
interface Card {
  value: string;
  suit: string;
}

/** Advances the daily tasks for a guessed word. Each of its letters counts once. */
export function onDiscoverWord(word: string): void {
  for (const letter of new Set(word.toLowerCase()))
    quarvel.dailyTasks.addProgress(dailyTaskTypes.GUESS_WORDS_WITH_LETTER, 1, { letter });
}

/** The same for a word that the level doesn't ask for. */
export function onDiscoverExtraWord(word: string): void {
  quarvel.dailyTasks.addProgress(dailyTaskTypes.GUESS_EXTRA_WORDS);
  onDiscoverWord(word);
}

/** Advances the daily tasks for an opened card. A wildcard that opens it is a hint. */
export function processOpenCard({ value, suit }: Card, { byWildcard = false } = {}): void {
  const { dailyTasks } = quarvel;
  dailyTasks.addProgress(dailyTaskTypes.COLLECT_CARDS_BY_VALUE, 1, { cardValue: value });
  dailyTasks.addProgress(dailyTaskTypes.COLLECT_CARDS_BY_SUIT, 1, { cardSuit: suit });
  if (byWildcard) dailyTasks.addProgress(dailyTaskTypes.USE_HINTS);
}
