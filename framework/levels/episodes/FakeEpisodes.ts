import { Episodes } from './Episodes';

/** For games without a map of episodes: there is no current one. */
export class FakeEpisodes extends Episodes {
  setCurrentEpisode(): void {}
  getCurrentEpisode(): undefined {}
}
