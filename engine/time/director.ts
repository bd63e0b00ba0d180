import { Container, WebGLRenderer } from 'pixi.js';
import { NodeActions } from '../actions/NodeActions';
import type { Size } from '../geometry';
import { engineHooks } from '../hooks';
import { Input } from '../input/Input';
import { listenersMoved } from '../input/nodeListeners';
import { updateNodes } from '../nodes/Node';
import { drawOverShadow } from '../nodes/overShadow';
import type { Scene } from '../nodes/Scene';
import { repaintAll } from '../text/repaint';
import { scheduler } from './scheduler';
import { stage } from './stage';

export interface DirectorOptions extends Size {
  canvas: HTMLCanvasElement;
  /** 0xrrggbb */
  background?: number;
  /** Pixels drawn for one CSS pixel of the canvas; the screen's own by default, at most 2. */
  resolution?: number;
}

/** A frame after a long halt counts no more than this, in seconds. */
const longestFrame = 1;

/** Shows scenes and drives all time in them, frame by frame. */
class Director {
  /** The number of frames since the start. */
  totalFrames = 0;
  onPause?: () => void;
  onResume?: () => void;
  onLostContext?: () => void;

  /** How many units the scene measures. */
  readonly size: Size = { width: 1334, height: 1334 };

  private renderer?: WebGLRenderer;
  private readonly root = new Container();
  private readonly afterUpdate: (() => void)[] = [];
  private currentScene?: Scene;
  private nextScene?: Scene;
  private isPaused = false;
  private isStarted = false;
  private lastFrame = 0;

  get scene(): Scene | undefined {
    return this.currentScene;
  }
  get paused(): boolean {
    return this.isPaused;
  }
  get canvas(): HTMLCanvasElement | undefined {
    return this.renderer?.canvas as HTMLCanvasElement | undefined;
  }

  /** Takes over the canvas. `width` and `height` are those of the design. */
  async start({ canvas, width, height, background = 0, resolution }: DirectorOptions): Promise<void> {
    const renderer = new WebGLRenderer();
    await renderer.init({
      canvas,
      width: canvas.clientWidth || width,
      height: canvas.clientHeight || height,
      resolution: resolution ?? Math.min(2, window.devicePixelRatio),
      backgroundColor: background,
      antialias: false,
      skipExtensionImports: true,
    });
    this.renderer = renderer;
    this.setDesignSize(width, height);
    canvas.addEventListener('webglcontextlost', () => this.loseContext());
    new Input(canvas, (event) => this.locate(event));
    if (this.isStarted) return;
    this.isStarted = true;
    this.lastFrame = performance.now();
    requestAnimationFrame((now) => this.frame(now));
  }

  /** Shows another scene from the next frame on; the old one is cleaned up. */
  runScene(scene: Scene): void {
    this.nextScene = scene;
  }

  setDesignSize(width: number, height: number): void {
    this.size.width = width;
    this.size.height = height;
    this.fitStage();
    this.currentScene?.onChangeSize();
  }

  /** The room of the canvas on the page, in CSS pixels. */
  setCanvasSize(width: number, height: number): void {
    this.renderer?.resize(width, height);
    this.fitStage();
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
    this.onResume?.();
  }

  /** Called every frame after all nodes have moved and before they are drawn. Answers how to stop it. */
  onAfterUpdate(callback: () => void): () => void {
    this.afterUpdate.push(callback);
    return () => {
      const place = this.afterUpdate.indexOf(callback);
      if (place >= 0) this.afterUpdate.splice(place, 1);
    };
  }

  /** Lives one frame of the given length and draws it. */
  step(seconds: number): void {
    if (this.nextScene) this.changeScene(this.nextScene);
    this.totalFrames++;
    scheduler.step(seconds);
    NodeActions.step(seconds);
    updateNodes(seconds);
    for (const callback of this.afterUpdate) callback();
    this.draw();
  }

  /** The picture on the canvas as a data address. */
  screenshot(): string {
    this.draw();
    return this.canvas!.toDataURL();
  }

  private frame(now: number): void {
    requestAnimationFrame((next) => this.frame(next));
    const seconds = Math.min(longestFrame, (now - this.lastFrame) / 1000);
    this.lastFrame = now;
    if (!this.isPaused && seconds > 0) this.step(seconds);
  }

  private draw(): void {
    if (!this.renderer || !this.currentScene) return;
    repaintAll();
    drawOverShadow.place(this.currentScene);
    this.renderer.render(this.root);
  }

  private changeScene(scene: Scene): void {
    this.nextScene = undefined;
    const old = this.currentScene;
    if (old) {
      old.onExitTransitionDidStart();
      old.onExit();
      old.onCleanup();
      this.root.removeChild(old.view);
    }
    this.currentScene = scene;
    stage.scene = scene;
    this.root.addChild(scene.view);
    listenersMoved();
    scene.onEnter();
    scene.onEnterTransitionDidFinish();
  }

  private fitStage(): void {
    if (!this.renderer) return;
    const { width, height } = this.renderer.screen;
    this.root.scale.set(width / this.size.width, height / this.size.height);
    this.root.y = height;
    stage.pixelsPerUnit = (height / this.size.height) * this.renderer.resolution;
  }

  private locate(event: MouseEvent) {
    const box = this.canvas!.getBoundingClientRect();
    return {
      x: ((event.clientX - box.left) / box.width) * this.size.width,
      y: (1 - (event.clientY - box.top) / box.height) * this.size.height,
    };
  }

  private loseContext(): void {
    engineHooks.report(new Error('The graphics context was lost'));
    this.onLostContext?.();
  }
}

export const director = new Director();
