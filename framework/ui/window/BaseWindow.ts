import {
  delay,
  director,
  forgetListeners,
  listenMouse,
  listenTouch,
  Node,
  sequence,
  show,
  type Touch,
} from '../../../engine';
import { throwAsync } from '../../core/errors/throwAsync';
import { unique } from '../../core/unique';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { runningContent } from '../scene/SceneContent';
import { createSpinner, waitWindowStyle } from './createSpinner';
import type { ShadowOptions } from './ShadowView';
import { swallowEarlyTap } from './swallowEarlyTap';
import { swallowSecondTap } from './swallowSecondTap';
import { windowStyle } from './windowStyle';

/**
 * Life cycle of a window: it covers the scene, loads its bundles, is built, shown and hidden, and closes once. Open a
 * subclass with `quarvel.windows.open(MyWindow, …)`; the arguments are passed to its constructor.
 */
export abstract class BaseWindow extends Node {
  static readonly Z_ORDER = 21;

  override name = 'window';
  closed = false;
  /** False until the window is built. An incomplete window is removed instead of shown. */
  initializedSuccess = false;
  isBundlesLoaded = false;
  bundles: string[] = [];
  closeAnimationCallbacks: (() => void)[] = [];
  onClose?: () => void;
  /** Handles the back key; undefined when it may not close the window. */
  closeByBackButton?: () => void;

  /** True for the overlay of a forced hint. With `windowForce`, it keeps an open window visible. */
  readonly isForce: boolean = false;
  readonly windowForce: boolean = false;
  /** True for windows that don't count as open. */
  readonly isAside: boolean = false;
  /** True for windows that also open in the level editor's scene. */
  readonly editorWindow: boolean = false;
  /** True to cover the whole scene instead of its content. */
  protected readonly parentScene: boolean = false;
  protected readonly touchPauseTime: number = windowStyle.touchPauseTime;

  private loading?: Node;

  /** Windows opened by name may get more arguments than they declare. `Node` would take them for its texture. */
  constructor() {
    super(undefined);
  }

  // For subclasses

  /** Returns the bundles that the window needs besides "windows". */
  protected listBundles(): string[] {
    return [];
  }
  /** Loads everything that the window needs to be built. */
  protected load(onSuccess: () => void, onFailure: () => void): void {
    const { bundleLoader } = quarvel;
    bundleLoader.lateSheets.whenHere(() => bundleLoader.loadBundles(this.bundles, { onSuccess, onFailure }));
  }
  /** Builds the content. */
  protected abstract onWindowLoaded(): void;
  abstract popUpAnimation(): void;
  abstract closeAnimation(done: () => void): void;
  protected abstract getShadow(): ShadowOptions | false | undefined;
  protected abstract onTouchStart(touch: Touch): boolean;
  protected onTouchEnd(_touch: Touch): void {}
  /** Returns the time from closing until the scene is idle, in milliseconds. */
  closeDuration(): number {
    return windowStyle.closeAnimation.duration;
  }

  /** Called whenever the window becomes visible. */
  protected onShow(): void {}
  /** Called whenever another window covers this one. */
  protected onHide(): void {}
  beforeCloseAnimation(next: () => void): void {
    next();
  }

  // Life cycle

  /** Adds the window to the running scene. Called once by `Windows`. */
  open(): void {
    const scene = director.scene as (Node & { windowsContainer?: boolean }) | undefined;
    const parent = this.parentScene || scene?.windowsContainer ? scene : runningContent();
    (quarvel.windows.emulatorScene ?? parent!).addChild(this, BaseWindow.Z_ORDER);
    this.adjustBaseWindow();
    quarvel.windows.add(this);
    this.applyTouch();
    quarvel.eventBus.on('changeSceneSize', () => this.adjustBaseWindow(), this);
    const season = quarvel.skins?.getBundle() ?? 'windows';
    this.bundles = unique([...this.listBundles(), season, 'windows']).filter((name) => bundles[name]);
    this.load(
      this.createListener(() => {
        this.hideLoading();
        this.runWindow();
      }),
      this.createListener(() => {
        this.deleteSelf();
        quarvel.windows.open('RestartWindow');
      }),
    );
    if (!this.isBundlesLoaded && this.parent) this.showLoading();
  }

