import { director, type Node, roundEven, Scene } from '../../../engine';
import { findSource } from '../../core/platform/sources';
import type { DisplayRequest, Step } from '../../flow/Metha';
import { quarvel } from '../../quarvel';
import { ShadowView } from '../window/ShadowView';
import { FilmEffect, type FilmEndOptions, type FilmOptions } from './FilmEffect';
import { getSceneOffsetY } from './getSceneOffsetY';
import { getSceneSize } from './getSceneSize';
import { SceneBackground } from './SceneBackground';
import { SceneContent } from './SceneContent';
import { type EdgeView, sceneHud, shiftEdgeView } from './SceneHud';
import { type BackgroundStyle, type MusicStyle, sceneStyle } from './sceneStyle';

/**
 * Base class of all scenes. It has a content of fixed height in the middle of the window, a background, the shadow
 * below windows, the counters at the edges, and music. Subclasses add their nodes to `this.scene`. A `SceneProxy` loads
 * the bundles and creates the scene.
 */
export class FixedWidthScene extends Scene {
  /** Bundles that the class needs. A function gets the constructor's arguments. */
  static readonly BUNDLES: readonly string[] | ((...args: never[]) => readonly string[]) = [];
  /** True for scenes that use a wider screen than others. */
  static readonly IS_WIDE: boolean = false;

  /** True when a resize may interrupt the running flow. False during a change of scenes. */
  static canDistractChangeSize = false;
  /** Set when a resize has to be handled later. */
  static changedOrientation = false;
  static changedSize = false;

  readonly scene = new SceneContent();
  needDisplayIntro = true;
  upMenuButtons?: EdgeView;
  upMenuBar?: EdgeView;
  downToolBar?: EdgeView;
  sceneBundles?: string[];
  isWide = false;
  /** True when another scene is about to replace this one. */
  replacing = false;
  protected background?: SceneBackground;
  protected readonly bgScaleMargin: number = 1;
  private currentOrientation = calcOrientation();
  /** True when the screen was turned behind a window, so that the scene must still be recreated. */
  private isRefreshPending = false;
  private readonly film: FilmEffect;

  constructor(readonly sceneName: string) {
    super();
    quarvel.wideMode.refresh();
    quarvel.environment.setScene(sceneName);
    const { scene } = this;
    const { width, height } = getSceneSize();
    scene.sceneName = sceneName;
    scene.setContentSize2(width, height);
    scene.setAnchorPoint2();
    scene.setPositionRound(this.width / 2, this.height / 2);
    scene.addChild(new ShadowView(scene), ShadowView.Z_ORDER);
    this.addChild(scene);
    this.film = new FilmEffect(this, scene);
  }

  // For subclasses

  /** Adds nodes that depend on the background and lie below the menu bar. */
  protected ctorCustomize(): void {}
  protected getBackgroundStyles(): BackgroundStyle | false {
    return quarvel.skins.getSlot<BackgroundStyle>('sceneBg') ?? sceneStyle.background;
  }
  protected getAudioStyles(): MusicStyle {
    return sceneStyle.sound;
  }
  protected displayIntro(done: () => void): void {
    done();
  }
  /**
   * Returns an action that recreates the scene after a change of the orientation. Most scenes only adapt their size.
   */
  protected getRefreshSceneActionOnChangeSize(): Step | undefined {
    return undefined;
  }
  /**
   * Places the nodes for the size of `this.scene`. Scenes with this method also call it in their constructor, and keep
   * running while the window changes. Other scenes are only scaled.
   */
  protected placeParts?(): void;
  /** Called when the closing transition starts. */
  onTransitionAnimationDidStart(): void {
    quarvel.audio.fadeOut();
  }
  /** Called when a change to another scene starts. */
  onReplace(): void {}
  /** Called after the last window has closed. */
  onShow(): void {}
  /** Handles the back key when no window is open. */
  closeAction(): void {
    const { metha } = quarvel;
    if (!metha.isFocused()) metha.display({ focus: 'closeScene', action: (next) => metha.gotoMainScene(next) });
  }

  // Life cycle

  /** Finishes the scene after its constructor. Called by the proxy. */
  build(): void {
    const style = this.getBackgroundStyles();
    if (style) this.background = new SceneBackground(this.scene, style, this.bgScaleMargin);
    this.ctorCustomize();
    this.addMenuBar();
    quarvel.windows.reset();
    quarvel.windows.onLastClosed = this.createListener(() => this.onShow());
    const { res, delay: wait = 0 } = this.getAudioStyles();
    this.runAfter(wait, () => quarvel.audio.insertDisk(res));
  }

  override onExit(): void {
    super.onExit();
    quarvel.bundleLoader.clearUnusedResources();
  }

  playIntro(): void {
    this.needDisplayIntro = false;
    quarvel.metha.display({ focus: 'Scene.intro', action: (next) => this.displayIntro(next) });
  }

