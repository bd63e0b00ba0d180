import { LEVELS_PER_EPISODE } from '../../core/humanReadableNumber';
import { humanUnReadableNumber } from '../../core/humanUnReadableNumber';
import { noop } from '../../core/noop';
import { Random, type RandomSeed } from '../../core/Random';
import { bundles } from '../../resources/bundles';
import { getEpisodeBundleId } from './getEpisodeBundleId';

interface LevelChoice {
  /** Number of the first episode, and number after the last. */
  start: number;
  finish?: number;
  seed: RandomSeed;
}

/** After the last episode, levels are repeated from this episode on. */
const FIRST_REPLAYED_EPISODE = 5;

/** Holds the number of episodes, which all episodes share. */
export class Episodes {
  private static amount?: number;

  onResetListener: () => void = noop;

  static getAmountEpisodes(): number {
    Episodes.amount ??= Episodes.calcAmountEpisodes();
    return Episodes.amount;
  }

  static calcAmountEpisodes(): number {
    let amount = 0;
    while (bundles[getEpisodeBundleId(amount)]?.jsons?.levels) amount += 1;
    return amount;
  }

  /** Returns a random level of the given episodes, always the same for the same seed. */
  static LevelChooseAlgorithm({ start, finish = Episodes.getAmountEpisodes(), seed }: LevelChoice) {
    const place = Random.random(start * LEVELS_PER_EPISODE, finish * LEVELS_PER_EPISODE - 1, seed);
    const { level, episode } = humanUnReadableNumber(place);
    return { levelNo: level, episodeNo: episode };
  }

  getAmountEpisodes(): number {
    return Episodes.getAmountEpisodes();
  }

  /** Chooses a known level for players who have passed all episodes. */
  chooseLevel(seed: RandomSeed): { levelNo: number; episodeNo: number } {
    const start = Math.max(0, Math.min(FIRST_REPLAYED_EPISODE, this.getAmountEpisodes() - 1));
    return Episodes.LevelChooseAlgorithm({ start, seed });
  }

  reset(): void {
    Episodes.amount = undefined;
    this.onResetListener();
  }
}
