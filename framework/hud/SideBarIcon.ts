import type { Node } from '../../engine';
import { Messages } from '../core/Messages';
import { noop } from '../core/noop';
import type { ForceConfig } from '../flow/forces/ForceConfig';
import type { Step } from '../flow/Metha';
import type { Mission } from '../missions/Mission';
import { quarvel } from '../quarvel';

/** Looks of an icon. */
export interface IconState {
  /** An animation file, or a function that creates the image. */
  picture?: string | (() => Node | undefined);
  /** True when the feature isn't unlocked. A tap then shows the required level. */
  locked?: boolean;
  /** True to show the attention mark. */
  attention?: boolean;
  /** True to show the badge of the community's lottery while it runs. */
  lottery?: boolean;
  /** A small image at the upper corner. */
  smallImage?: string;
  /** Below the image: a text, or a countdown in milliseconds. */
  title?: string;
  leftTime?: number;
}

/** A feature that is opened from the side bar. */
export interface SideBarIconConfig {
  /** Name for `resetByClassName`. */
  name: string;
  /** Name of the window or scene that the icon opens. Without it the icon isn't shown. */
  window: string;
  /** Runs on a tap, in place of opening `window`. */
  open?: Step;
  focus: string;
  /** Counters that stay visible while the window is open. */
  control?: string | readonly string[];
  isAvailable: () => boolean;
  getState: () => IconState;
  /** Level that unlocks the feature. */
  getTipData?: () => number;
  /** Name under which the icon is a target of flight animations. */
  target?: string;
  /** Hint that points at the icon after it was unlocked. */
  force?: ForceConfig;
  /** Animation that flies into the icon together with a gained amount. */
  progressAnimation?: string;
  mission?: Mission;
  /** True when the icon only announces a feature. */
  isTeaser?: boolean;
  /** Icons with a higher priority come first; 1 by default. */
  priority?: number;
}

/** The model of an icon in the side bar. */
export class SideBarIcon {
  static readonly PRIORITY_LOW = 0;
  static readonly PRIORITY_NORMAL = 1;
  static readonly PRIORITY_HIGH = 2;

  /** Called when the state was replaced. */
  onChangeState: (state: IconState) => void = noop;
  /** Animates a gained amount. */
  onShowProgress: (amount: number) => void = noop;
  /** Gain that the player hasn't seen yet. */
  progress = 0;
  state: IconState = {};
  available = false;

  constructor(readonly config: SideBarIconConfig) {}

  get priority(): number {
    return this.config.priority ?? SideBarIcon.PRIORITY_NORMAL;
  }

  /** Updates availability and state from the feature. */
  resetState(): void {
    const { isAvailable, getState, window } = this.config;
    this.available = quarvel.metha.canShow(window) && isAvailable();
    if (!this.available) return;
    this.state = getState();
    this.onChangeState(this.state);
  }

  addProgress(amount: number): void {
    this.progress += amount;
  }

  showProgress(): void {
    this.onShowProgress(this.progress);
    this.progress = 0;
  }

  getLockedTip(): string {
    return Messages.get('IconLocked.TipDefault', { level: this.config.getTipData?.() });
  }

  onPressed(): void {
    const { window, focus, control, open } = this.config;
    const { metha } = quarvel;
    metha.display({ focus, control, action: open ?? metha.showWindow(window) });
  }
}
