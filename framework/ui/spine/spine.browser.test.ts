import { beforeAll, expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import type { FixedWidthScene } from '../scene/FixedWidthScene';
import { startToolkit } from '../testing/startToolkit';
import { pickByWeight } from './pickByWeight';
import { Spine } from './Spine';

const king = '@dialogues#json#king_json';
let scene: FixedWidthScene;
beforeAll(async () => {
  director.pause();
  scene = await startToolkit({ width: 1000, height: 1334 });
});

test('a figure becomes visible with its first animation, and again after it was hidden', () => {
  const figure = new Spine(king);
  const appeared = vi.fn();
  figure.setStartVisibleListener(appeared);
  expect(figure.visible).toBe(false);
  figure.setIdle('idle');
  figure.setIdle('idle');
  expect(appeared).toHaveBeenCalledOnce();
  figure.visible = false;
  figure.setAnimation(0, 'dialogue');
  expect(appeared).toHaveBeenCalledTimes(2);
  expect(new Spine(king, 2).width).toBe(figure.width);
});

test('a figure can be removed after an animation', () => {
  const figure = new Spine(king);
  const left = vi.fn();
  scene.addChild(figure);
  figure.setAnimation(0, 'dialogue');
  figure.setCompleteListenerRemove(left);
  for (let second = 0; second < 10; second++) director.step(1);
  expect(left).toHaveBeenCalledOnce();
  expect(figure.parent).toBeUndefined();
});

test("a file's contents can be read without a figure, and a file without a bundle is rejected", () => {
  expect(Spine.hasAnimation('idle', king)).toBe(true);
  expect(Spine.hasAnimation('fly', king)).toBe(false);
  expect(Spine.isAnimationLoaded(king)).toBe(true);
  expect(() => new Spine('nowhere.json')).toThrow("Can't find bundle");
});

test.each([
  [{ rest: 1000, yawn: 100 }, 0.95, 'yawn'],
  [{ rest: 1000, yawn: 100 }, 0.5, 'rest'],
  [{ rest: 0, yawn: 5 }, 0.01, 'yawn'],
  [{ rest: 0, yawn: 0 }, 0.5, 'rest'],
])('with the weights %o, a draw of %d selects %s', (weights, draw, name) => {
  expect(pickByWeight(weights, () => draw)).toBe(name);
});
