import { type BonusRoundChest, quarvel } from '../../../quarvel';
import { ToolbarItem } from '../ToolbarItem';

/** Opens a bonus round while the game's chest is unlocked. */
export class BonusRoundToolbarItem extends ToolbarItem {
  constructor(private readonly chest: BonusRoundChest) {
    super(ToolbarItem.BONUS_GAME);
    chest.changeLockedListener = () => this.update();
    this.update();
  }

  /** Match-3 games need the space during a level. */
  override isVisible(): boolean {
    const isCovered = quarvel.config.type === 'match3' && quarvel.environment.isGameScene();
    return super.isVisible() && !isCovered && this.chest.isActive();
  }

  override onClick(): void {
    const { chest } = this;
    if (chest.isLocked()) {
      this.showNotice('messages:BonusRound.ClosedText');
      return;
    }
    super.onClick();
    quarvel.metha.display({ focus: 'BonusRoundWindow', action: (next) => chest.open(next) });
  }

  private update(): void {
    const isReady = !this.chest.isLocked();
    this.setEnabled(isReady);
    if (isReady) this.mark();
  }
}
