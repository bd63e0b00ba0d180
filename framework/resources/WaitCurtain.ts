import { noop } from '../core/noop';
import { once } from '../core/once';
import { findSource } from '../core/platform/sources';
import { quarvel } from '../quarvel';
import type { BaseWindow } from '../ui/window/BaseWindow';

/** The wait window, shared by everything that the player has to wait for. */
export class WaitCurtain {
  private counter = 0;
  private window?: BaseWindow;
  private onLifted: () => void = noop;

  /** Returns a function that ends this wait. */
  add(): () => void {
    const { scenes, windows } = quarvel;
    const canShow = scenes?.isSceneShown() && !scenes.isLoaderScene() && !findSource().playableAd;
    if (!this.counter && !this.window && canShow) this.window = windows.open('WaitWindow');
    this.counter++;
    return once(() => this.remove());
  }

  /** Closes the window although the wait isn't over, so that another window can be shown. */
  drop(): void {
    this.window?.close();
    this.window = undefined;
  }

  whenLifted(callback: () => void): void {
    if (this.counter > 0) this.onLifted = callback;
    else callback();
  }

  private remove(): void {
    this.counter--;
    if (this.counter > 0) return;
    this.drop();
    const callback = this.onLifted;
    this.onLifted = noop;
    callback();
  }
}
