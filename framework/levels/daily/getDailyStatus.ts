import { Messages } from '../../core/Messages';
import { Random } from '../../core/Random';
import { toCapitals } from '../../ui/text/toCapitals';
import type { Level } from '../episodes/Level';
import type { LevelContent } from '../episodes/LevelContent';

/** Word games have `words` and their letters, `base`. Card games have `cards` on the table and in the `hand`. */
interface DescribedContent extends LevelContent {
  words?: readonly string[];
  base?: string;
  cards?: readonly unknown[];
  hand?: readonly unknown[];
}

/** Returns one of the texts about a passed daily level that the player's page on the portal can show. */
export function getDailyStatus({ content }: Level): string {
  const { words = [], base = '', cards = [], hand = [] } = (content ?? {}) as DescribedContent;
  const texts = Messages.get<string | string[]>('DailyLevel.Status.common', {
    firstWord: toCapitals(words[0] ?? ''),
    base: toCapitals(base),
    baseLength: base.length,
    wordsAmount: countWords(words.length),
    amountMinus1: countWords(words.length - 1),
    cardsCount: cards.length,
    movesLeft: hand.length,
  });
  return Random.mathChoose([texts].flat()) ?? '';
}

/** Russian has three forms of the noun "word": for 1, for 2 to 4, and for more. */
function countWords(amount: number): string {
  if (amount === 1) return Messages.get('DailyLevel.Status.wordsAmount1');
  return Messages.get(`DailyLevel.Status.wordsAmount${amount < 5 ? '234' : '5'}`, { amount });
}
