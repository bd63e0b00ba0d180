import { Texture } from 'pixi.js';
import { director, Scene, Skeleton, type SkeletonFile, SpriteFrame } from '../../../engine';

const frame = new SpriteFrame('white', Texture.WHITE);

/** Returns the main thread's milliseconds for each frame with many moving skeletons, and with as many at rest. */
export async function measure(file: SkeletonFile, count: number): Promise<{ moving: number; resting: number }> {
  const canvas = document.createElement('canvas');
  document.body.append(canvas);
  director.pause();
  await director.start({ canvas, width: 1334, height: 1334 });
  const scene = new Scene();
  director.runScene(scene);
  director.step(0);
  const figures = Array.from({ length: count }, (_, index) => {
    const figure = new Skeleton(file, () => frame);
    figure.setPosition(60 + (index % 12) * 110, 60 + Math.floor(index / 12) * 130);
    scene.addChild(figure);
    figure.setAnimation(0, 'idle', true);
    return figure;
  });
  const moving = frameTime();
  for (const figure of figures) figure.clearTrack(0);
  return { moving, resting: frameTime() };
}

function frameTime(): number {
  for (let i = 0; i < 100; i++) director.step(1 / 60);
  const frames = 300;
  const start = performance.now();
  for (let i = 0; i < frames; i++) director.step(1 / 60);
  return (performance.now() - start) / frames;
}
