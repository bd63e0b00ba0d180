import { noop } from '../core/noop';
import { accumulate } from '../core/time/accumulate';
import { CountDown } from '../core/time/CountDown';
import type { ForceConfig } from '../flow/forces/ForceConfig';
import { quarvel } from '../quarvel';
import type { MenuBarItemView } from './views/MenuBarItemView';

/** Changes within so many milliseconds are shown as one. */
const BATCH = 100;

/** What a counter shows, where, and what a tap on it opens. */
export interface MenuBarItemConfig {
  name: string;
  /** The scenes that show it. */
  availableOnScenes: readonly string[];
  value: () => number;
  /** Asks the owner of the value to call back after every change. */
  updater?: (onChange: () => void) => void;
  icon: string;
  /** How it looks, where it looks different from others. */
  viewClass?: new (
    item: never,
  ) => MenuBarItemView;
  /** A window by name, and a second counter that stays in sight meanwhile. */
  onClickWindow?: string;
  keepOpenWithWindow?: string;
  /** True while all that the window sells costs money. */
  needPayments?: () => boolean;
  /** Played when the value changes. */
  deltaSound?: string;
  /** A button at the end of the plate says that more can be had, or explains the counter. It does what a tap does. */
  plusButton?: boolean;
  helpButton?: boolean;
  /** May carry the badge of the community's lottery. */
  lottery?: boolean;
  /** The key of what a bubble below the counter says. */
  tooltip?: string;
}

/** A counter at the top of the screen: how much the player has of something, and the way to more of it. */
export class MenuBarItem {
  /** The value has changed by so much. */
  onChangeText: (delta: number) => void = noop;
  /** Another countdown runs below the value, or none. */
  onChangeTimer: () => void = noop;
  /** Points at the counter until the player presses it; answers whether he sees that. */
  onShowForce: (force: ForceConfig) => boolean = () => false;
  /** The button or the badge has come or gone. */
  onChangeExtras: () => void = noop;
  /** Something good waits behind the counter, or no longer. */
  onChangeAttention: () => void = noop;

  timer?: CountDown;
  /** The countdown may last for hours. */
  readonly timerShowHours: boolean = false;
  attention = false;
  protected changeText: () => void = noop;
  /** The last value that the view was told. */
  private currentValue = 0;
  private isShown = false;

  constructor(readonly config: MenuBarItemConfig) {}

  /** Flows name the counters that stay in sight while they run. */
  getControlName(): string {
    return `MenuBar${this.config.name}`;
  }

  isAvailableOnScene(): boolean {
    return this.config.availableOnScenes.includes(quarvel.environment.scene ?? '');
  }

  getCurrentValue(): number {
    return this.config.value();
  }

  getButton(): 'plus' | 'help' | undefined {
    const { plusButton, helpButton } = this.config;
    if (plusButton && !this.isUnpaid()) return 'plus';
    return helpButton ? 'help' : undefined;
  }

  hasLottery(): boolean {
    return Boolean(this.config.lottery);
  }

  /** A scene begins to show the counter. What has changed while nobody did isn't played. */
  init(): void {
    this.stop();
    this.isShown = true;
    this.currentValue = this.getCurrentValue();
    this.changeText = accumulate(BATCH, () => this.tellChange());
    this.config.updater?.(this.changeText);
    this.listen();
  }

  stop(): void {
    this.isShown = false;
    this.timer?.stop();
    this.timer = undefined;
  }

  /** Is there a window to open, and does nothing else have the player's attention? Who is pointed at it may press it. */
  canActionNow(): boolean {
    const { onClickWindow } = this.config;
    const { forces, metha, windows } = quarvel;
    if (forces.isRunningForce()) return true;
    if (!onClickWindow || !windows.isRegistered(onClickWindow) || metha.isFocused()) return false;
    return !this.isUnpaid();
  }

  /** The flow that has pointed at the counter goes on by itself. */
  action(): void {
    const { onClickWindow, keepOpenWithWindow } = this.config;
    const { forces, metha } = quarvel;
    forces.closeRunningForce();
    metha.display({
      focus: 'MenuBarItemWindow',
      control: keepOpenWithWindow ? [this.getControlName(), keepOpenWithWindow] : this.getControlName(),
      action: metha.showWindow(onClickWindow!),
    });
  }

  /** What a kind of counter listens to beside its value. */
  protected listen(): void {}

  protected setTimer(duration: number, onFinish: () => void): void {
    if (!this.isShown) return;
    this.timer?.stop();
    // Views come and go while it runs.
    this.timer = duration > 0 ? new CountDown(duration, { onFinish, permanent: true }) : undefined;
    this.onChangeTimer();
  }

  protected setAttention(attention: boolean): void {
    if (attention === this.attention) return;
    this.attention = attention;
    this.onChangeAttention();
  }

  /** All behind it costs money, and nobody takes any. */
  private isUnpaid(): boolean {
    return Boolean(quarvel.flags.nopayments && this.config.needPayments?.());
  }

  private tellChange(): void {
    if (!this.isShown) return;
    const value = this.getCurrentValue();
    const delta = value - this.currentValue;
    this.currentValue = value;
    this.onChangeText(delta);
  }
}
