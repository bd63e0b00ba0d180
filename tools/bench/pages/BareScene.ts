import {
  Container,
  Matrix,
  Mesh,
  type MeshGeometry,
  NineSliceSprite,
  Sprite,
  Texture,
  Ticker,
  WebGLRenderer,
} from 'pixi.js';
import { director } from '../../../engine';

export type Drawer = 'game' | 'bare';

/** Draws one frame per animation frame of the browser, like a page. */
export function playFrames(drawer: Drawer, frames: number, draw: (frame: number) => void): Promise<void> {
  // The renderer would request frames for its garbage collection.
  if (drawer === 'bare') Ticker.system.start();
  else Ticker.system.stop();
  return new Promise((resolve) => {
    let frame = 0;
    const next = () => {
      draw(frame);
      if (++frame < frames) requestAnimationFrame(next);
      else resolve();
    };
    requestAnimationFrame(next);
  });
}

/** Counts the draw calls of one frame. */
export function countDrawCalls(canvas: HTMLCanvasElement, draw: () => void): number {
  const gl = canvas.getContext('webgl2')!;
  const { drawElements } = gl;
  let count = 0;
  gl.drawElements = (...args) => {
    count++;
    drawElements.apply(gl, args);
  };
  draw();
  gl.drawElements = drawElements;
  return count;
}

type Picture = Sprite | Mesh | NineSliceSprite;

interface Place {
  matrix: Matrix;
  /** 0 while the sprite is hidden, which happens often within a skeleton. */
  alpha: number;
}

/**
 * Draws the same sprites as the game from two flat lists, one of them for what scrolls. They replay the recorded
 * movements and visibility without the game's code.
 */
export class BareScene {
  private static renderer?: WebGLRenderer;
  private readonly stage = new Container();
  private readonly map = new Container();
  private readonly frames: { map: Matrix; moved: [copy: Picture, place?: Place][] }[];

  /** Plays the frames in the game and records its sprites. `scrolled` is the container that scrolls. */
  static async record(frames: number, play: (frame: number) => void, scrolled: Container): Promise<BareScene> {
    const films: Film[] = [];
    for (let frame = 0; frame < frames; frame++) {
      play(frame);
      const pictures = listPictures().map(
        (source) => [source, { matrix: placeOf(source, scrolled), alpha: alphaOf(source) }] as const,
      );
      films.push({ map: placeOf(scrolled, scrolled), pictures: new Map(pictures) });
    }
    if (!BareScene.renderer) {
      const { clientWidth: width, clientHeight: height } = director.canvas!;
      BareScene.renderer = new WebGLRenderer();
      // Both canvases stay on the page, so that compositing costs both the same.
      const canvas = document.body.appendChild(document.createElement('canvas'));
      canvas.style.cssText = 'position: fixed; inset: 0; opacity: 0.5';
      await BareScene.renderer.init({
        canvas,
        width,
        height,
        resolution: devicePixelRatio,
        skipExtensionImports: true,
      });
    }
    return new BareScene(BareScene.renderer, films, scrolled);
  }

  private constructor(
    private readonly renderer: WebGLRenderer,
    films: Film[],
    scrolled: Container,
  ) {
    this.stage.addChild(this.map);
    const copies = new Map<Picture, Picture>();
    for (const { pictures } of films) {
      for (const [source, { alpha }] of pictures) {
        if (copies.has(source) || alpha <= 0) continue;
        copies.set(source, copyOf(source));
        (isWithin(source, scrolled) ? this.map : this.stage).addChild(copies.get(source)!);
      }
    }
    this.frames = films.map(({ map, pictures }, frame) => {
      const former = films.at(frame - 1)!.pictures;
      const moved = [...copies].flatMap(([source, copy]): [Picture, Place?][] => {
        const place = pictures.get(source);
        return isSamePlace(place, former.get(source)) ? [] : [[copy, place]];
      });
      return { map, moved };
    });
    for (const [source, copy] of copies) put(copy, films.at(-1)!.pictures.get(source));
    this.draw(0);
  }

  get canvas(): HTMLCanvasElement {
    return this.renderer.canvas;
  }

  draw(frame: number): void {
    const { map, moved } = this.frames[frame % this.frames.length]!;
    this.map.setFromMatrix(map);
    for (const [copy, place] of moved) put(copy, place);
    this.renderer.render(this.stage);
  }
}

function put(copy: Picture, place?: Place): void {
  copy.visible = !!place;
  if (!place) return;
  copy.setFromMatrix(place.matrix);
  copy.alpha = place.alpha;
}

/** Compares two states of a sprite. The position of a hidden one doesn't matter. */
function isSamePlace(a?: Place, b?: Place): boolean {
  return a === b || (!!a && a.alpha === b?.alpha && (a.alpha === 0 || a.matrix.equals(b.matrix)));
}

/** The sprites that the game shows in one frame. */
interface Film {
  /** Transform of the scrolled container. */
  map: Matrix;
  pictures: Map<Picture, Place>;
}

/** Returns all sprites of the scene, also hidden ones, but none below a hidden parent. */
export function listPictures(view: Container = director.scene!.view): Picture[] {
  if (view instanceof Sprite || view instanceof Mesh || view instanceof NineSliceSprite) return [view];
  return view.visible && view.alpha > 0 ? view.children.flatMap(listPictures) : [];
}

export const alphaOf = ({ visible, alpha }: Picture): number => (visible ? alpha : 0);

function copyOf(source: Picture): Picture {
  const { tint, blendMode } = source;
  const copy = createCopy(source);
  copy.tint = tint;
  copy.blendMode = blendMode;
  return copy;
}

function createCopy(source: Picture): Picture {
  const texture = keep(source.texture);
  if (source instanceof Sprite) return new Sprite({ texture, anchor: source.anchor });
  if (source instanceof Mesh) return new Mesh({ geometry: source.geometry as MeshGeometry, texture });
  const { leftWidth, rightWidth, topHeight, bottomHeight, width, height, anchor } = source;
  return new NineSliceSprite({ texture, leftWidth, rightWidth, topHeight, bottomHeight, width, height, anchor });
}

/** Labels destroy their texture when the text changes, but the copy still shows it. */
function keep(texture: Texture): Texture {
  texture.source.destroy = () => {};
  return new Texture(texture);
}

function isWithin(view: Container, scrolled: Container): boolean {
  for (let node = view.parent; node; node = node.parent) if (node === scrolled) return true;
  return false;
}

/** Returns the transform of a sprite relative to the canvas, or to the scrolled container if it is within it. */
function placeOf(view: Container, scrolled: Container): Matrix {
  const matrix = new Matrix();
  for (let node: Container | null = view; node && (node !== scrolled || node === view); node = node.parent) {
    node.updateLocalTransform();
    matrix.prepend(node.localTransform);
  }
  return matrix;
}
