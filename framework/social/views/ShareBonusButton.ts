import { noop } from '../../core/noop';
import type { Level } from '../../levels/episodes/Level';
import { quarvel } from '../../quarvel';
import { BonusButton } from '../../store/views/BonusButton';
import { Buttons } from '../../ui/buttons/Buttons';
import type { ShareRow } from '../SHARES';
import { ShareBonus } from '../ShareBonus';

interface ShareButtonOptions {
  shareBonus: ShareRow;
  /** A window that shows the gold itself returns true. */
  window?: { addReward?(gold: number): boolean };
  /** Placeholders of the share texts. */
  score?: number;
  level?: Level;
  toReplace?: Record<string, unknown>;
  /** Called when the bonus is paid and shown. */
  callback?: () => void;
}

/** Button in a window of a game with levels that pays gold for sharing, or for an ad. */
export class ShareBonusButton extends BonusButton {
  /** Returns nothing when the player can't share, or has to wait for the next bonus. */
  static create(options: ShareButtonOptions): ShareBonusButton | undefined {
    const { flags, social } = quarvel;
    if (flags.noviral || flags.noshares || !social.isLoggedIn()) return undefined;
    const bonus = new ShareBonus(options.shareBonus);
    return bonus.isReady() ? new ShareBonusButton(bonus, options) : undefined;
  }

  private constructor(
    readonly shareBonus: ShareBonus,
    private readonly options: ShareButtonOptions,
  ) {
    const text = shareBonus.type === 'video' ? 'messages:WatchAd' : 'messages:Share';
    super({ text, reward: shareBonus.bonus, onClicked: () => this.share() });
  }

  /** True when a press opens the platform's dialog for a post. */
  get postsShare(): boolean {
    return this.shareBonus.type === 'dialog';
  }

  private share(): void {
    const { score, level, toReplace } = this.options;
    const place = level && { levelNo: level.getHumanReadableNumber() };
    const onTaken = this.createListener(() => this.showBonus());
    this.shareBonus.takeBonus(onTaken, { score, ...place, ...toReplace });
  }

  private showBonus(): void {
    const { window, callback = noop } = this.options;
    if (window?.addReward?.(this.shareBonus.bonus)) callback();
    else this.animateCollectCoin(callback);
    Buttons.remove(this);
  }
}
