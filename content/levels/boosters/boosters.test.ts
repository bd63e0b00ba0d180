import { expect, test } from 'vitest';
import { BoostersBeforeConfig } from '../../../framework/levels/boosters/BoostersBeforeConfig';
import { bundles } from './index';

test('each booster before a level has an image, in all types of games', () => {
  const images = bundles.flatMap(({ bundle, pictures = [] }) => pictures.map(({ key }) => `@${bundle}#frame#${key}`));
  expect(images).toEqual(expect.arrayContaining(Object.values(BoostersBeforeConfig).map(({ icon }) => icon)));
});
