import type { BundleSource } from '../source';
import { groundPictures } from './ground';
import { shorePictures } from './shores';
import { slopePictures } from './slopes';
import { terrains } from './terrains';
import { water } from './water';

export const bundles: BundleSource[] = [
  { bundle: 'tiles', pictures: [water] },
  ...Object.entries(terrains).map(([name, terrain]) => ({
    bundle: `tiles_${name}`,
    pictures: [...groundPictures(terrain), ...slopePictures(terrain), ...shorePictures(terrain)],
  })),
];
