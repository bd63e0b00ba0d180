import { noop } from '../core/noop';
import { accumulate } from '../core/time/accumulate';
import { CountDown } from '../core/time/CountDown';
import type { ForceConfig } from '../flow/forces/ForceConfig';
import { quarvel } from '../quarvel';
import type { MenuBarItemView } from './views/MenuBarItemView';

/** Changes within this time are shown as one, in milliseconds. */
const BATCH = 100;

/** Content of a counter, its scenes, and the window that a tap opens. */
export interface MenuBarItemConfig {
  name: string;
  availableOnScenes: readonly string[];
  /** Those of the scenes on which only windows show the counter. */
  onlyWithWindowsOn?: readonly string[];
  value: () => number;
  /** Registers a callback for changes of the value. */
  updater?: (onChange: () => void) => void;
  icon?: string;
  /** An animation in place of the icon; it plays "idle". */
  animation?: string;
  /** View class, if not the default one. */
  viewClass?: new (
    item: never,
  ) => MenuBarItemView;
  /** Name of the window to open, and of a second counter that stays visible meanwhile. */
  onClickWindow?: string;
  keepOpenWithWindow?: string;
  /** Returns true when everything in the window costs money. */
  needPayments?: () => boolean;
  /** Sound for changes of the value. */
  deltaSound?: string;
  /** A button at the end of the counter: "plus" to get more, or "help". It does the same as a tap. */
  plusButton?: boolean;
  helpButton?: boolean;
  /** True to show the badge of the community's lottery while it runs. */
  lottery?: boolean;
  /** Message key of a tooltip below the counter. */
  tooltip?: string;
  /** True to move the counter to the middle of the screen when it is the second of two. */
  centerAlign?: boolean;
}

/** The model of a counter at the top of the screen. */
export class MenuBarItem {
  /** Counter that was tapped during the scene's entrance. */
  private static tapped?: MenuBarItem;

  /** Called with the change of the value. */
  onChangeText: (delta: number) => void = noop;
  /** Called when the countdown below the value has been replaced. */
  onChangeTimer: () => void = noop;
  /** Points at the counter until the player presses it. Returns false when the counter isn't visible. */
  onShowForce: (force: ForceConfig) => boolean = () => false;
  /** Called when the button or the badge may have changed. */
  onChangeExtras: () => void = noop;
  /** Called when `attention` has changed. */
  onChangeAttention: () => void = noop;

  timer?: CountDown;
  /** True when the countdown can last for hours. */
  readonly timerShowHours: boolean = false;
  attention = false;
  protected changeText: () => void = noop;
  /** The last value that was reported to the view. */
  private currentValue = 0;
  private isShown = false;

  constructor(readonly config: MenuBarItemConfig) {}

  /** Flows use this name to keep the counter visible. */
  getControlName(): string {
    return `MenuBar${this.config.name}`;
  }

  isAvailableOnScene(): boolean {
    return this.config.availableOnScenes.includes(quarvel.environment.scene ?? '');
  }

  /** True when the counter is visible only with windows whose flow names it. */
  isForWindows(): boolean {
    return Boolean(this.config.onlyWithWindowsOn?.includes(quarvel.environment.scene ?? ''));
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

  /** Starts the counter for a new scene. Changes since the last scene aren't animated. */
  init(): void {
    this.stop();
    this.isShown = true;
    this.currentValue = this.getCurrentValue();
    this.changeText = accumulate(BATCH, () => this.notifyChange());
    this.config.updater?.(this.changeText);
    this.listen();
  }

  stop(): void {
    this.isShown = false;
    this.timer?.stop();
    this.timer = undefined;
  }

  /** True when the counter has a window that can be opened. */
  hasAction(): boolean {
    return this.config.onClickWindow !== undefined && !this.isUnpaid();
  }

  /** True when a tap opens a window or ends a forced hint. */
  canActionNow(): boolean {
    const { forces, metha, windows } = quarvel;
    if (forces.isRunningForce()) return true;
    return this.hasAction() && windows.isRegistered(this.config.onClickWindow!) && !metha.isFocused();
  }

  /** Answers a tap. The entrance of a scene may already show the counter: then the last tap is answered at its end. */
  tap(): void {
    const { metha } = quarvel;
    if (this.canActionNow()) this.action();
    else if (metha.focus === 'GameScene.intro') {
      if (!MenuBarItem.tapped) metha.whenFreeFocus(MenuBarItem.answerTap);
      MenuBarItem.tapped = this;
    }
  }

  /** Opens the window. After a forced hint, the waiting flow continues instead. */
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

  private static answerTap(): void {
    const { tapped } = MenuBarItem;
    MenuBarItem.tapped = undefined;
    if (tapped?.canActionNow()) tapped.action();
  }

  /** Registers further listeners of a subclass. */
  protected listen(): void {}

  protected setTimer(duration: number, onFinish: () => void): void {
    if (!this.isShown) return;
    this.timer?.stop();
    // Permanent, because views are recreated while it runs.
    this.timer = duration > 0 ? new CountDown(duration, { onFinish, permanent: true }) : undefined;
    this.onChangeTimer();
  }

  protected setAttention(attention: boolean): void {
    if (attention === this.attention) return;
    this.attention = attention;
    this.onChangeAttention();
  }

  /** True when everything in the window costs money and payments are switched off. */
  private isUnpaid(): boolean {
    return Boolean(quarvel.flags.nopayments && this.config.needPayments?.());
  }

  private notifyChange(): void {
    if (!this.isShown) return;
    const value = this.getCurrentValue();
    const delta = value - this.currentValue;
    this.currentValue = value;
    this.onChangeText(delta);
  }
}
