import { NodeActions } from '../actions/NodeActions';
import type { Size } from '../geometry';
import { Input } from '../input/Input';
import { updateNodes } from '../nodes/Node';
import { overShadowNodes } from '../nodes/overShadowNodes';
import type { Scene } from '../nodes/Scene';
import { treeOrder } from '../nodes/treeOrder';
import { Label } from '../text/Label';
import { repaintAll } from '../text/repaint';
import { beat } from './beat';
import { FrameLimit } from './FrameLimit';
import { FrameList } from './FrameList';
import { Screen, type ScreenOptions } from './Screen';
import { scheduler } from './scheduler';
import { stage } from './stage';

/** `width` and `height` are the size of the design, in units. */
export interface DirectorOptions extends ScreenOptions, Size {
  /** Wanted number of frames per second. Screens that aren't twice as fast draw all their frames. */
  frameRate?: number;
}

/** Longest time step of a frame in seconds, also after a pause. */
const LONGEST_FRAME = 1;

/** Shows one scene at a time, and updates and draws it every frame. */
class Director {
  /** Number of frames since the start. */
  totalFrames = 0;
  /** Called when the state really changes, not for repeated calls of `pause` or `resume`. */
  onPause?: () => void;
  onResume?: () => void;

  /** Size of the design in units. */
  readonly size: Size = { width: 1334, height: 1334 };

  private screen?: Screen;
  private readonly afterUpdate = new FrameList<() => void>((callback) => callback());
  private currentScene?: Scene;
  private nextScene?: Scene;
  private isPaused = false;
  private lastFrame = 0;
  private limit = new FrameLimit();

  get scene(): Scene | undefined {
    return this.currentScene;
  }
  get paused(): boolean {
    return this.isPaused;
  }
  get canvas(): HTMLCanvasElement | undefined {
    return this.screen?.canvas;
  }

  /** Initialises the renderer and starts the frame loop. */
  async start({ width, height, frameRate, ...options }: DirectorOptions): Promise<void> {
    this.limit = new FrameLimit(frameRate);
    const screen = await Screen.open(options);
    this.screen = screen;
    this.setDesignSize(width, height);
    // The canvas would stay black until the first frame.
    screen.draw();
    new Input(screen.canvas, (event) => screen.locate(event));
    this.lastFrame = performance.now();
    requestAnimationFrame(this.live);
  }

  /** Shows another scene from the next frame on and cleans up the old one. */
  runScene(scene: Scene): void {
    this.nextScene?.onCleanup();
    this.nextScene = scene;
  }

  setDesignSize(width: number, height: number): void {
    this.size.width = width;
    this.size.height = height;
    this.screen?.setDesignSize(this.size);
    this.sharpenTexts();
    this.currentScene?.onChangeSize();
  }

  /** Sets the size of the canvas in CSS pixels. */
  setCanvasSize(width: number, height: number): void {
    this.screen?.setCanvasSize(width, height);
    this.sharpenTexts();
  }

  pause(): void {
    if (this.isPaused) return;
    this.isPaused = true;
    this.onPause?.();
  }

  resume(): void {
    if (!this.isPaused) return;
    this.isPaused = false;
    this.lastFrame = performance.now();
    // Some phones lose the canvas content of a hidden page.
    stage.isStale = true;
    this.onResume?.();
  }

  /** Called by the phone app, possibly before the engine has started. */
  resumeNative(): void {
    if (this.screen) this.resume();
    else setTimeout(() => this.resumeNative(), 1000);
  }

  /** Calls back every frame, after the update and before the drawing. Returns a function that ends this. */
  onAfterUpdate(callback: () => void): () => void {
    this.afterUpdate.add(callback);
    return () => this.afterUpdate.delete(callback);
  }

  /** Updates and draws one frame of the given length. */
  step(seconds: number): void {
    beat.step(seconds);
    scheduler.step(seconds);
    NodeActions.step(seconds);
    updateNodes(seconds);
    // The caller of `runScene` may have moved nodes to the new scene: don't draw the old one again.
    if (this.nextScene) this.changeScene(this.nextScene);
    this.afterUpdate.run(seconds);
    this.draw(seconds);
    this.totalFrames++;
  }

  /** Returns the canvas content as a data URL. */
  screenshot(): string {
    stage.isStale = true;
    this.draw(Number.POSITIVE_INFINITY);
    return this.canvas?.toDataURL() ?? '';
  }

  private readonly live = (now: number): void => {
    requestAnimationFrame(this.live);
    if (!this.limit.isDue(now) || this.isPaused) return;
    const seconds = Math.min(LONGEST_FRAME, (now - this.lastFrame) / 1000);
    if (seconds <= 0) return;
    this.lastFrame = now;
    this.step(seconds);
  };

  private sharpenTexts(): void {
    this.currentScene?.performRecursive((node) => {
      if (node instanceof Label) node.sharpen();
    });
  }

  private draw(seconds: number): void {
    if (!this.screen || !this.currentScene) return;
    repaintAll(seconds);
    overShadowNodes.arrange(this.currentScene);
    this.screen.draw();
  }

  private changeScene(scene: Scene): void {
    this.nextScene = undefined;
    const old = this.currentScene;
    old?.onExitTransitionDidStart();
    old?.onExit();
    old?.onCleanup();
    old?.view.removeFromParent();
    this.currentScene = scene;
    stage.scene = scene;
    treeOrder.version++;
    this.screen?.root.addChild(scene.view);
    scene.onEnter();
    scene.onEnterTransitionDidFinish();
  }
}

export const director = new Director();
