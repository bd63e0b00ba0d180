import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { rounded } from '../../draw/plates';
import { goldStar } from '../../skeletons/effects/lights';
import { art } from '../../skeletons/icons';
import { offers } from '../../skeletons/offers';
import { ticket } from '../../skeletons/offers/ticket';
import { breathe, wave } from '../../skeletons/rig/courses';
import type { Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { skeleton } from '../../skeletons/rig/skeleton';
import type { BundleSource } from '../../source';
import { eventPictures } from '../../ui/events';
import { picture } from '../../ui/picture';
import { glow } from '../../ui/things';

/** A finish flag and the star for it. The golden ticket lies before a prize. */
function rules(): Figure {
  const golden = ticket(goldStar);
  return {
    width: 560,
    height: 480,
    parts: [
      { name: 'light', at: [0, 10], draw: () => glow(0, 0, 190, '#ffe27a', 0.8), detail: 0.4 },
      { name: 'flag', at: [-180, 32], draw: art('chequered-flag', 140) },
      { name: 'star', at: [180, 32], draw: goldStar, size: 2.4, detail: 2 },
      { name: 'prize', at: [0, -34], draw: art('wrapped-gift', 150) },
      ...golden.parts.map(({ at: [x, y] = [0, 0], ...part }) => ({ ...part, at: [x, y + 62] as const })),
    ],
    movements: {
      animation: movement(2.6, {
        ...golden.movements.animation!.parts,
        light: { size: breathe(0.08) },
        flag: { turn: wave(6) },
        star: { turn: wave(10, { late: 0.3 }), size: breathe(0.08) },
        prize: { size: breathe(0.04, { late: 0.5 }) },
      }),
    },
  };
}

/** A thin golden frame around the track, which ends at straight edges. */
const frame = picture('track_frame', 96, 96, () => {
  const ring = (width: number, paint: string) =>
    rounded({ x: 7, y: 7, width: 82, height: 82 }, 5, 'none', `stroke="${paint}" stroke-width="${width}"`);
  return ring(14, palette.line) + ring(9, vertical(...palette.frame));
});

const ofIsland = [...eventPictures, ...offers].filter(({ bundle }) => bundle === 'battle_pass');

/** The island's images of the battle pass, with the frame and the rules of games with levels. */
export const bundles: BundleSource[] = [
  ...ofIsland,
  { bundle: 'battle_pass', pictures: [frame], skeletons: [skeleton('rules_json', rules)] },
];
