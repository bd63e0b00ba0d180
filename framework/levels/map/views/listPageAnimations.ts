import type { HoseEpisode } from '../HoseEpisode';

/** Returns the episode's own animations: `spine_0_json`, `spine_1_json` and so on, and the island if it has one. */
export function listPageAnimations(episode: HoseEpisode): string[] {
  const spines = episode.getExternalBundle()?.jsons ?? {};
  const list: string[] = [];
  while (spines[`spine_${list.length}_json`]) list.push(spines[`spine_${list.length}_json`]!);
  const island = episode.getIslandBundle()?.jsons[`island_${episode.episodeNo}_json`];
  return island ? [...list, island] : list;
}
