import { NineSliceSprite, Texture } from 'pixi.js';
import { expect, test } from 'vitest';
import { CanvasRenderer } from './canvasRenderer';

test('without WebGL, the parts of a nine-slice sprite have no gaps', async () => {
  const white = new OffscreenCanvas(30, 30);
  const context = white.getContext('2d')!;
  context.fillStyle = '#fff';
  context.fillRect(0, 0, 30, 30);
  const renderer = new CanvasRenderer();
  await renderer.init({ width: 100, height: 100, backgroundColor: 0 });
  const panel = new NineSliceSprite({ texture: Texture.from(white), width: 60, height: 60 });
  panel.position.set(10.3, 9.6);
  panel.scale.set(1.13);
  renderer.render(panel);
  const page = renderer.canvas.getContext('2d') as CanvasRenderingContext2D;
  const { data } = page.getImageData(12, 12, 60, 60);
  expect(Math.min(...data)).toBe(255);
});
