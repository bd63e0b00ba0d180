import type { Episode } from './Episode';
import type { Episodes } from './Episodes';

/** An episode on the map. */
export interface MapEpisode extends Episode {
  /** Show on the episode's page that it is passed, or that it opens. */
  animatePass(done: () => void): void;
  animateOpen(done: () => void): void;
}

/** The map of episodes as the plot uses it. Games without a map have none of these members. */
export interface EpisodeMap extends Episodes {
  /** The episodes that the map holds now, by number. */
  episodes: Record<number, MapEpisode | undefined>;
  /** True while the map must open on the last level of the episode that the player has just finished. */
  changeEpisodeAnimation: boolean;
  getCurrentEpisode(): MapEpisode | undefined;
  /** Scrolls to the next page. Missing while no map is shown. */
  gotoNextEpisode?(done: () => void, slow?: boolean, page?: number): void;
}
