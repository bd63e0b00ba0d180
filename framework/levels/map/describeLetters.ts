import type { MessageParameters } from '../../core/Messages';
import type { HoseEpisode } from './HoseEpisode';

const HARDEST = 5;

/**
 * Returns how many letters the levels of a word game's episode have, and how difficult it is: from 1 to 5. Returns
 * undefined when its levels don't name their letters.
 */
export function describeLetters(episode: HoseEpisode): MessageParameters | undefined {
  const lengths = episode.levels.flatMap(({ levelNo }) => episode.getLevelContent(levelNo)?.base?.length ?? []);
  if (!lengths.length) return undefined;
  const shortest = Math.min(...lengths);
  const longest = Math.max(...lengths);
  const difficulty = Math.min(HARDEST, Math.max(1, Math.round(shortest / 3 + longest / 2 - 2)));
  return { letters: shortest === longest ? `${shortest}` : `${shortest} - ${longest}`, difficulty };
}
