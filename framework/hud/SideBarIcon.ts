import type { Node } from '../../engine';
import { Messages } from '../core/Messages';
import { noop } from '../core/noop';
import type { ForceConfig } from '../flow/forces/ForceConfig';
import type { Mission } from '../missions/Mission';
import { quarvel } from '../quarvel';

/** What the player sees of an icon at the moment. */
export interface IconState {
  /** An animation file, or what makes the picture. */
  picture?: string | (() => Node | undefined);
  /** Not open yet: a tap only tells when it will be. */
  locked?: boolean;
  /** Something waits there. */
  attention?: boolean;
  /** Carries the badge of the community's lottery, while there is one. */
  lottery?: boolean;
  /** A small picture at the upper corner. */
  smallPicture?: string;
  /** Below the picture: a text, or a countdown of so many milliseconds. */
  title?: string;
  leftTime?: number;
}

/** A feature that is reached from the side of the screen: when it is there, how it looks, what it opens. */
export interface SideBarIconConfig {
  /** Features ask by it for a fresh look. */
  name: string;
  /** Name of the window or scene that the icon opens. Without it the icon isn't shown. */
  window: string;
  focus: string;
  /** The counters that stay in sight meanwhile. */
  control?: string | readonly string[];
  isAvailable: () => boolean;
  getState: () => IconState;
  /** The shown level from which the feature is open. */
  getTipData?: () => number;
  /** Things fly to the icon under this name. */
  target?: string;
  /** Points at the icon once it is open. */
  force?: ForceConfig;
  /** What flies into the icon beside the number when something has been gained. */
  progressAnimation?: string;
  /** The mission that the icon stands for. */
  mission?: Mission;
  /** Icons of a higher one come first; 1 by default. */
  priority?: number;
}

/** One icon at the side of the screen. */
export class SideBarIcon {
  static readonly PRIORITY_LOW = 0;
  static readonly PRIORITY_NORMAL = 1;
  static readonly PRIORITY_HIGH = 2;

  /** The state is a new one. */
  onChangeState: (state: IconState) => void = noop;
  /** Lets the player see how much he has gained. */
  onShowProgress: (amount: number) => void = noop;
  /** Gained since the player was last shown. */
  progress = 0;
  state: IconState = {};
  available = false;

  constructor(readonly config: SideBarIconConfig) {}

  get priority(): number {
    return this.config.priority ?? SideBarIcon.PRIORITY_NORMAL;
  }

  /** Asks the feature how it is. */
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
    const { window, focus, control } = this.config;
    const { metha } = quarvel;
    metha.display({ focus, control, action: metha.showWindow(window) });
  }
}
