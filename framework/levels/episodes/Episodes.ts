import { noop } from '../../core/noop';
import { bundles } from '../../resources/bundles';

/** Knows how many episodes the game has. The count is shared by everybody who asks. */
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
