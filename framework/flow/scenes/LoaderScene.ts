import { director, fadeIn, Node, resources, Scene, Sprite, scaleTo, TiledSprite } from '../../../engine';
import { noop } from '../../core/noop';
import { device } from '../../core/platform/device';
import { findSource } from '../../core/platform/sources';
import { addFonts } from '../../core/styles/addFonts';
import { COLORS } from '../../core/styles/COLORS';
import { DECORATORS } from '../../core/styles/DECORATORS';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { wait } from '../../core/wait';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import type { Download } from '../../resources/Download';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { getLoadingText } from './getLoadingText';
import { type LoadingAnimation, LoadingAnimations } from './LoadingAnimations';
import { LoadingBar } from './LoadingBar';

addFonts({ LOADING_TEXT: { size: 45, color: COLORS.WHITE, stroke: DECORATORS.IMAGE_FONT_STROKE } });

export const loaderSceneStyle = styleTable('LoadingScene', {
  /** `x` is the distance from the middle of the screen, and `initialX` that of the first moments. */
  bar: { x: 0, initialX: undefined as number | undefined, y: 80, width: 400, height: 19, padding: 0 },
  /** Place of the text, from the bar. */
  message: { x: 0, y: 30 },
  /** True to show the text only after the first progress. */
  showMessageOnRewrite: false,
  /** True to fill the window with repetitions of the background image. */
  pattern: false,
  animations: [] as LoadingAnimation[],
});

/** Factor by which the image is larger than the screen, so that it can move at the end. */
const OVERHANG = 1.1;
const PICTURE_ATTEMPTS = 3;
/** Time that the bar spends at its `initialX`, in seconds. */
const INITIAL_SECONDS = 0.4;
/** Duration of the image's movement before the transition, in seconds. */
const SINKING = 0.5;
/** Final scale of the animations in front of the image. */
const FRONT_SCALE = 0.7;
const ANIMATIONS_BUNDLE = 'loading_scene';
/** Fraction of the files after which the image begins to sink, so that the last downloads cover its animation. */
const NEARLY_LOADED = 0.75;

/** The loading scene: an image of the island and a progress bar. */
export class LoaderScene extends Scene {
  readonly sceneName = 'loaderScene';
  private readonly bgContainer = new Node();
  private readonly contentContainer = new Node();
  private readonly bar: LoadingBar;
  private readonly message = generateOnlyText(getLoadingText(), FONTS.LOADING_TEXT!);
  private readonly backdrop = choosePicture();
  private island?: Sprite | TiledSprite;
  private animations?: LoadingAnimations;
  private barX: number;
  private isSinking = false;
  private goOn = noop;
  /** Continues when the image has moved back and the next scene is ready. */
  private readonly signal = wait(2, () => this.goOn());

  constructor(download: Download) {
    super();
    const { bar, showMessageOnRewrite } = loaderSceneStyle;
    this.barX = bar.initialX ?? bar.x;
    this.bar = new LoadingBar(Math.min(bar.width, director.size.width - 2 * bar.padding), bar.height);
    for (const container of [this.bgContainer, this.contentContainer]) {
      container.setAnchorPoint(0.5, 0.5);
      this.addChild(container);
    }
    // Some platforms show the progress themselves.
    this.bar.visible = !findSource().ownLoading;
    this.bar.onMove = (fraction) => quarvel.social.showLoading?.(fraction);
    this.bgContainer.addChild(this.bar);
    this.bgContainer.addChild(this.message);
    this.place();
    this.loadPicture();
    this.loadAnimations();
    this.message.visible = !showMessageOnRewrite;
    if (this.barX !== bar.x)
      this.runAfter(INITIAL_SECONDS, () => {
        this.barX = bar.x;
        this.place();
      });
    this.showProgress(download.fraction);
    download.onProgress = this.createListener((fraction) => this.showProgress(fraction));
    download.onRetry = this.createListener((attempts) => {
      this.message.visible = true;
      this.message.setString(`Error loading! Retry number: ${attempts}`);
    });
  }

