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
import { FrameList } from './FrameList';
import { Screen, type ScreenOptions } from './Screen';
import { scheduler } from './scheduler';
import { stage } from './stage';

/** `width` and `height` are those of the design: how many units the canvas shows. */
export interface DirectorOptions extends ScreenOptions, Size {}

/** A frame after a long halt counts no more than this, in seconds. */
const LONGEST_FRAME = 1;

/** Shows one scene at a time and drives all time in it, frame by frame. */
class Director {
  /** The number of frames that were lived and drawn since the start. */
  totalFrames = 0;
  /** Called when the game really stands still or goes on again, not when it is only asked once more. */
  onPause?: () => void;
  onResume?: () => void;

  /** How many units the canvas shows. */
  readonly size: Size = { width: 1334, height: 1334 };

  private screen?: Screen;
  private readonly afterUpdate = new FrameList<() => void>((callback) => callback());
  private currentScene?: Scene;
  private nextScene?: Scene;
  private isPaused = false;
  private lastFrame = 0;

  get scene(): Scene | undefined {
    return this.currentScene;
  }
  get paused(): boolean {
    return this.isPaused;
  }
  get canvas(): HTMLCanvasElement | undefined {
    return this.screen?.canvas;
  }

  /** Takes over the canvas and starts the frames. */
  async start({ width, height, ...options }: DirectorOptions): Promise<void> {
    const screen = await Screen.open(options);
    this.screen = screen;
    this.setDesignSize(width, height);
    new Input(screen.canvas, (event) => screen.locate(event));
    this.lastFrame = performance.now();
    requestAnimationFrame(this.live);
  }

  /** Shows another scene from the next picture on; the old one is cleaned up. */
  runScene(scene: Scene): void {
    this.nextScene = scene;
  }

  setDesignSize(width: number, height: number): void {
    this.size.width = width;
    this.size.height = height;
    this.screen?.setDesignSize(this.size);
    this.sharpenTexts();
    this.currentScene?.onChangeSize();
  }

  /** The room of the canvas on the page, in CSS pixels. */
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
    // Some phones forget the picture of a page that was hidden.
    stage.isStale = true;
    this.onResume?.();
  }

  /** For the phone app around the page, which can't know whether the engine has started. */
  resumeNative(): void {
    if (this.screen) this.resume();
    else setTimeout(() => this.resumeNative(), 1000);
  }

  /** Calls back every frame, after all nodes have moved and before they are drawn. Answers how to end that. */
  onAfterUpdate(callback: () => void): () => void {
    this.afterUpdate.add(callback);
    return () => this.afterUpdate.delete(callback);
  }

  /** Lives and draws one frame of the given length. */
  step(seconds: number): void {
    beat.step(seconds);
    scheduler.step(seconds);
    NodeActions.step(seconds);
    updateNodes(seconds);
    // Whatever has asked for the scene just now may have moved things over to it: the old one isn't drawn any more.
    if (this.nextScene) this.changeScene(this.nextScene);
    this.afterUpdate.run(seconds);
    this.draw(seconds);
    this.totalFrames++;
  }

  /** The picture on the canvas as a data address. */
  screenshot(): string {
    stage.isStale = true;
    this.draw(Number.POSITIVE_INFINITY);
    return this.canvas?.toDataURL() ?? '';
  }

  private readonly live = (now: number): void => {
    requestAnimationFrame(this.live);
    const seconds = Math.min(LONGEST_FRAME, (now - this.lastFrame) / 1000);
    if (this.isPaused || seconds <= 0) return;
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
