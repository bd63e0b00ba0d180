import { expect, test } from 'vitest';
import { calculateSceneSize } from './calculateSceneSize';

test.each([
  { window: 'lying', width: 1334, height: 667, scene: [1500, 1334] },
  { window: 'upright', width: 750, height: 1334, scene: [750, 1334] },
  { window: 'narrow', width: 300, height: 640, scene: [660, 1408] },
  { window: 'small', width: 320, height: 640, scene: [667, 1334] },
])('a $window window of $width x $height gets a scene of $scene', ({ width, height, scene }) => {
  const size = calculateSceneSize({ width, height });
  expect([size.width, size.height]).toEqual(scene);
});
