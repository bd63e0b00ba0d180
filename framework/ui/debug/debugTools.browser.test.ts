import { expect, test } from 'vitest';
import { ColorLayer } from '../../../engine';
import { add, finger } from '../../../engine/testing/startEngine';
import { noop } from '../../core/noop';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../testing/startToolkit';
import { Border } from './Border';
import { installDebugTools } from './installDebugTools';

test('keys decide whether a click copies a unit, selects the front-most node or reaches the game', async () => {
  const scene = await startToolkit({ width: 667, height: 667 });
  const held = new Set<string>();
  Object.assign(quarvel, { keyboardController: { isPressed: (key: string) => held.has(key), returnAction: noop } });
  installDebugTools();
  let copies = 0;
  const unit = Object.assign(add(scene, new ColorLayer(0xff0000, 100, 100), 100, 100), {
    onDeletePressed: noop,
    onCopyPressed: () => copies++,
  });
  add(unit, new ColorLayer(0x00ff00, 100, 100));
  const hint = add(scene, new ColorLayer(0x0000ff, 50, 50), 100, 100);
  const click = (x: number, ...keys: string[]) => {
    held.clear();
    for (const key of keys) held.add(key);
    finger('down', x, x);
    finger('up', x, x);
    const selected = [hint, unit].filter(({ children }) => children.some(({ name }) => name === Border.NAME));
    return [copies, ...selected.map((node) => (node === unit ? 'unit' : 'hint'))];
  };
  expect(click(120, 'c')).toEqual([1]);
  expect(click(120, 'Control')).toEqual([1, 'hint']);
  expect(click(180, 'Shift')).toEqual([1, 'hint', 'unit']);
  expect(click(180, 'Control')).toEqual([1, 'unit']);
  expect(click(500, 'c')).toEqual([1, 'unit']);
  expect(click(120)).toEqual([1]);
});
