import { expect, test } from 'vitest';
import { quarvel } from '../quarvel';
import { calculateSceneSize } from './calculateSceneSize';
import { SIZES } from './styles/SIZES';

test.each([
  { window: 'lying', width: 1334, height: 667, scene: [1500, 1334] },
  { window: 'upright', width: 750, height: 1334, scene: [750, 1334] },
  { window: 'narrow', width: 300, height: 640, scene: [660, 1408] },
  { window: 'small', width: 320, height: 640, scene: [667, 1334] },
])('a $window window of $width x $height gets a scene of $scene', ({ width, height, scene }) => {
  const size = calculateSceneSize({ width, height });
  expect([size.width, size.height]).toEqual(scene);
});

test('the fixed width of horizontal screens applies to low windows, and to those that already have the horizontal layout', () => {
  const { SCENE_HORIZONTAL_WIDTH, SCENE_HORIZONTAL_MAX_HEIGHT } = SIZES;
  Object.assign(SIZES, { SCENE_HORIZONTAL_WIDTH: 2000, SCENE_HORIZONTAL_MAX_HEIGHT: 600 });
  let isHorizontal = false;
  const services = { wideMode: { isHorizontal: () => isHorizontal }, settings: { getResolution: () => ({}) } };
  Object.assign(quarvel, services);
  const calcWidth = (height: number) => calculateSceneSize({ width: 2 * height, height }).width;
  const widths = [calcWidth(500), calcWidth(700)];
  isHorizontal = true;
  expect([...widths, calcWidth(700)]).toEqual([2000, 1500, 2000]);
  Object.assign(SIZES, { SCENE_HORIZONTAL_WIDTH, SCENE_HORIZONTAL_MAX_HEIGHT });
});
