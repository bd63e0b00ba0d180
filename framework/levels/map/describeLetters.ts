import type { MessageParameters } from '../../core/Messages';
import type { HoseEpisode } from './HoseEpisode';

const HARDEST = 5;

/** Returns how many letters the levels of a word game's episode have, and how difficult it is: from 1 to 5. */
export function describeLetters(episode: HoseEpisode): MessageParameters {
  const contents = episode.levels.map(({ levelNo }) => episode.getLevelContent(levelNo) as { base?: string });
  const lengths = contents.map(({ base = '' }) => base.length);
  const shortest = Math.min(...lengths);
  const longest = Math.max(...lengths);
  const difficulty = Math.min(HARDEST, Math.max(1, Math.round(shortest / 3 + longest / 2 - 2)));
  return { letters: shortest === longest ? `${shortest}` : `${shortest} - ${longest}`, difficulty };
}
