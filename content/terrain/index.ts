import type { BundleSource } from '../source';
import { clouds, mist, plainFog } from './clouds';
import { decoratorPictures } from './decorators';
import { fogIcon, fogSigns } from './fogSigns';
import { groundPictures } from './ground';
import { rootedGround, stand } from './patches';
import { shorePictures } from './shores';
import { slopePictures } from './slopes';
import { terrains } from './terrains';
import { water } from './water';

export const bundles: BundleSource[] = [
  { bundle: 'tiles', pictures: [water, mist('fog2_png')] },
  { bundle: 'map_decorators', pictures: decoratorPictures },
  { bundle: 'fog', pictures: [...clouds, ...fogSigns] },
  { bundle: 'ads_map2d', pictures: [plainFog] },
  { bundle: 'unit_icons', pictures: [fogIcon] },
  { bundle: 'merge', pictures: [stand] },
  ...Object.entries(terrains).map(([name, terrain]) => ({
    bundle: `tiles_${name}`,
    pictures: [
      rootedGround(terrain),
      ...groundPictures(terrain),
      ...slopePictures(terrain),
      ...shorePictures(terrain),
      ...(terrain.mist ? [mist('mist', terrain.mist)] : []),
    ],
  })),
];
