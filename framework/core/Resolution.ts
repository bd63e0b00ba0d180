import { director, type Size } from '../../engine';
import { quarvel } from '../quarvel';
import { calculateSceneSize } from './calculateSceneSize';
import { measurePage } from './measurePage';
import { noop } from './noop';
import { once } from './once';
import { device } from './platform/device';
import { findSource } from './platform/sources';
import { SIZES } from './styles/SIZES';

export interface LayoutOptions {
  /** Raises or lowers the maximum width of scenes from now on. */
  sceneMaxWidthOverride?: number;
  width?: number;
  height?: number;
}

/** Sizes below this occur only while the browser window is opening or closing. */
const SMALLEST_WINDOW = 150;
const STABLE_DELAY = 500;
/**
 * Browsers show or hide their toolbars for some seconds after the start, and the keyboard after typing. Some don't emit a
 * resize event for it.
 */
const RECHECKS = [1000, 4000];

/** Fits the scene and the canvas to the browser window. */
class ResolutionService {
  /** Height of the platform's own bars, subtracted from the window's height. */
  decCanvasHeight = 0;
  canvasTop = '';

  private readonly changeListeners: (() => void)[] = [];
  private stableCallbacks: (() => void)[] = [];
  private stableTimeout?: ReturnType<typeof setTimeout>;
  private canvas?: HTMLCanvasElement;
  /** Size of the page without a phone's keyboard. */
  private page: Size = { width: 0, height: 0 };
  /** Undefined until a phone's browser was held in the right orientation once. */
  private rightOrientation?: boolean;
  /** Shows or hides the page's request to turn the phone. */
  onWrongOrientation: (isWrong: boolean) => void = noop;

  setupResolution(canvas: HTMLCanvasElement): void {
    this.canvas = canvas;
    window.addEventListener('resize', () => this.setupDesignResolution());
    window.addEventListener('focusout', () => this.onTyped());
    this.setupDesignResolution();
    this.recheckSize();
  }

  setupDesignResolution(options: LayoutOptions = {}): void {
    if (options.sceneMaxWidthOverride) SIZES.SCENE_MAX_WIDTH = options.sceneMaxWidthOverride;
    this.page = measurePage(this.page);
    this.layOut(options, this.page.height - window.innerHeight);
  }

  /** A phone's keyboard, whose height in pixels is `keyboard`, makes the scene lower, not smaller. */
  private layOut(options: LayoutOptions, keyboard: number): void {
    const width = options.width ?? this.page.width;
    const fullHeight = options.height ?? this.page.height;
    if (Math.min(width, fullHeight) < SMALLEST_WINDOW || !this.checkOrientation(width, fullHeight)) return;
    const height = fullHeight > this.decCanvasHeight ? fullHeight - this.decCanvasHeight : fullHeight;
    quarvel.info?.setKeyValue('resolution', { width, height });
    const scene = calculateSceneSize({ width, height });
    scene.height *= 1 - keyboard / height;
    this.placeCanvas({ width, height: height - keyboard }, scene);
    director.setDesignSize(scene.width, scene.height);
    this.onResolutionChanged();
  }

  /** Asks the player to turn the phone, for a scene that can't be drawn in the wrong orientation at all. */
  insistOnOrientation(): void {
    if (canBlockOrientation() && !isRightOrientation(window.innerWidth, window.innerHeight))
      this.onWrongOrientation(true);
  }

  afterResolutionChanged(callback: () => void): void {
    this.changeListeners.push(callback);
  }

  /** Calls back once, as soon as the window's size hasn't changed for half a second. */
  whenResolutionStable(callback: () => void): void {
    this.stableCallbacks.push(once(callback));
    this.stableTimeout ??= setTimeout(() => this.onResolutionStable(), STABLE_DELAY);
  }

  /** Uses the whole page while the keyboard is still closing: a scene that opens meanwhile is built for that size. */
  private onTyped(): void {
    if (window.innerHeight !== this.page.height) this.layOut({}, 0);
    this.recheckSize();
  }

  private recheckSize(): void {
    for (const delay of RECHECKS)
      setTimeout(() => {
        if (window.innerHeight !== this.page.height) this.setupDesignResolution();
      }, delay);
  }

  private onResolutionChanged(): void {
    for (const listener of this.changeListeners) listener();
    clearTimeout(this.stableTimeout);
    this.stableTimeout = setTimeout(() => this.onResolutionStable(), STABLE_DELAY);
  }

  private onResolutionStable(): void {
    this.stableTimeout = undefined;
    const callbacks = this.stableCallbacks;
    this.stableCallbacks = [];
    for (const callback of callbacks) callback();
  }

  /** Centres the canvas in the proportions of the scene; the page's background fills both sides. */
  private placeCanvas(window: { width: number; height: number }, scene: { width: number; height: number }): void {
    const scale = Math.min(window.width / scene.width, window.height / scene.height);
    const width = Math.round(scene.width * scale);
    const height = Math.round(scene.height * scale);
    const { style } = this.canvas!;
    style.left = `${Math.round((window.width - width) / 2)}px`;
    style.top = this.canvasTop || '0';
    style.width = `${width}px`;
    style.height = `${height}px`;
    director.setCanvasSize(width, height);
  }

  /** Returns false while a phone is held in the wrong orientation: the scene then keeps its size. */
  private checkOrientation(width: number, height: number): boolean {
    const isRight = isRightOrientation(width, height);
    if (this.rightOrientation === undefined && !(canBlockOrientation() && isRight)) return true;
    this.rightOrientation = isRight;
    this.onWrongOrientation(!isRight);
    return isRight;
  }
}

function isRightOrientation(width: number, height: number): boolean {
  return quarvel.config.orientation === 'horizontal' ? width > height : width < height;
}

/** True in browsers on phones and Android tablets. iPads and the app show the game in both orientations. */
function canBlockOrientation(): boolean {
  const isPhone = findSource().phonesOnly || (device.isMobile && !device.isIpad);
  return isPhone && !quarvel.config.isNative;
}

export const Resolution = new ResolutionService();
