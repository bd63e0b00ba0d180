import { director } from '../../engine';
import { quarvel } from '../quarvel';
import { calculateSceneSize } from './calculateSceneSize';
import { noop } from './noop';
import { once } from './once';
import { calcSource } from './platform/calcSource';
import { device } from './platform/device';
import { SIZES } from './styles/SIZES';

export interface LayoutOptions {
  /** From now on scenes may be so wide. */
  sceneMaxWidthOverride?: number;
  width?: number;
  height?: number;
}

/** A smaller window is one that is just being opened or closed. */
const SMALLEST_WINDOW = 150;
const STABLE_DELAY = 500;
/** Browsers move their bars about for a while after the start. */
const RECHECKS = [1000, 4000];

/** Fits the scene to the window, whatever the player does with it. */
class ResolutionService {
  /** A platform's own bars take so much of the window's height. */
  decCanvasHeight = 0;
  canvasTop = '';

  private readonly changeListeners: (() => void)[] = [];
  private stableCallbacks: (() => void)[] = [];
  private stableTimeout?: ReturnType<typeof setTimeout>;
  private canvas?: HTMLCanvasElement;
  private currentHeight = 0;
  /** Unknown until a page in a phone's browser was held the right way once. */
  private rightOrientation?: boolean;
  /** Turns the page's layer that asks to turn the phone on and off. */
  onWrongOrientation: (isWrong: boolean) => void = noop;

  setupResolution(canvas: HTMLCanvasElement): void {
    this.canvas = canvas;
    window.addEventListener('resize', () => this.setupDesignResolution());
    this.setupDesignResolution();
    for (const delay of RECHECKS)
      setTimeout(() => {
        if (window.innerHeight !== this.currentHeight) this.setupDesignResolution();
      }, delay);
  }

  setupDesignResolution(options: LayoutOptions = {}): void {
    if (options.sceneMaxWidthOverride) SIZES.SCENE_MAX_WIDTH = options.sceneMaxWidthOverride;
    const width = options.width ?? window.innerWidth;
    this.currentHeight = window.innerHeight;
    const fullHeight = options.height ?? window.innerHeight;
    if (Math.min(width, fullHeight) < SMALLEST_WINDOW || !this.checkOrientation(width, fullHeight)) return;
    const height = fullHeight > this.decCanvasHeight ? fullHeight - this.decCanvasHeight : fullHeight;
    quarvel.info?.setKeyValue('resolution', { width, height });
    const scene = calculateSceneSize({ width, height });
    this.placeCanvas({ width, height }, scene);
    director.setDesignSize(scene.width, scene.height);
    this.onResolutionChanged();
  }

  /** Asks to turn the phone, for a scene that needs its shape from the first sight on. */
  insistOnOrientation(): void {
    if (canBlockOrientation() && !isRightOrientation(window.innerWidth, window.innerHeight))
      this.onWrongOrientation(true);
  }

  /** Called after every change. */
  afterResolutionChanged(callback: () => void): void {
    this.changeListeners.push(callback);
  }

  /** Called once, when the window has kept its size for a moment. */
  whenResolutionStable(callback: () => void): void {
    this.stableCallbacks.push(once(callback));
    this.stableTimeout ??= setTimeout(() => this.onResolutionStable(), STABLE_DELAY);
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

  /** The canvas keeps the scene's shape; the page's own picture fills what remains at both sides. */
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

  /** False when a phone is held the wrong way: then everything stays as it is until it is turned back. */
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

/** Platforms open these pages on phones alone, whatever the browser calls itself. */
const sourcesOnPhones = ['mobile_ok', 'mobile_mm', 'sp_mbga'];

/** What was made for the app is laid out for both ways to hold a phone, also when a browser shows it. */
function canBlockOrientation(): boolean {
  if (quarvel.config.isNative) return false;
  return sourcesOnPhones.includes(calcSource()) || device.isMobile;
}

export const Resolution = new ResolutionService();
