import { quarvel } from '../../quarvel';

/** Number of the latest episodes whose results count. */
export const FRESH_EPISODES = 3;

export function isFreshEpisode(episodeNo: number): boolean {
  const { episode } = quarvel.user;
  return episodeNo <= episode && episodeNo > episode - FRESH_EPISODES;
}
