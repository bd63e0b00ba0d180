import { director, type Node, Scene } from '..';
import { stage } from '../time/stage';

const FRAME = 0.05;

let started: Promise<void> | undefined;

/** Creates a small canvas with an empty scene. Time only passes in `director.step`. */
export async function startEngine(width = 400, height = 300): Promise<Scene> {
  if (!started) {
    const canvas = document.createElement('canvas');
    canvas.style.cssText = `position: fixed; left: 0; top: 0; width: ${width}px; height: ${height}px`;
    document.body.append(canvas);
    director.pause();
    started = director.start({ canvas, width, height });
  }
  await started;
  director.setDesignSize(width, height);
  const scene = new Scene();
  director.runScene(scene);
  director.step(0);
  return scene;
}

/** Lets time pass in frames of 50 ms. */
export function play(seconds: number): void {
  for (let time = 0; time < seconds; time += FRAME) director.step(FRAME);
}

/** Returns the colour at a position of the design, as "rrggbb". */
export function colorAt(x: number, y: number): string {
  stage.isStale = true;
  director.step(0);
  const canvas = director.canvas!;
  const copy = new OffscreenCanvas(canvas.width, canvas.height).getContext('2d')!;
  copy.drawImage(canvas, 0, 0);
  const scale = canvas.height / director.size.height;
  const [red, green, blue] = copy.getImageData(Math.floor(x * scale), Math.floor(canvas.height - y * scale), 1, 1).data;
  return ((1 << 24) | (red! << 16) | (green! << 8) | blue!).toString(16).slice(1);
}

/** Simulates a pointer event at a position of the design. */
export function finger(
  what: 'down' | 'move' | 'up' | 'cancel',
  x: number,
  y: number,
  options: PointerEventInit = {},
): void {
  const canvas = director.canvas!;
  const box = canvas.getBoundingClientRect();
  const clientX = box.left + (x * box.width) / director.size.width;
  const clientY = box.bottom - (y * box.height) / director.size.height;
  canvas.dispatchEvent(
    new PointerEvent(`pointer${what}`, { clientX, clientY, pointerId: 1, pointerType: 'touch', ...options }),
  );
}

export const add = <T extends Node>(parent: Node, child: T, x = 0, y = 0, zOrder = 0): T => {
  child.setPosition(x, y);
  parent.addChild(child, zOrder);
  return child;
};
