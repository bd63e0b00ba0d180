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
import { windowStyle } from './windowStyle';

/**
 * The life of a window: it covers the scene, waits for its bundles, is built, shown and hidden, and closes once.
 * A concrete window takes its arguments in its constructor, and is opened with `quarvel.windows.open(ItsClass, …)`.
 */
export abstract class BaseWindow extends Node {
  static readonly Z_ORDER = 21;

  override name = 'window';
  closed = false;
  /** A window that was never built properly is taken away instead of shown. */
  initializedSuccess = false;
  isBundlesLoaded = false;
  bundles: string[] = [];
  closeAnimationCallbacks: (() => void)[] = [];
  onClose?: () => void;
  /** What the back key does; nothing when it may not close the window. */
  closeByBackButton?: () => void;

  /** A tutorial that points at something; over an open window it leaves that one visible. */
  readonly isForce: boolean = false;
  readonly windowForce: boolean = false;
  /** Doesn't count among the open windows. */
  readonly isAside: boolean = false;
  /** Lies over the whole scene instead of its content. */
  protected readonly parentScene: boolean = false;

  private loading?: Node;

  /** Whoever opens a window by its name may tell it more than it asks for: that is no picture for the node. */
  constructor() {
    super(undefined);
  }

  // What a concrete window says

  /** The bundles that it needs besides "windows". */
  protected listBundles(): string[] {
    return [];
  }
  /** Waits for whatever must be there before the window can be built. */
  protected load(onSuccess: () => void, onFailure: () => void): void {
    const { bundleLoader } = quarvel;
    bundleLoader.lateSheets.whenHere(() => bundleLoader.loadBundles(this.bundles, { onSuccess, onFailure }));
  }
  /** Builds what the window shows. */
  protected abstract onWindowLoaded(): void;
  abstract popUpAnimation(): void;
  abstract closeAnimation(done: () => void): void;
  protected abstract getShadow(): ShadowOptions | false | undefined;
  protected abstract onTouchStart(touch: Touch): boolean;
  protected onTouchEnd(_touch: Touch): void {}
  /** Milliseconds until the scene is at rest after the window has gone. */
  closeDuration(): number {
    return windowStyle.closeAnimation.duration;
  }

  /** Every time the window becomes visible. */
  protected onShow(): void {}
  /** Every time another window covers it. */
  protected onHide(): void {}
  beforeCloseAnimation(next: () => void): void {
    next();
  }

  // Life

  /** Puts the window over the running scene. Called once, by the stack of windows. */
  open(): void {
    const scene = director.scene as (Node & { windowsContainer?: boolean }) | undefined;
    const parent = this.parentScene || scene?.windowsContainer ? scene : runningContent();
    parent!.addChild(this, BaseWindow.Z_ORDER);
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

  /** Shows the window if it is the top one; again and again, as windows above it close. */
  displaySelf(): void {
    if (quarvel.windows.currentWindow() !== this) return;
    // Also while it loads, nothing behind it may be touched.
    this.visible = true;
    if (!this.isBundlesLoaded) return;
    const shadow = this.getShadow();
    if (shadow) quarvel.windows.onShowShadow(shadow);
    quarvel.environment?.onOpenWindow(this.name);
    this.popUpAnimation();
    this.onShow();
  }

  /** Lets the player see the scene for a while. */
  hideSelf(): void {
    if (quarvel.windows.currentWindow() !== this) return;
    this.visible = false;
    if (this.getShadow()) quarvel.windows.onHideShadow();
    this.onHide();
  }

  /** Another window opens above. */
  cover(): void {
    this.visible = false;
    quarvel.windows.onHideShadow();
    if (this.initializedSuccess) this.onHide();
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

  /** The window no longer hears touches. */
  stop(): void {
    this.runForAllChildren(forgetListeners, { selfRun: true });
  }

  /** Takes the window away without any of the steps of a close. */
  protected deleteSelf(): void {
    quarvel.windows.delete(this);
    this.removeFromParent();
  }

  private runWindow(): void {
    this.isBundlesLoaded = true;
    this.onWindowLoaded();
    if (this.initializedSuccess) {
      this.displaySelf();
      return;
    }
    this.deleteSelf();
    if (quarvel.config.debugMode) throw new Error(`The window ${this.name} was never built`);
  }

  /** Covers the whole screen, however the scene's content is scaled. */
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

  /** Nothing behind a window hears touches or the mouse. */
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
    this.loading.setPosition(this.width / 2, this.height / 2);
    this.loading.runAction(sequence(delay(waitWindowStyle.delay), show()));
    this.addChild(this.loading);
  }
  private hideLoading(): void {
    this.loading?.removeFromParent();
    this.loading = undefined;
  }
}
