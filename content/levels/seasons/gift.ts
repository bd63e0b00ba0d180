import { turnHue } from '../../draw/colors';
import { emojiAt } from '../../draw/emoji';
import type { Draw, Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { skeleton } from '../../skeletons/rig/skeleton';

const box =
  (hue: number): Draw =>
  () =>
    emojiAt('wrapped-gift', { x: 0, y: 0, size: 112, recolour: turnHue(hue) });

/** A gift box that hops now and then, in three colours. */
const gift = (): Figure => ({
  width: 120,
  height: 120,
  parts: [{ name: 'box', at: [0, 0], draw: box(0) }],
  skins: { pink: { box: box(290) }, blue: { box: box(170) }, green: { box: box(80) } },
  movements: {
    animation: movement(3, {
      box: {
        size: '0:1,1 1.8:1,1 1.95:1.1,0.9 2.15:0.94,1.08 2.4:1.06,0.95 2.6:1,1 3:1,1',
        move: '0:0,0 1.95:0,-4 2.15:0,14 2.4:0,0 3:0,0',
        turn: '0:0 1.95:0 2.1:-6 2.3:6 2.5:0 3:0',
      },
    }),
  },
});

export const giftSkeleton = () => skeleton('gift_json', gift);