  /** Loads the image before everything else. */
  static preload(): void {
    const path = choosePicture();
    if (path) resources.load([path]);
  }

  override onChangeSize(): void {
    super.onChangeSize();
    this.place();
  }

  /** Frees the image: it is large and never shown again. */
  override onCleanup(): void {
    super.onCleanup();
    if (this.backdrop) resources.release(this.backdrop);
    if (this.hasAnimations()) quarvel.bundleLoader.deleteBundle(ANIMATIONS_BUNDLE);
  }

  onTransitionAnimationDidStart(): void {
    this.animations?.finish();
  }

  /** Calls back when the transition may start. */
  beforeTransitionAnimations(next: () => void): void {
    // The platform covers the game while it loads: nobody would see the image.
    if (findSource().ownLoading) {
      next();
      return;
    }
    this.goOn = next;
    this.sink();
    this.signal();
  }

  /** The image starts to move before the last files are processed, so that nobody waits for it. */
  private showProgress(fraction: number): void {
    this.bar.setFraction(fraction);
    if (fraction > 0) this.message.visible = true;
    if (fraction >= NEARLY_LOADED) this.sink();
  }

  private sink(): void {
    if (this.isSinking || findSource().ownLoading) return;
    this.isSinking = true;
    this.bgContainer.runAction(scaleTo(1, 1 / OVERHANG));
    this.contentContainer.runAction(scaleTo(1.3, FRONT_SCALE));
    this.runAfter(SINKING, this.signal);
  }

  private place(): void {
    const { width, height } = this;
    const { bar, message } = loaderSceneStyle;
    for (const container of [this.bgContainer, this.contentContainer]) {
      container.setContentSize(width, height);
      container.setPosition(width / 2, height / 2);
    }
    this.bar.setPosition(width / 2 + this.barX, bar.y);
    this.bar.setScale(Math.min(1, (width - 2 * bar.padding) / this.bar.width));
    this.message.setPosition(width / 2 + bar.x + message.x, bar.y + message.y);
    this.island?.setPosition(width / 2, height / 2);
    this.island?.setScale(OVERHANG * Math.max(width / this.island.width, height / this.island.height));
    this.animations?.place();
  }

  private hasAnimations(): boolean {
    return loaderSceneStyle.animations.length > 0 && ANIMATIONS_BUNDLE in bundles;
  }

  private loadAnimations(): void {
    if (!this.hasAnimations()) return;
    const containers = { background: this.bgContainer, front: this.contentContainer };
    const onSuccess = this.createListener(() => {
      this.animations = new LoadingAnimations(loaderSceneStyle.animations, containers);
    });
    quarvel.bundleLoader.loadBundle(ANIMATIONS_BUNDLE, { onSuccess });
  }

  private loadPicture(attempt = 1): void {
    const { backdrop } = this;
    if (!backdrop) return;
    resources.load([backdrop], {
      onDone: this.createListener(() => {
        const { width, height } = this;
        this.island = loaderSceneStyle.pattern ? new TiledSprite(backdrop, width, height) : new Sprite(backdrop);
        this.bgContainer.addChild(this.island, -1);
        this.island.opacity = 0;
        this.island.runAction(fadeIn(0.3));
        this.place();
      }),
      onError: () => {
        if (attempt < PICTURE_ATTEMPTS) this.loadPicture(attempt + 1);
      },
    });
  }
}

/** Returns the path of the image: some games have one for each language, and for phones. */
function choosePicture(): string | undefined {
  const urls = bundles.loading_scene_backgrounds?.urls ?? {};
  const { language } = quarvel.settings;
  const names = [`background_${language}`, 'background_en', 'background'];
  if (device.isMobile) names.unshift(`background_mobile_${language}`, 'background_mobile_en');
  return names.map((name) => urls[name]).find((path) => typeof path === 'string');
}