  /** Creates or recreates the controls at the edges. */
  addMenuBar(): void {
    const { scene } = this;
    const offset = this.getMenuOffset();
    const isAgain = this.upMenuBar !== undefined;
    this.upMenuButtons?.removeFromParent();
    this.upMenuButtons = sceneHud.createControlButtons?.({ offsetY: offset, isAgain });
    if (this.upMenuButtons) {
      this.upMenuButtons.deltaY = offset;
      scene.addChild(this.upMenuButtons, 2);
    }
    const buttons = this.upMenuButtons;
    const width = buttons ? buttons.x - buttons.width / 2 : scene.width;
    this.upMenuBar?.removeFromParent();
    this.upMenuBar = sceneHud.createMenuBar?.({ width, content: scene, offsetY: offset, isAgain });
    if (this.upMenuBar) this.upMenuBar.deltaY = offset;
  }

  /** Displays a flow as soon as the focus is free, unless the player has left the scene by then. */
  protected displayWhenFree(request: Omit<DisplayRequest, 'filter'>): void {
    quarvel.metha.displayWhenFreeFocus({ ...request, filter: () => !this.replacing });
  }

  createFilmEffect(options?: FilmOptions): void {
    this.film.create(options);
  }
  removeFilmEffect(options?: FilmEndOptions): void {
    this.film.remove(options);
  }

  // Size

  override onChangeSize({ force = false } = {}): void {
    if (this.placeParts) {
      this.fitContent();
      // Before the resize event: an open hint then finds its control in the new place.
      this.placeParts();
    }
    // Where the site's own bars resize the frame again and again, an unturned scene is only scaled.
    const isUnturned = calcOrientation() === this.currentOrientation;
    const isOnlyScaled = isUnturned && !this.isRefreshPending && findSource().jumpyFrame;
    if (this.refreshOnTurn(force && !isOnlyScaled)) return;
    const { scene } = this;
    if (quarvel.metha.isFocused() && !FixedWidthScene.canDistractChangeSize) FixedWidthScene.changedSize = true;
    this.setContentSize(roundEven(director.size.width), roundEven(director.size.height));
    scene.resizeScale = Math.min(1, director.size.width / scene.width);
    scene.setScale(scene.resizeScale);
    scene.setPositionRound(this.width / 2, this.height / 2);
    // The camera of a film effect returns to this position.
    scene.basePosition = scene.getPosition();
    this.background?.updateScale();
    this.film.resize();
    const menuOffset = this.getMenuOffset();
    shiftEdgeView(this.upMenuBar, menuOffset);
    shiftEdgeView(this.upMenuButtons, menuOffset);
    shiftEdgeView(this.downToolBar, -getSceneOffsetY(scene));
    quarvel.notification?.remove({ onResize: true });
    quarvel.eventBus.trigger('changeSceneSize');
  }

  /** Returns the height of the visible bands above and below the content: 0 except on narrow screens. */
  protected getBandHeight(): number {
    return Math.max(0, getSceneOffsetY(this.scene));
  }

  /** Resizes the content to the window and recreates its controls. For scenes that adapt their layout. */
  protected fitContent(): void {
    const { width, height } = getSceneSize();
    quarvel.wideMode.refresh();
    this.scene.setContentSize2(width, height);
    this.addMenuBar();
    this.background?.node.setPosition(width / 2, height / 2);
  }

  /** Recreates the scene after a change of the orientation, if the scene supports that. Returns true when it does. */
  private refreshOnTurn(force: boolean): boolean {
    const orientation = calcOrientation();
    if (orientation === this.currentOrientation && !force) return false;
    this.currentOrientation = orientation;
    this.isRefreshPending = false;
    const refresh = this.getRefreshSceneActionOnChangeSize();
    if (!refresh) return false;
    const { metha, eventLogger, windows, forces } = quarvel;
    // A forced hint at a control of the scene ends with the scene and is shown again.
    if (windows.isActive() && !forces.isPointingAtScene()) {
      this.waitForWindows();
      return false;
    }
    const isFocused = metha.isFocused();
    if (isFocused && !FixedWidthScene.canDistractChangeSize) {
      FixedWidthScene.changedOrientation = true;
      return true;
    }
    FixedWidthScene.canDistractChangeSize = false;
    const request = {
      focus: `refreshSceneOnChangeSize${Date.now()}`,
      action: (next: () => void) => {
        eventLogger.logEvent('refreshscene_changesize');
        refresh(next);
      },
    };
    if (isFocused) metha.distract(request);
    else metha.display(request);
    return true;
  }

  /**
   * Lets an open window take the new shape. The scene behind it stays in the middle, and is recreated when the focus is
   * free.
   */
  private waitForWindows(): void {
    FixedWidthScene.changedOrientation = true;
    this.isRefreshPending = true;
    const shift = (getSceneSize().width - this.scene.width) / 2;
    for (const node of this.scene.children) node.x += shift;
    this.fitContent();
  }

  private getMenuOffset(): number {
    return Math.max(0, getSceneOffsetY(this.scene) - sceneHud.minOffset);
  }
}

/** Returns 0 for landscape, 1 for portrait and square windows. */
function calcOrientation(): 0 | 1 {
  return quarvel.config.isNative || window.innerWidth > window.innerHeight ? 0 : 1;
}

export const isFixedWidthScene = (scene: Node | undefined): scene is FixedWidthScene =>
  scene instanceof FixedWidthScene;
