import { noop } from '../../core/noop';
import type { CountDown } from '../../core/time/CountDown';
import type { ForceConfig } from '../../flow/forces/ForceConfig';
import { Forces } from '../../flow/forces/Forces';
import { quarvel } from '../../quarvel';
import type { LevelToolbar } from './LevelToolbar';

/** The fixed properties of a toolbar button. */
export interface ToolbarItemKind {
  /** Position among the buttons, from left to right. */
  type: number;
  /** Image in the bundle "toolbar_items". */
  icon: string;
  /** True when the button is grey while it is disabled. */
  grayscaleDisabled?: boolean;
  /** Hint that points at the button once. */
  force?: ForceConfig;
}

/** The model of a button in the toolbar. Its feature enables it, and marks it when there is something new. */
export class ToolbarItem {
  static readonly FRIEND_REQUESTS: ToolbarItemKind = { type: 0, icon: 'toolbar_mail_icon_png' };
  static readonly BONUS_GAME: ToolbarItemKind = {
    type: 1,
    icon: 'toolbar_bonusround_icon_png',
    grayscaleDisabled: true,
    force: Forces.BONUS_ROUND_FORCE,
  };
  static readonly PERIODIC_BONUS: ToolbarItemKind = {
    type: 2,
    icon: 'toolbar_dailybonus_icon_png',
    grayscaleDisabled: true,
    force: Forces.PERIODIC_BONUS_FORCE,
  };
  static readonly LEADER_BOARD: ToolbarItemKind = { type: 3, icon: 'toolbar_leader_board_icon_png' };
  static readonly DAILY_TASKS: ToolbarItemKind = {
    type: 4,
    icon: 'toolbar_daily_tasks_icon_png',
    force: Forces.DAILY_TASKS_FORCE,
  };
  static readonly REWARDED_VIDEO: ToolbarItemKind = { type: 5, icon: 'toolbar_rewarded_video_icon_png' };

  /** Called when `enabled` or `marked` has changed. */
  onChangeStateListener: () => void = noop;
  /** Points at the button. Returns false when it isn't visible. */
  showForce: (force: ForceConfig) => boolean = () => false;
  /** The toolbar that holds the item. */
  toolbar?: LevelToolbar;
  enabled = false;
  marked = false;
  /** Shown on the button. Permanent, because views are recreated while it runs. */
  readonly countdown?: CountDown;

  constructor(readonly kind: ToolbarItemKind) {}

  isVisible(): boolean {
    return this.enabled;
  }

  onClick(): void {
    this.unmark();
  }

  setEnabled(enabled: boolean): void {
    if (enabled === this.enabled) return;
    if (!enabled) this.unmark();
    this.enabled = enabled;
    this.onChangeStateListener();
    this.toolbar?.updateItems();
  }

  mark(): void {
    this.setMarked(true);
  }

  unmark(): void {
    this.setMarked(false);
  }

  /** Shows a message with the button's image. */
  protected showNotice(message: string): void {
    quarvel.notification.create(message, { frame: `@toolbar_items#frame#${this.kind.icon}` });
  }

  private setMarked(marked: boolean): void {
    if (marked === this.marked) return;
    this.marked = marked;
    this.onChangeStateListener();
  }
}
