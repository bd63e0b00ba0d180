import { throwAsync } from '../../core/errors/throwAsync';
import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import type { BaseWindow } from './BaseWindow';
import type { ShadowOptions } from './ShadowView';

/** Any window's class, whatever it is made with. */
export type WindowClass = new (...args: never[]) => BaseWindow;

/**
 * The stack of open windows. Only the top one is seen, over a shadow that dims the scene; closing it brings the one
 * below back. When the last one has closed, the flow that opened it goes on.
 */
export class Windows {
  /** Bottom first. */
  list: BaseWindow[] = [];
  /** Called when the first window opens, and some time after the last one has closed. Each caller has its own key. */
  readonly onOpenListeners: Record<string, () => void> = {};
  readonly onCloseListeners: Record<string, () => void> = {};
  private onAllClosed: (() => void)[] = [];
  private readonly classes: Record<string, WindowClass> = {};
  /** How to get the code of windows that few players open, and which of them are on their way. */
  private readonly late: Record<string, () => Promise<WindowClass>> = {};
  private readonly coming = new Set<object>();

  /** The running scene's shadow fills these in. */
  onShowShadow: (options?: ShadowOptions) => void = noop;
  onHideShadow: () => void = noop;
  onMoveShadowUp: () => void = noop;
  onMoveShadowDown: () => void = noop;
  /** So does the scene, to hear that it is seen again. */
  onLastClosed: () => void = noop;

  /** Lets models open a window that they can't know, by its name. */
  register(name: string, Window: WindowClass): void {
    this.classes[name] = Window;
  }
  /**
   * The same for a window that the first page does without. Its code, exported under the same name, comes when the
   * window is first opened:
   *
   *     windows.registerLate('LanguagesWindow', () => import('./LanguagesWindow'));
   */
  registerLate<Name extends string>(name: Name, load: () => Promise<Record<Name, WindowClass>>): void {
    this.late[name] = async () => (await load())[name];
  }
  /**
   * Brings the code of all late windows while nobody waits for it: they open at once then, also where the connection is
   * gone. The first that doesn't come ends it; the others are asked for when they are opened.
   */
  async fetchLate(): Promise<void> {
    for (const [name, load] of Object.entries(this.late))
      if (!(name in this.classes)) this.register(name, await load());
  }
  isRegistered(name: string): boolean {
    return name in this.classes || name in this.late;
  }

  /**
   * Opens a window, by its class or its name. With its code and all bundles there, it shows before this returns. One
   * whose name nobody knows is reported; whoever waits for it to close goes on.
   */
  open<Args extends unknown[], W extends BaseWindow>(Window: new (...args: Args) => W, ...args: Args): W;
  open(name: string, ...args: unknown[]): BaseWindow | undefined;
  open(window: string | WindowClass, ...args: unknown[]): BaseWindow | undefined {
    const Window = typeof window === 'string' ? this.classes[window] : window;
    if (!Window && this.late[window as string]) {
      void this.openLate(window as string, args);
      return undefined;
    }
    if (!Window) {
      throwAsync(`There is no window ${window}`);
      setTimeout(() => this.notifyMetha(), 0);
      return undefined;
    }
    const opened = new Window(...(args as never[]));
    opened.open();
    return opened;
  }

  currentWindow(): BaseWindow | undefined {
    return this.list.at(-1);
  }
  isActive(): boolean {
    return this.list.length > 0 || this.isWaiting();
  }
  /** The player waits for a window whose code is on its way. */
  isWaiting(): boolean {
    return this.coming.size > 0;
  }
  whenAllClosed(callback: () => void): void {
    if (this.isActive()) this.onAllClosed.push(callback);
    else callback();
  }
  hideWindow(): void {
    this.currentWindow()?.hideSelf();
  }
  showWindow(): void {
    this.currentWindow()?.displaySelf();
  }
  /** The scene is gone and its windows with it. */
  reset(): void {
    this.list = [];
    this.coming.clear();
    this.onAllClosed = [];
    this.onHideShadow();
  }

  /** Puts a new window on the stack. */
  add(window: BaseWindow): void {
    if (!quarvel.metha.isFocused()) quarvel.metha.debugMessage('Trying to show window without user focus!');
    if (window.isAside) return;
    const covered = this.currentWindow();
    if (covered && window.windowForce) this.onMoveShadowUp();
    else if (covered) covered.cover();
    this.list.push(window);
    this.showWindow();
    if (this.list.length === 1 && !window.isForce) callAll(this.onOpenListeners);
  }

  /** Closes a window, with its animation when it is the top one. */
  remove(window: BaseWindow): void {
    if (window.closed) return;
    window.closed = true;
    window.stop();
    window.beforeCloseAnimation(() => {
      if (window === this.currentWindow()) window.closeAnimation(() => this.closeCallback(window));
      else this.closeCallback(window);
    });
  }

  /** Takes a window off the stack, without closing it. */
  delete(window: BaseWindow): void {
    const wasCurrent = window === this.currentWindow();
    this.list = this.list.filter((other) => other !== window);
    if (!wasCurrent) return;
    if (this.list.length > 0) {
      if (window.windowForce) this.onMoveShadowDown();
      else this.showWindow();
      return;
    }
    this.onHideShadow();
    this.onLastClosed();
    setTimeout(() => {
      if (!this.isActive()) callAll(this.onCloseListeners);
    }, window.closeDuration());
  }

  /** The player waits for the window's code. Where it doesn't come, he can only start anew. */
  private async openLate(name: string, args: unknown[]): Promise<void> {
    const request = {};
    this.coming.add(request);
    const endWait = quarvel.bundleLoader.addBlockWindow();
    const Window = await this.late[name]!().catch((error) => void console.log(`${name} doesn't come`, error));
    if (Window) this.register(name, Window);
    const isWanted = this.coming.delete(request);
    try {
      // Before the wait ends: nobody may take the moment between for the end of all windows.
      if (isWanted && Window) this.open(name, ...args);
      else if (isWanted) this.open('RestartWindow');
    } finally {
      endWait();
    }
  }

  private closeCallback(window: BaseWindow): void {
    this.delete(window);
    window.onClose?.();
    quarvel.environment?.onCloseWindow(window.name);
    for (const callback of window.closeAnimationCallbacks.splice(0)) callback();
    window.removeFromParent();
    while (!this.isActive() && this.onAllClosed.length > 0) this.onAllClosed.shift()!();
    // What has just closed may have opened another window, which is waited for too.
    setTimeout(() => this.notifyMetha(), 0);
  }

  /** Lets the flow go on that waits for all windows to close. */
  private notifyMetha(): void {
    const { metha, bundleLoader } = quarvel;
    const goOn = metha.onceNoWindowsListener;
    if (this.isActive() || !goOn) return;
    metha.onceNoWindowsListener = undefined;
    goOn();
    if (!metha.isFocused()) bundleLoader.clearUnusedResources();
  }
}

function callAll(listeners: Record<string, () => void>): void {
  for (const listener of Object.values(listeners)) listener();
}
