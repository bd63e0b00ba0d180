import { expect, test } from 'vitest';
import { ColorLayer, setEffect } from '..';
import { add, colorAt, startEngine } from '../testing/startEngine';

test('effects change the colours of a node and can be taken back', async () => {
  const scene = await startEngine();
  const node = add(scene, new ColorLayer(0x966432, 100, 100), 50, 50);
  setEffect(node, 'gray');
  expect(colorAt(100, 100)).toBe('4b4b4b');
  setEffect(node, 'flicker', { flickColor: [1, 1, 1] });
  expect(colorAt(100, 100)).toBe('966432');
  setEffect(node, 'flicker', { sineTime: 1 });
  expect(colorAt(100, 100)).toBe('ffc864');
  setEffect(node, undefined);
  expect(colorAt(100, 100)).toBe('966432');
});
