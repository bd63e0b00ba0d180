import { quarvel } from '../../quarvel';

/** The level whose game is stored and synchronised. The merge game has only its island, at every player level. */
export function getCurrentLevel(): { episode: number; level: number } {
  if (quarvel.config.type === 'merge') return { episode: 0, level: 0 };
  const { episodeNo: episode, levelNo: level } = quarvel.user.getCurrentLevel();
  return { episode, level };
}
