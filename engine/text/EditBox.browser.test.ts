import { expect, test } from 'vitest';
import { director, EditBox } from '..';
import { add, startEngine } from '../testing/startEngine';

test('the input field lies above its node and reports what is typed', async () => {
  const scene = await startEngine();
  const box = add(scene, new EditBox({ width: 200, height: 40, maxLength: 5 }), 200, 150);
  const field = document.querySelector('input')!;
  const place = () => {
    const { left, top, width, height } = field.getBoundingClientRect();
    return [left, top, width, height].map(Math.round);
  };
  expect(place()).toEqual([100, 130, 200, 40]);
  scene.setScale(0.5);
  director.step(0.1);
  expect(place()).toEqual([50, 215, 100, 20]);

  let typed = '';
  box.onChanged = (text) => {
    typed = text;
  };
  field.value = 'Hello';
  field.dispatchEvent(new Event('input'));
  expect(typed).toBe('Hello');
  box.removeFromParent();
  expect(document.querySelector('input')).toBeNull();
});
