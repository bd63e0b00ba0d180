import { noop } from '../core/noop';
import { once } from '../core/once';
import { quarvel } from '../quarvel';
import type { BaseWindow } from '../ui/window/BaseWindow';

/** The one window that covers the scene while the player has to wait, for however many things. */
export class WaitCurtain {
  private counter = 0;
  private window?: BaseWindow;
  private onLifted: () => void = noop;

  /** Returns what ends this wait. */
  add(): () => void {
    const { scenes, windows, config } = quarvel;
    const canShow = scenes?.isSceneShown() && !scenes.isLoaderScene() && config.source !== 'playable';
    if (!this.counter && !this.window && canShow) this.window = windows.open('WaitWindow');
    this.counter++;
    return once(() => this.remove());
  }

  /** Takes the window away although the wait isn't over, because another one has something to say. */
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
