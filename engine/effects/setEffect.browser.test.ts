/*
 * Checks effects by reading rendered pixels: colour changes on a plain layer, and blurring at the
 * border between a red and a blue half.
 */
import { expect, test } from 'vitest';
import { ColorLayer, type EffectName, Sprite, setEffect, textures } from '..';
import { add, colorAt, startEngine } from '../testing/startEngine';

test("an effect changes a node's colours and can be removed", async () => {
  const scene = await startEngine();
  const node = add(scene, new ColorLayer(0x966432, 100, 100), 50, 50);
  setEffect(node, 'grayscaleSprite');
  // The channels are 150, 100 and 50; a quarter of their sum is 75, or 4b.
  expect(colorAt(100, 100)).toBe('4b4b4b');
  setEffect(node, 'flicker', { flickColor: [1, 1, 1] });
  expect(colorAt(100, 100)).toBe('966432');
  // The same effect keeps its earlier flickColor. Each channel doubles, and red stops at 255
  // instead of 300.
  setEffect(node, 'flicker', { sineTime: 1 });
  expect(colorAt(100, 100)).toBe('ffc864');
  setEffect(node, undefined);
  expect(colorAt(100, 100)).toBe('966432');
});

test.each<[EffectName, { above: boolean; below: boolean }]>([
  ['blur_fade', { above: true, below: true }],
  ['blur_curtain', { above: true, below: false }],
  ['blur_curtain_reverse', { above: false, below: true }],
])('%s blurs edges: %j', async (effect, { above, below }) => {
  const scene = await startEngine();
  const canvas = new OffscreenCanvas(100, 100);
  const pen = canvas.getContext('2d')!;
  for (const [x, color] of ['#f00', '#00f'].entries()) {
    pen.fillStyle = color;
    pen.fillRect(x * 50, 0, 50, 100);
  }
  textures.add('halves.png', canvas.transferToImageBitmap());
  const node = add(scene, new Sprite('halves.png'), 100, 100);
  setEffect(node, effect, { u_blurOffset: 0.03, u_blurStrength: 1, u_extent: 0.4 });
  const isSoftAt = (y: number) => colorAt(98, y) !== 'ff0000';
  // Both samples lie 2 units left of the border. With y upwards they are 0.2 and 0.8 down the
  // sprite, on either side of both limits, 0.4 and 0.6.
  expect([isSoftAt(130), isSoftAt(70)]).toEqual([above, below]);
  expect(colorAt(60, 130)).toBe('ff0000');
});
