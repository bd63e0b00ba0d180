import { Container, type Renderer, type RenderGroup, Ticker, WebGLRenderer } from 'pixi.js';
import { canCompile } from '../effects/canCompile';
import type { Point, Size } from '../geometry';
import { engineHooks } from '../hooks';
import { scheduler } from './scheduler';
import { stage } from './stage';

export interface ScreenOptions {
  canvas: HTMLCanvasElement;
  /** 0xrrggbb */
  background?: number;
  /** True to keep the canvas content between frames. */
  preserveDrawingBuffer?: boolean;
}

/** The canvas and its renderer. A frame without changes isn't drawn. */
export class Screen {
  readonly root = new Container({ isRenderGroup: true });
  private isLost = false;
  /** Cached position of the canvas on the page. Asking the browser for every pointer move would be slow. */
  private place?: DOMRect;
  private design: Size = { width: 1, height: 1 };

  static async open({ canvas, background = 0, preserveDrawingBuffer = false }: ScreenOptions): Promise<Screen> {
    tidyUpSeldom();
    const options = {
      canvas,
      width: canvas.clientWidth || canvas.width,
      height: canvas.clientHeight || canvas.height,
      resolution: calcResolution(),
      backgroundColor: background,
      antialias: false,
      preserveDrawingBuffer,
      skipExtensionImports: true,
    };
    const webgl = new WebGLRenderer();
    try {
      await webgl.init(options);
      stage.canRun = (name, program) => canCompile(webgl.gl, name, program);
      stage.largestTexture = webgl.gl.getParameter(webgl.gl.MAX_TEXTURE_SIZE);
      return new Screen(webgl, canvas);
    } catch (error) {
      engineHooks.report(new Error('WebGL is not available: using the canvas renderer', { cause: error }));
      const { CanvasRenderer } = await import('./canvasRenderer');
      const plain = new CanvasRenderer();
      await plain.init(options);
      stage.canRun = () => false;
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
    // The canvas doesn't move while a pointer moves over it.
    for (const arrival of ['pointerenter', 'pointerdown']) {
      canvas.addEventListener(arrival, () => {
        this.place = undefined;
      });
    }
  }

  /** Sets the visible size in design units. */
  setDesignSize(design: Size): void {
    this.design = design;
    this.fit();
  }

  /** Sets the size of the canvas in CSS pixels. Also call it after a change of the page's zoom. */
  setCanvasSize(width: number, height: number): void {
    this.renderer.resize(width, height, calcResolution());
    this.fit();
  }

  draw(): void {
    if (this.isLost || !(stage.isStale || hasChanged(this.root.renderGroup))) return;
    stage.isStale = false;
    this.renderer.render(this.root);
  }

  /** Converts a position on the page into design units. */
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

/** Returns the canvas pixels per CSS pixel. More than 2 make no visible difference. */
const calcResolution = (): number => Math.min(2, window.devicePixelRatio);

/** Lets the renderer free unused textures once a second. Its own ticker would do so in every frame. */
function tidyUpSeldom(): void {
  if (!Ticker.system.autoStart) return;
  Ticker.system.autoStart = false;
  scheduler.schedule(() => Ticker.system.update(), { interval: 1 });
}

/** True when the renderer has recorded a change of a position, a texture or the tree since the last drawing. */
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
