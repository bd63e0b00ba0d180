import { palette } from '../draw/palette';
import { plate } from '../draw/plates';
import { skeleton } from '../skeletons/rig/skeleton';
import { noLife } from '../skeletons/windows/noLife';
import type { BundleSource } from '../source';
import { picture } from './picture';
import { heap, things } from './things';
import { unit } from './unitPiece';

const counterPlate = (width: number, height: number) => () =>
  plate(
    { x: 0, y: 0, width, height },
    { radius: height / 2, shade: palette.counter, edge: '#141b38', edgeHeight: 4, line: '#141b38', gloss: 0.12 },
  );

/** Images of the subscription, and of the offers to players who have run out of something. */
export const offerPictures: BundleSource[] = [
  {
    bundle: 'subscription_window',
    pictures: [
      picture('subscription_worker_png', 320, 380, () => things.gnome(160, 196, 360)),
      picture('subscription_energy_png', 270, 270, () =>
        heap(things.energy, [
          [84, 120, 170],
          [190, 116, 170],
          [138, 158, 220],
        ]),
      ),
      picture('subscription_chest_png', 290, 270, () => unit('treasure2', 145, 256, 250)),
      picture('subscription_amount_png', 120, 70, counterPlate(120, 70)),
      picture('subscription_timer_png', 60, 60, () => things.clock(30, 30, 58)),
    ],
  },
  {
    bundle: 'temp_good_finish_window',
    skeletons: [skeleton('lives_json', () => noLife(() => things.energy(0, 0, 250)))],
  },
];