  /** Shows the window if it is on top. Called again when windows above it close. */
  displaySelf(): void {
    if (quarvel.windows.currentWindow() !== this) return;
    // Blocks touches behind the window also while it loads.
    this.visible = true;
    if (!this.isBundlesLoaded) return;
    const shadow = this.getShadow();
    if (shadow) quarvel.windows.onShowShadow(shadow);
    quarvel.environment?.onOpenWindow(this.name);
    this.popUpAnimation();
    this.onShow();
  }

  /** Hides the window temporarily, so that the scene is visible. */
  hideSelf(): void {
    if (quarvel.windows.currentWindow() !== this) return;
    this.visible = false;
    if (this.getShadow()) quarvel.windows.onHideShadow();
    this.onHide();
  }

  /** Called when another window opens above. */
  cover(): void {
    this.visible = false;
    quarvel.windows.onHideShadow();
    if (this.initializedSuccess) this.onHide();
  }

  /** For answers that may arrive after the player has closed the window. */
  closeIfOpen(): void {
    if (!this.closed) this.close();
  }

  close(): void {
    if (this.closed) {
      throwAsync(`Closing already closed window: ${this.name}`);
      return;
    }
    if (!this.isBundlesLoaded) return;
    quarvel.bundleLoader.deleteBundles(this.bundles);
    quarvel.windows.remove(this);
  }

  /** Removes all listeners of the window. Called once, when it begins to close. */
  stop(): void {
    this.runForAllChildren(forgetListeners, { selfRun: true });
    if (this.pausesTouches()) swallowSecondTap(this, this.touchPauseTime);
  }

  /** Removes the window without closing it. */
  protected deleteSelf(): void {
    quarvel.windows.delete(this);
    this.removeFromParent();
  }

  private runWindow(): void {
    this.isBundlesLoaded = true;
    this.onWindowLoaded();
    if (this.initializedSuccess) {
      if (this.pausesTouches()) swallowEarlyTap(this, this.touchPauseTime);
      this.displaySelf();
      return;
    }
    this.deleteSelf();
    if (quarvel.config.debugMode) throw new Error(`Window ${this.name} was not built: onWindowLoaded must call super`);
  }

  private pausesTouches(): boolean {
    return !this.isForce && !this.isAside;
  }

  /** Covers the whole screen at any scale of the scene's content. */
  protected adjustBaseWindow(): void {
    const { parent } = this;
    const { width, height } = director.size;
    if (!parent) return;
    const { scaleX, scaleY } = parent;
    this.setScale(1 / scaleX, 1 / scaleY);
    this.setContentSize(width, height);
    this.setPosition((parent.width * scaleX - width) / 2 / scaleX, (parent.height * scaleY - height) / 2 / scaleY);
    this.loading?.setPosition(width / 2, height / 2);
  }

  /** Blocks touches and mouse events behind the window. */
  private applyTouch(): void {
    const stopWhenVisible = (mouse: { stop(): void }) => {
      if (this.visible) mouse.stop();
    };
    listenTouch(this, {
      onBegan: (touch) => this.onTouchStart(touch),
      onEnded: (touch) => this.onTouchEnd(touch),
    });
    listenMouse(this, { onMove: stopWhenVisible, onWheel: stopWhenVisible });
  }

  private showLoading(): void {
    this.loading = createSpinner();
    this.loading.visible = false;
    this.loading.runAction(sequence(delay(waitWindowStyle.delay), show()));
    this.put(this.loading);
  }
  private hideLoading(): void {
    this.loading?.removeFromParent();
    this.loading = undefined;
  }
}
