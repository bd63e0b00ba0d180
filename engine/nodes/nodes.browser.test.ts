/*
 * Reads single pixels to check which of several overlapping nodes is drawn on top, also after a
 * change of zOrder.
 */
import { expect, test } from 'vitest';
import { ColorLayer, Label } from '..';
import { add, colorAt, startEngine } from '../testing/startEngine';

test("children are drawn by their order, negative ones behind their parent's texture", async () => {
  const scene = await startEngine();
  const red = add(scene, new ColorLayer(0xff0000, 100, 100), 50, 50);
  expect(colorAt(60, 60)).toBe('ff0000');
  expect(colorAt(60, 160)).toBe('000000');
  // The blue strip spans x from 100 to 200 and the red square ends at 150, so they overlap at 110
  // but not at 190.
  const behind = add(red, new ColorLayer(0x0000ff, 100, 20), 50, 0, -1);
  expect(colorAt(110, 60)).toBe('ff0000');
  expect(colorAt(190, 60)).toBe('0000ff');
  add(red, new ColorLayer(0x00ff00, 20, 20));
  expect(colorAt(60, 60)).toBe('00ff00');
  behind.zOrder = 1;
  expect(colorAt(110, 60)).toBe('0000ff');
  add(scene, new Label('Hi', { size: 40 }), 200, 200);
  expect(colorAt(190, 200)).toBe('ffffff');
});
