import { Container, Sprite as Picture, Texture, WebGLRenderer } from 'pixi.js';
import {
  Clip,
  ColorLayer,
  director,
  fadeTo,
  Label,
  listenTouch,
  moveBy,
  moveTo,
  NineSlice,
  Node,
  removeSelf,
  Scene,
  SpriteFrame,
  sequence,
} from '../../../engine';
import { median } from '../support/median';

const FRAMES = 300;
const WARM_UP = 60;
/** Duration of the movements, in seconds. */
const GLIDE = 10;
const size = { width: 400, height: 300 };

/** Runs one frame. */
type Frame = () => void;

function addCanvas(): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.style.cssText = `width: ${size.width}px; height: ${size.height}px`;
  document.body.append(canvas);
  return canvas;
}

const canvas = addCanvas();
director.pause();
await director.start({ canvas, ...size });
const bare = new WebGLRenderer();
await bare.init({ canvas: addCanvas(), ...size, resolution: devicePixelRatio, skipExtensionImports: true });

const placeOf = (index: number) => ({ x: (index * 37) % size.width, y: (index * 53) % size.height });

function show(fill: (scene: Scene) => void): Frame {
  const scene = new Scene();
  fill(scene);
  director.runScene(scene);
  return () => director.step(1 / 60);
}

function moving(count: number): Record<string, Frame> {
  const engine = show((scene) => {
    for (let i = 0; i < count; i++) {
      const { x, y } = placeOf(i);
      const sprite = new ColorLayer(i * 4099, 10, 10);
      sprite.setPosition(x, y);
      sprite.runAction(moveTo(GLIDE, x + 30, y + 10));
      scene.addChild(sprite);
    }
  });
  const stage = new Container();
  const pictures = Array.from({ length: count }, (_, i) => {
    const picture = new Picture({ texture: Texture.WHITE, width: 10, height: 10, tint: i * 4099, ...placeOf(i) });
    return stage.addChild(picture);
  });
  let frame = 0;
  const renderer = () => {
    frame++;
    const fraction = frame / 60 / GLIDE;
    for (let i = 0; i < count; i++) {
      const { x, y } = placeOf(i);
      pictures[i]!.position.set(x + 30 * fraction, y + 10 * fraction);
    }
    bare.render(stage);
  };
  return { engine, renderer };
}

/** Many resting sprites deep in the tree, beside a moving one. */
function still(count: number, depth: number): Record<string, Frame> {
  const mover = new ColorLayer(0xffffff, 10, 10);
  const engine = show((scene) => {
    let parent: Node = scene;
    for (let i = 0; i < depth; i++) {
      const child = new Node();
      parent.addChild(child);
      parent = child;
    }
    for (let i = 0; i < count; i++) {
      const sprite = new ColorLayer(i * 4099, 10, 10);
      sprite.setPosition(placeOf(i).x, placeOf(i).y);
      parent.addChild(sprite);
    }
    scene.addChild(mover);
  });
  const stage = new Container();
  let parent = stage;
  for (let i = 0; i < depth; i++) parent = parent.addChild(new Container());
  for (let i = 0; i < count; i++) {
    parent.addChild(new Picture({ texture: Texture.WHITE, width: 10, height: 10, tint: i * 4099, ...placeOf(i) }));
  }
  const bareMover = stage.addChild(new Picture({ texture: Texture.WHITE, width: 10, height: 10 }));
  return {
    engine: () => {
      mover.x = (mover.x + 1) % size.width;
      engine();
    },
    renderer: () => {
      bareMover.x = (bareMover.x + 1) % size.width;
      bare.render(stage);
    },
  };
}

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/** Returns the median frame times in milliseconds. Both scenes run in turns, so other load affects them equally. */
async function compare(frames: Record<string, Frame>): Promise<Record<string, number>> {
  const times: Record<string, number[]> = {};
  for (let i = 0; i < FRAMES + WARM_UP; i++) {
    for (const [name, frame] of Object.entries(frames)) {
      await nextFrame();
      const start = performance.now();
      frame();
      const time = performance.now() - start;
      times[name] ??= [];
      if (i >= WARM_UP) times[name].push(time);
    }
  }
  return Object.fromEntries(Object.entries(times).map(([name, list]) => [name, median(list)]));
}

export const compareMoving = (count: number) => compare(moving(count));
export const compareStill = (count: number, depth: number) => compare(still(count, depth));

const kinds = [
  () => new ColorLayer(0xff0000, 10, 10),
  () => new Label('+5', { size: 20 }),
  () => new NineSlice(new SpriteFrame('white', Texture.WHITE)),
  () => {
    const clip = new Clip(20, 20);
    clip.addChild(new ColorLayer(0x00ff00, 50, 50));
    return clip;
  },
];

/** A scene that creates and removes nodes of all kinds, with actions and touches. */
export function startBusyScene(): void {
  const scene = new Scene();
  director.runScene(scene);
  scene.update = () => {
    const thing = kinds[director.totalFrames % kinds.length]!();
    thing.runAction(sequence(moveBy(0.1, 50, 50), fadeTo(0.1, 0), removeSelf()));
    listenTouch(thing, { onBegan: thing.createListener(() => true) });
    scene.addChild(thing);
  };
  scene.scheduleUpdate();
}

export function liveFrames(count: number): void {
  for (let i = 0; i < count; i++) director.step(1 / 60);
}
