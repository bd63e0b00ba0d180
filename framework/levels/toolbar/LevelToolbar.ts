import { noop } from '../../core/noop';
import { ActionPlayer } from '../../flow/ActionPlayer';
import { Toolbar } from '../../hud/Toolbar';
import { quarvel } from '../../quarvel';
import { BonusRoundToolbarItem } from './items/BonusRoundToolbarItem';
import { DailyTasksToolbarItem } from './items/DailyTasksToolbarItem';
import { FriendRequestsToolbarItem } from './items/FriendRequestsToolbarItem';
import { LeaderBoardToolbarItem } from './items/LeaderBoardToolbarItem';
import { PeriodicBonusToolbarItem } from './items/PeriodicBonusToolbarItem';
import { RewardedVideoToolbarItem } from './items/RewardedVideoToolbarItem';
import type { ToolbarItem } from './ToolbarItem';

/** Duration of the bar's animation when it appears. */
const SLIDING_MS = 500;

/** The buttons below the main scene of games with levels. A `ToolbarView` shows them. */
export class LevelToolbar extends Toolbar {
  /** Called when buttons may have appeared or disappeared. With `silent`, the view changes without an animation. */
  onUpdateItemsListener: (silent: boolean) => void = noop;
  /** Called when the first button has appeared, or the last one has disappeared. */
  onEnableListener: (enabled: boolean) => void = noop;
  /** Shows the bar without an animation, for a hint that points at a button. */
  onForceItem: () => void = noop;
  /** From left to right, at most one of each type. */
  items: readonly ToolbarItem[] = [];
  /** True while a button is visible. */
  enabled = false;
  private isFrozen = false;

  constructor() {
    super();
    const { rewardedAdsManager, bonusRoundChest } = quarvel;
    this.addItem(new FriendRequestsToolbarItem());
    this.addItem(new PeriodicBonusToolbarItem());
    this.addItem(new DailyTasksToolbarItem());
    this.addItem(new LeaderBoardToolbarItem());
    if (rewardedAdsManager.IsEnabled) this.addItem(new RewardedVideoToolbarItem());
    if (bonusRoundChest) this.addItem(new BonusRoundToolbarItem(bonusRoundChest));
  }

  addItem(item: ToolbarItem): void {
    if (this.getItem(item.kind.type)) return;
    item.toolbar = this;
    this.items = [...this.items, item].sort((a, b) => a.kind.type - b.kind.type);
    this.updateItems();
  }

  removeItem(item: ToolbarItem): void {
    this.items = this.items.filter((other) => other !== item);
    this.updateItems();
  }

  override getItem(type: number): ToolbarItem | undefined {
    return this.items.find(({ kind }) => kind.type === type);
  }

  override freezeUpdates(): void {
    this.isFrozen = true;
  }

  override unfreezeUpdates(): void {
    if (!this.isFrozen) return;
    this.isFrozen = false;
    this.updateItems();
  }

  override updateItems(silent = false): void {
    if (this.isFrozen) return;
    this.onUpdateItemsListener(silent);
    const enabled = this.items.some((item) => item.isVisible());
    if (enabled === this.enabled) return;
    this.enabled = enabled;
    this.onEnableListener(enabled);
  }

  /** Returns the first visible button whose hint hasn't been shown. */
  override anyItemWithForce(): ToolbarItem | undefined {
    return this.items.find((item) => {
      const { force } = item.kind;
      return force && item.isVisible() && quarvel.forces.isDue(force);
    });
  }

  override showAnyForce(): void {
    const item = this.anyItemWithForce();
    if (!item) return;
    const force = item.kind.force!;
    const point = quarvel.forces.createStep(force, () => {
      // Some buttons become visible with the time, without an update.
      this.updateItems(true);
      this.onForceItem();
      return item.showForce(force);
    });
    quarvel.metha.display({
      focus: 'toolbarItemForce',
      control: 'toolbar',
      actions: [ActionPlayer.delay(SLIDING_MS), point],
    });
  }
}
