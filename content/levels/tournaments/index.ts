import { emojiAt } from '../../draw/emoji';
import { skeleton } from '../../skeletons/rig/skeleton';
import type { BundleSource } from '../../source';
import { podium } from './podium';

const SIZE = 96;
const items = { letter: 'candy', magic: 'four-leaf-clover', rose: 'gem-stone', tulpan: 'popcorn' };

/** The items that tournaments collect, and the pictures of their windows. */
export const bundles: BundleSource[] = Object.entries(items).map(([name, item]) => ({
  bundle: `${name}_tournament`,
  pictures: [
    {
      key: 'mission_icon_png',
      width: SIZE,
      height: SIZE,
      svg: () => emojiAt(item, { x: SIZE / 2, y: SIZE / 2, size: 0.94 * SIZE }),
    },
  ],
  skeletons: [
    skeleton('json', () => ({ ...podium(item), scale: 0.9 })),
    // Low enough for a wide item to jump below the captions on both sides.
    skeleton('rules_json', () => ({ ...podium(item), origin: [0.5, 0.41], scale: 1.25 })),
  ],
}));
