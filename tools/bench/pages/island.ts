import { Container, Matrix, Mesh, type MeshGeometry, Sprite, Ticker, WebGLRenderer } from 'pixi.js';
import { director } from '../../../engine';
import { RandomGenerator } from '../../../framework/core/Random';
import { quarvel } from '../../../framework/quarvel';
import { Game } from '../../../merge/model/Game';
import type { Unit } from '../../../merge/model/Unit';
import { getMapView } from '../../../merge/views/map/getMapView';

const FRAME = 1 / 60;
const FARTHEST_ZOOM = 0.8;
/** Frames after which the movements repeat, so that the renderer alone can replay them. */
const ROUND = 60;
/** Frames before the measurement, until the browser has optimised the code of the game and the renderer. */
const WARM_UP = 3000;
/** Distance that the map scrolls to each side and back within a second, in units of the map. */
const SWING = 500;

export type Motion = 'rest' | 'scroll' | 'drag';
export type Drawer = 'game' | 'bare';

/** True when the island is open and no flow holds the focus. */
export function isReady(): boolean {
  for (const window of quarvel.windows?.list ?? []) window.close();
  return !!Game.currentGame?.initStageRunned && !quarvel.metha.isFocused();
}

/** Zooms out as far as possible, and stops everything that could take the focus. */
export function showIsland(): void {
  director.pause();
  quarvel.metha.playersTurns.measuring = () => true;
  quarvel.metha.focus = 'measuring';
  const { scroll } = getMapView();
  scroll.zoomHandler!.setZoom(FARTHEST_ZOOM);
  scroll.scrollTo(1);
  for (let i = 0; i < 300; i++) director.step(FRAME);
}

export function describe(): string {
  const drawCalls = countDrawCalls(director.canvas!, () => move('scroll', 1));
  return `${listPictures().filter(alphaOf).length} pictures, ${drawCalls} draw calls`;
}

/** Counts drawn frames in a second at rest. More than 30 means that something small moves in every frame. */
export function countDrawnFrames(): number {
  let drawn = 0;
  for (let frame = 0; frame < ROUND; frame++) {
    if (countDrawCalls(director.canvas!, () => move('rest', frame)) > 0) drawn++;
  }
  return drawn;
}

/** Draws frames one after the other, like the page. */
export function live(drawer: Drawer, motion: Motion, frames: number): Promise<void> {
  // The renderer would request frames for its garbage collection.
  if (drawer === 'bare') Ticker.system.start();
  else Ticker.system.stop();
  return new Promise((resolve) => {
    let frame = 0;
    const next = () => {
      if (drawer === 'game') move(motion, frame);
      else {
        // Both sides get pointer events, as any page does.
        if (motion === 'drag') turnFinger(frame, bare!.canvas);
        bare!.draw(frame);
      }
      if (++frame < frames) requestAnimationFrame(next);
      else resolve();
    };
    requestAnimationFrame(next);
  });
}

// ——— The game ———

let finger: { unit: Unit; x: number; y: number } | undefined;

/** Scrolls the island to and fro, and drags a unit in circles. */
function move(motion: Motion, frame: number): void {
  if (motion === 'scroll') getMapView().scroll.scrollToPoint({ x: SWING * Math.sin(angleOf(frame)), y: 0 });
  if (motion === 'drag') turnFinger(frame);
  director.step(FRAME);
}

const angleOf = (frame: number) => (2 * Math.PI * frame) / ROUND;

function turnFinger(frame: number, canvas?: HTMLCanvasElement): void {
  const angle = angleOf(frame);
  point('pointermove', finger!.x + 80 * Math.cos(angle), finger!.y + 60 * Math.sin(angle), canvas);
}

export function pickUp(): void {
  getMapView().toggleControls(true);
  const { clientWidth, clientHeight } = director.canvas!;
  const units = Game.currentGame!.map.listAvailableUnits().filter((unit) => unit.isMoveable());
  const inMiddle = units.map((unit) => {
    const { x, y } = placeOnPage(unit);
    return { unit, x, y, distance: Math.hypot(x - clientWidth / 2, y - clientHeight / 2) };
  });
  finger = inMiddle.sort((a, b) => a.distance - b.distance)[0]!;
  point('pointerdown', finger.x, finger.y);
  point('pointermove', finger.x + 50, finger.y);
  if (Game.currentGame!.map.dragging !== finger.unit)
    throw new Error('Bench island: the drag of the unit has not started');
}

function placeOnPage({ x, y }: Unit): { x: number; y: number } {
  const map = getMapView();
  const { canvas, size } = director;
  const scale = canvas!.clientHeight / size.height;
  const place = map.animations.convertToWorldSpace(map.alignInIsometricGrid(x, y));
  return { x: place.x * scale, y: (size.height - place.y) * scale };
}

export function putDown(): void {
  point('pointerup', finger!.x, finger!.y);
  finger = undefined;
}

const dice = new RandomGenerator();
dice.seed('a player');

