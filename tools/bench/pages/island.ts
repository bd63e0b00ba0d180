import { Container, Matrix, Mesh, type MeshGeometry, Sprite, WebGLRenderer } from 'pixi.js';
import { director } from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import { getMapView } from '../../../merge/views/map/getMapView';
import { openIsland } from '../../../start/openIsland';

const FRAMES = 300;
const WARM_UP = 60;
const FRAME = 1 / 60;
const FARTHEST_ZOOM = 0.8;

/** The island is there, and the way to it is over. */
export const isShown = (): boolean => !!getMapView()?.running && quarvel.metha.focus !== 'afterAllLoadingFinish';

/** The whole island without fog, as far away as it gets. */
export function showIsland(): string {
  director.pause();
  openIsland();
  const { scroll } = getMapView();
  // The opening and all that comes to light have to settle first.
  for (let i = 0; i < 600; i++) director.step(FRAME);
  quarvel.metha.focus = 'measuring';
  scroll.zoomHandler!.setZoom(FARTHEST_ZOOM);
  scroll.scrollTo(1);
  director.step(FRAME);
  return `${listPictures().length} pictures in sight, ${countDrawCalls(director.canvas!, () => step(1))} draw calls`;
}

/** What the renderer is told in one frame. */
function countDrawCalls(canvas: HTMLCanvasElement, frame: () => void): number {
  const gl = canvas.getContext('webgl2')!;
  let count = 0;
  const { drawElements } = gl;
  gl.drawElements = (...args) => {
    count++;
    drawElements.apply(gl, args);
  };
  frame();
  gl.drawElements = drawElements;
  return count;
}

function step(x: number): void {
  const { scroll } = getMapView();
  const place = scroll.getContainerPosition();
  scroll.scrollToPoint({ x: place.x + x, y: place.y });
  director.step(FRAME);
}

type Picture = Sprite | Mesh;

function listPictures(view: Container = director.scene!.view): Picture[] {
  if (!view.visible || view.alpha <= 0) return [];
  const own = view instanceof Sprite || view instanceof Mesh ? [view] : [];
  return [...own, ...view.children.flatMap((child) => listPictures(child))];
}

/** The same pictures, drawn by the renderer alone from one flat list. */
class BareIsland {
  private static renderer?: WebGLRenderer;
  private readonly stage = new Container();
  private readonly world = new Container();
  private readonly copies: { source: Picture; copy: Picture; place: Matrix; moves: boolean }[] = [];

  constructor(private readonly renderer: WebGLRenderer) {
    this.stage.addChild(this.world);
    for (const source of listPictures()) {
      const { texture } = source;
      const copy =
        source instanceof Sprite
          ? new Sprite({ texture, anchor: source.anchor.x })
          : new Mesh({ geometry: source.geometry as MeshGeometry, texture });
      copy.tint = source.tint;
      copy.blendMode = source.blendMode;
      if (source instanceof Sprite) (copy as Sprite).anchor.copyFrom(source.anchor);
      const place = placeOf(source);
      copy.setFromMatrix(place);
      this.world.addChild(copy);
      this.copies.push({ source, copy, place, moves: false });
    }
  }

  static async open(): Promise<BareIsland> {
    if (!BareIsland.renderer) {
      const { clientWidth: width, clientHeight: height } = director.canvas!;
      BareIsland.renderer = new WebGLRenderer();
      await BareIsland.renderer.init({
        canvas: document.createElement('canvas'),
        width,
        height,
        skipExtensionImports: true,
      });
    }
    return new BareIsland(BareIsland.renderer);
  }

  /** Looks, outside the measured time, where living things are now. */
  watch(): void {
    for (const entry of this.copies) {
      const place = placeOf(entry.source);
      entry.moves = !place.equals(entry.place);
      entry.place = place;
    }
  }

  draw(): void {
    for (const { copy, place, moves } of this.copies) if (moves) copy.setFromMatrix(place);
    this.renderer.render(this.stage);
  }

  scroll(x: number): void {
    this.world.x += x;
  }

  get drawCalls(): number {
    return countDrawCalls(this.renderer.canvas as HTMLCanvasElement, () => {
      this.scroll(1);
      this.draw();
    });
  }
}

/** Where a picture stands in the canvas, whatever the engine's tree looks like; computed afresh. */
function placeOf(view: Container): Matrix {
  const matrix = new Matrix();
  for (let node: Container | null = view; node; node = node.parent) {
    node.updateLocalTransform();
    matrix.prepend(node.localTransform);
  }
  return matrix;
}

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));
const middle = (times: number[]) => times.sort((a, b) => a - b)[Math.floor(times.length / 2)]!;

/** The middle time of a frame in milliseconds. Both take turns, so that the machine's moods hit them alike. */
async function compare(live: (frame: number) => void, bareLive: (bare: BareIsland, frame: number) => void) {
  const bare = await BareIsland.open();
  const times = { game: [] as number[], bare: [] as number[] };
  for (let frame = 0; frame < FRAMES + WARM_UP; frame++) {
    await nextFrame();
    let start = performance.now();
    live(frame);
    const game = performance.now() - start;
    bare.watch();
    await nextFrame();
    start = performance.now();
    bareLive(bare, frame);
    const time = performance.now() - start;
    if (frame < WARM_UP) continue;
    times.game.push(game);
    times.bare.push(time);
  }
  return { game: middle(times.game), bare: middle(times.bare), drawCalls: bare.drawCalls };
}

/** There and back again, fast enough that cells come and go all the time. */
const pace = (frame: number) => (Math.floor(frame / 30) % 2 ? -12 : 12);

export const atRest = () =>
  compare(
    () => director.step(FRAME),
    (bare) => bare.draw(),
  );

export const whileScrolling = () =>
  compare(
    (frame) => step(pace(frame)),
    (bare, frame) => {
      bare.scroll(-pace(frame));
      bare.draw();
    },
  );
