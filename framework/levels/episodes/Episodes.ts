import { noop } from '../../core/noop';
import { bundles } from '../../resources/bundles';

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
    while (bundles[`episode_${amount}`]?.jsons?.levels) amount += 1;
    return amount;
  }

  getAmountEpisodes(): number {
    return Episodes.getAmountEpisodes();
  }

  reset(): void {
    Episodes.amount = undefined;
    this.onResetListener();
  }
}