/** Drags a unit to another one every second, all over the island. */
export async function playMinute(): Promise<void> {
  const map = getMapView();
  map.toggleControls(true);
  for (let second = 0; second < 60; second++) {
    map.scroll.scrollToPoint({ x: dice.random(-SWING, SWING), y: dice.random(-SWING, SWING) });
    const units = Game.currentGame!.map.listAvailableUnits().filter((unit) => unit.isMoveable());
    const from = placeOnPage(dice.choose(units)!);
    const to = placeOnPage(dice.choose(units)!);
    point('pointerdown', from.x, from.y);
    point('pointermove', from.x + 10, from.y);
    director.step(FRAME);
    point('pointermove', to.x, to.y);
    director.step(FRAME);
    point('pointerup', to.x, to.y);
    for (let frame = 0; frame < 58; frame++) director.step(FRAME);
    // Lets the game run its timers.
    await new Promise((resolve) => setTimeout(resolve, 0));
  }
}

function point(type: string, clientX: number, clientY: number, canvas = director.canvas!): void {
  canvas.dispatchEvent(new PointerEvent(type, { pointerId: 1, pointerType: 'touch', clientX, clientY }));
}

/** The renderer's input in one frame. */
function countDrawCalls(canvas: HTMLCanvasElement, draw: () => void): number {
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

// ——— The renderer alone ———

type Picture = Sprite | Mesh;

let bare: BareIsland | undefined;

interface Place {
  matrix: Matrix;
  /** 0 while the sprite is hidden, which happens often within a skeleton. */
  alpha: number;
}

/**
 * Draws the same sprites from two flat lists, one of them for the map. They replay the recorded movements and
 * visibility without the game's code.
 */
class BareIsland {
  private static renderer?: WebGLRenderer;
  private readonly stage = new Container();
  private readonly map = new Container();
  private readonly frames: { map: Matrix; moved: [copy: Picture, place?: Place][] }[];

  static async open(films: Film[]): Promise<BareIsland> {
    if (!BareIsland.renderer) {
      const { clientWidth: width, clientHeight: height } = director.canvas!;
      BareIsland.renderer = new WebGLRenderer();
      // Both canvases stay on the page, so that compositing costs both the same.
      const canvas = document.body.appendChild(document.createElement('canvas'));
      canvas.style.cssText = 'position: fixed; inset: 0; opacity: 0.5';
      await BareIsland.renderer.init({
        canvas,
        width,
        height,
        resolution: devicePixelRatio,
        skipExtensionImports: true,
      });
    }
    return new BareIsland(BareIsland.renderer, films);
  }

  private constructor(
    private readonly renderer: WebGLRenderer,
    films: Film[],
  ) {
    this.stage.addChild(this.map);
    const copies = new Map<Picture, Picture>();
    for (const { pictures } of films) {
      for (const [source, { alpha }] of pictures) {
        if (copies.has(source) || alpha <= 0) continue;
        copies.set(source, copyOf(source));
        (isOnMap(source) ? this.map : this.stage).addChild(copies.get(source)!);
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
  map: Matrix;
  pictures: Map<Picture, Place>;
}

/** Records the game's sprites during one round of movements. */
export async function watch(motion: Motion): Promise<void> {
  const films: Film[] = [];
  for (let frame = 0; frame < ROUND; frame++) {
    move(motion, frame);
    const pictures = listPictures().map(
      (source) => [source, { matrix: placeOf(source), alpha: alphaOf(source) }] as const,
    );
    films.push({ map: placeOf(getMapView().view), pictures: new Map(pictures) });
  }
  bare = await BareIsland.open(films);
  for (let frame = 0; frame < WARM_UP; frame++) {
    move(motion, frame);
    bare.draw(frame);
  }
}

/** Returns all sprites of the scene, including those that are hidden themselves but not by a parent. */
function listPictures(view: Container = director.scene!.view): Picture[] {
  if (view instanceof Sprite || view instanceof Mesh) return [view];
  return view.visible && view.alpha > 0 ? view.children.flatMap(listPictures) : [];
}

const alphaOf = ({ visible, alpha }: Picture): number => (visible ? alpha : 0);

function copyOf(source: Picture): Picture {
  const { texture, tint, blendMode } = source;
  const copy =
    source instanceof Sprite
      ? new Sprite({ texture, anchor: source.anchor })
      : new Mesh({ geometry: source.geometry as MeshGeometry, texture });
  copy.tint = tint;
  copy.blendMode = blendMode;
  return copy;
}

function isOnMap(view: Container): boolean {
  for (let node = view.parent; node; node = node.parent) if (node === getMapView().view) return true;
  return false;
}

/** Returns the transform of a sprite relative to the canvas, or to the map if it belongs to it. */
function placeOf(view: Container): Matrix {
  const matrix = new Matrix();
  const map = getMapView().view;
  for (let node: Container | null = view; node && (node !== map || node === view); node = node.parent) {
    node.updateLocalTransform();
    matrix.prepend(node.localTransform);
  }
  return matrix;
}
