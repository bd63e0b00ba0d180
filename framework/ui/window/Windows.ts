import type { Node } from '../../../engine';
import { throwAsync } from '../../core/errors/throwAsync';
import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import type { BaseWindow } from './BaseWindow';
import type { ShadowOptions } from './ShadowView';

/** Any window class, with any constructor arguments. */
export type WindowClass = new (...args: never[]) => BaseWindow;

/**
 * The stack of open windows. Only the top one is visible, above a shadow that dims the scene. Closing it shows the one
 * below; after the last one, the flow that opened them continues.
 */
export class Windows {
  /** Open windows, the lowest first. */
  list: BaseWindow[] = [];
  /** Set by the interface editor (`wysiwygMode`): the simulated screen that contains all windows. */
  emulatorScene?: Node;
  /** Called when the first window opens, and shortly after the last one has closed. Each listener has its own key. */
  readonly onOpenListeners: Record<string, () => void> = {};
  readonly onCloseListeners: Record<string, () => void> = {};
  /** Wait windows, which don't count as open. */
  private readonly aside = new Set<BaseWindow>();
  private onAllClosed: (() => void)[] = [];
  private readonly classes: Record<string, WindowClass> = {};
  /** Loaders for the code of rarely opened windows, and the requests in progress. */
  private readonly late: Record<string, () => Promise<WindowClass>> = {};
  private readonly coming = new Set<object>();

  /** Set by the shadow of the running scene. */
  onShowShadow: (options?: ShadowOptions) => void = noop;
  onHideShadow: () => void = noop;
  onMoveShadowUp: () => void = noop;
  onMoveShadowDown: () => void = noop;
  /** Set by the running scene; called when it becomes visible again. */
  onLastClosed: () => void = noop;

  /** Registers a window by name, so that models can open it without importing it. */
  register(name: string, Window: WindowClass): void {
    this.classes[name] = Window;
  }
  /**
   * Registers a window whose code is loaded when it is first opened. The module must export the class under the same
   * name:
   *
   *     windows.registerLate('LanguagesWindow', () => import('./LanguagesWindow'));
   */
  registerLate<Name extends string>(name: Name, load: () => Promise<Record<Name, WindowClass>>): void {
    this.late[name] = async () => (await load())[name];
  }
  /**
   * Loads the code of all late windows in the background, so that they open at once and also offline. Stops at the
   * first failure; the others are loaded when they are opened.
   */
  async fetchLate(): Promise<void> {
    for (const [name, load] of Object.entries(this.late))
      if (!(name in this.classes)) this.register(name, await load());
  }
  isRegistered(name: string): boolean {
    return name in this.classes || name in this.late;
  }

  /**
   * Opens a window by class or name. If its code and bundles are loaded, it is visible before this returns. An unknown
   * name is reported, and the waiting flow continues. It also continues in the level editor's scene, where only windows
   * with `editorWindow` open: for any other class, this returns undefined there.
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
      throwAsync(`Unknown window: ${window}`);
      setTimeout(() => this.notifyMetha(), 0);
      return undefined;
    }
    const opened = new Window(...(args as never[]));
    if (quarvel.environment.isEditorScene() && !opened.editorWindow) {
      setTimeout(() => this.notifyMetha(), 0);
      return undefined;
    }
    opened.open();
    return opened;
  }

  currentWindow(): BaseWindow | undefined {
    return this.list.at(-1);
  }
  isActive(): boolean {
    return this.list.length > 0 || this.isWaiting();
  }
  /** True while the player can only wait. */
  isBlocked(): boolean {
    return this.isWaiting() || this.aside.size > 0;
  }
  /** True while the code of an opened window is loading. */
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
  /** Clears the stack after a change of scenes. */
  reset(): void {
    this.list = [];
    this.aside.clear();
    this.coming.clear();
    this.onAllClosed = [];
    this.onHideShadow();
  }

  /** Adds a new window to the stack. */
  add(window: BaseWindow): void {
    if (!quarvel.metha.isFocused()) quarvel.metha.debugMessage('Trying to show window without user focus!');
    if (window.isAside) {
      this.aside.add(window);
      return;
    }
    const covered = this.currentWindow();
    if (covered && window.windowForce) this.onMoveShadowUp();
    else if (covered) covered.cover();
    this.list.push(window);
    this.showWindow();
    if (this.list.length === 1 && !window.isForce) callAll(this.onOpenListeners);
  }

  /** Closes a window, with its animation if it is on top. */
  remove(window: BaseWindow): void {
    if (window.closed) return;
    window.closed = true;
    window.stop();
    window.beforeCloseAnimation(() => {
      if (window === this.currentWindow()) window.closeAnimation(() => this.closeCallback(window));
      else this.closeCallback(window);
    });
  }

  /** Removes a window from the stack without closing it. */
  delete(window: BaseWindow): void {
    const wasCurrent = window === this.currentWindow();
    this.aside.delete(window);
    this.list = this.list.filter((other) => other !== window);
    if (!wasCurrent) return;
    if (window.windowForce) this.onMoveShadowDown();
    if (this.list.length > 0) {
      if (!window.windowForce) this.showWindow();
      return;
    }
    this.onHideShadow();
    this.onLastClosed();
    setTimeout(() => {
      if (!this.isActive()) callAll(this.onCloseListeners);
    }, window.closeDuration());
  }

  /** Loads the code of a window while the player waits. If it fails, only a restart is offered. */
  private async openLate(name: string, args: unknown[]): Promise<void> {
    const request = {};
    this.coming.add(request);
    const endWait = quarvel.bundleLoader.addBlockWindow();
    const Window = await this.late[name]!().catch(
      (error) => void console.log(`Loading the code of ${name} failed`, error),
    );
    if (Window) this.register(name, Window);
    const isWanted = this.coming.delete(request);
    try {
      // Open it before the wait ends, or the flow would take the gap for the end of all windows.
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
    // A closing window may open another one, which must be waited for too.
    setTimeout(() => this.notifyMetha(), 0);
  }

  /** Continues the flow that waits until all windows have closed. */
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
