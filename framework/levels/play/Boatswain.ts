import { waitNoMore } from '../../core/time/waitNoMore';
import type { PlayOptions, Step } from '../../flow/Metha';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';

const LONGEST_AD_MS = 30_000;

/** Knows where the player goes after a level. The windows at the end of the level change `intent`. */
export class Boatswain {
  static readonly EXIT_INTENT = 0;
  static readonly NEXT_INTENT = 1;
  static readonly REPLAY_INTENT = 2;

  intent: Step;

  constructor(readonly level: Level) {
    this.intent = level.episode.isDailyCup() ? this.BACK_TO_DAILY_CUP : this.BACK_TO_MAIN;
  }

  readonly BACK_TO_MAIN: Step = (next) => quarvel.plot.GameLeave(next, { level: this.level });
  readonly BACK_TO_DAILY_CUP: Step = (next) => quarvel.metha.showWindow('DailyCupScene')(next);
  /** Shows an ad after the level of the day. A time limit continues, because a skipped ad doesn't call back. */
  readonly DAILY_LEVEL_BACK_TO_MAIN: Step = (next) => {
    const { metha, rewardedAdsManager } = quarvel;
    const leave = () => metha.gotoMainScene(next);
    if (rewardedAdsManager.isAvailable('rewarded')) rewardedAdsManager.playRewarded(waitNoMore(LONGEST_AD_MS, leave));
    else leave();
  };
  /** Offers lives to a player without any, but in the main scene: the finished level behind the shop has no exit. */
  readonly PLAY_NEXT: Step = (next) => {
    const { lives, metha } = quarvel;
    if (lives?.isEmpty()) metha.compound(next, [this.BACK_TO_MAIN, metha.showWindow('LivesShopWindow')]);
    else metha.wantsToPlay(next, { level: this.level, playNext: true });
  };

  REPLAY(next: () => void, options: PlayOptions = {}): void {
    quarvel.metha.wantsToReplay(next, { ...options, level: this.level });
  }
}
