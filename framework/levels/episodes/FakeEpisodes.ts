import { Episodes } from './Episodes';

/** Stand-in for games without an episode map: there is no current episode. */
export class FakeEpisodes extends Episodes {
  setCurrentEpisode(): void {}
  getCurrentEpisode(): undefined {}
}
