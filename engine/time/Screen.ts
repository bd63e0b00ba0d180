import { Container, type Renderer, type RenderGroup, Ticker, WebGLRenderer } from 'pixi.js';
import type { Point, Size } from '../geometry';
import { engineHooks } from '../hooks';
import { scheduler } from './scheduler';
import { stage } from './stage';

export interface ScreenOptions {
  canvas: HTMLCanvasElement;
  /** 0xrrggbb */
  background?: number;
}

/** The canvas, and what is drawn on it. A frame in which nothing has changed isn't drawn again. */
export class Screen {
  readonly root = new Container({ isRenderGroup: true });
  private isLost = false;
  /** Where the canvas lies on the page. To ask the browser at every move would cost as much as moving the picture. */
  private place?: DOMRect;
  private design: Size = { width: 1, height: 1 };

  static async open({ canvas, background = 0 }: ScreenOptions): Promise<Screen> {
    tidyUpSeldom();
    const options = {
      canvas,
      width: canvas.clientWidth || canvas.width,
      height: canvas.clientHeight || canvas.height,
      resolution: calcResolution(),
      backgroundColor: background,
      antialias: false,
      skipExtensionImports: true,
    };
    const webgl = new WebGLRenderer();
    try {
      await webgl.init(options);
      return new Screen(webgl, canvas);
    } catch (error) {
      engineHooks.report(new Error('There is no graphics processor to draw with', { cause: error }));
      const { CanvasRenderer } = await import('./canvasRenderer');
      const plain = new CanvasRenderer();
      await plain.init(options);
      stage.hasShaders = false;
      return new Screen(plain, canvas);
    }
  }

  private constructor(
    private readonly renderer: Renderer,
    readonly canvas: HTMLCanvasElement,
  ) {
    canvas.addEventListener('webglcontextlost', () => {
      this.isLost = true;
      engineHooks.report(new Error('The graphics context was lost'));
    });
    canvas.addEventListener('webglcontextrestored', () => {
      this.isLost = false;
      stage.isStale = true;
    });
    // Whatever moves the canvas, it rests while a finger moves over it.
    for (const arrival of ['pointerenter', 'pointerdown']) {
      canvas.addEventListener(arrival, () => {
        this.place = undefined;
      });
    }
  }

  /** Sets how many units the canvas shows. */
  setDesignSize(design: Size): void {
    this.design = design;
    this.fit();
  }

  /** Sets the room of the canvas on the page, in CSS pixels. The player may have zoomed the page, too. */
  setCanvasSize(width: number, height: number): void {
    this.renderer.resize(width, height, calcResolution());
    this.fit();
  }

  draw(): void {
    if (this.isLost || !(stage.isStale || hasChanged(this.root.renderGroup))) return;
    stage.isStale = false;
    this.renderer.render(this.root);
  }

  /** Where on the design something happened on the page. */
  locate({ clientX, clientY }: MouseEvent): Point {
    this.place ??= this.canvas.getBoundingClientRect();
    const { left, bottom, width, height } = this.place;
    return {
      x: ((clientX - left) * this.design.width) / width,
      y: ((bottom - clientY) * this.design.height) / height,
    };
  }

  private fit(): void {
    this.place = undefined;
    const { width, height } = this.renderer.screen;
    this.root.scale.set(width / this.design.width, height / this.design.height);
    this.root.y = height;
    stage.canvas = { width, height };
    stage.pixelsPerUnit = (height / this.design.height) * this.renderer.resolution;
    stage.isStale = true;
  }
}

/** Pixels drawn for one CSS pixel: the screen's own, but nobody sees more than two. */
const calcResolution = (): number => Math.min(2, window.devicePixelRatio);

/** The renderer looks for pictures that nobody has used for minutes: by itself it would ask for every frame to do so. */
function tidyUpSeldom(): void {
  if (!Ticker.system.autoStart) return;
  Ticker.system.autoStart = false;
  scheduler.schedule(() => Ticker.system.update(), { interval: 1 });
}

/** The renderer notes every change of a place, a picture or the tree until it has drawn it. */
function hasChanged({
  structureDidChange,
  childrenRenderablesToUpdate,
  childrenToUpdate,
  renderGroupChildren,
}: RenderGroup) {
  if (structureDidChange || childrenRenderablesToUpdate.index > 0) return true;
  for (const depth in childrenToUpdate) if (childrenToUpdate[depth]!.index > 0) return true;
  return renderGroupChildren.some(hasChanged);
}
