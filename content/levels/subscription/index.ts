import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { plate, rounded } from '../../draw/plates';
import { GOLD } from '../../skeletons/effects/lights';
import { shining, twinkles } from '../../skeletons/effects/shine';
import { art } from '../../skeletons/icons';
import { breathe, wave } from '../../skeletons/rig/courses';
import type { Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { skeleton } from '../../skeletons/rig/skeleton';
import type { BundleSource } from '../../source';
import { picture } from '../../ui/picture';
import { boosterEmojis } from '../../ui/rewards';
import { heap, things } from '../../ui/things';

/** Three boosters that fall into a row. Then they swing. */
function boosters(): Figure {
  const lights = twinkles('-330,60 190,90 -90,-80 340,-50 60,100', 4, GOLD, 1.2);
  const names = ['cellbooster', 'linebooster', 'colorbooster'];
  const move = (each: (index: number) => object) =>
    Object.fromEntries(names.map((name, index) => [name, each(index)] as const));
  const fall = (index: number) => {
    const [start, end] = [index * 0.18, index * 0.18 + 0.45];
    return { move: `0:0,260 ${start}:0,260 ${end}:0,0`, size: `0:0 ${start}:0.4 ${end}:1.12,0.88 ${end + 0.2}:1` };
  };
  return {
    width: 760,
    height: 230,
    parts: [
      ...names.map((name, index) => ({
        name,
        at: [(index - 1) * 240, 0] as const,
        draw: art(boosterEmojis[name]!, 210),
      })),
      ...lights.parts,
    ],
    movements: {
      open: movement(1.1, move(fall)),
      idle: movement(4, {
        ...lights.moves,
        ...move((index) => ({ turn: wave(5, { late: index / 3 }), size: breathe(0.04, { rounds: 2 }) })),
      }),
    },
  };
}

/** Images of the subscription's daily reward. */
export const bundles: BundleSource[] = [
  {
    bundle: 'subscription_window',
    pictures: [
      picture('subscription_amount_png', 120, 70, () =>
        plate(
          { x: 0, y: 0, width: 120, height: 70 },
          { radius: 35, shade: palette.counter, edge: '#141b38', edgeHeight: 4, line: '#141b38', gloss: 0.12 },
        ),
      ),
      picture('premium_bg', 180, 180, () =>
        plate(
          { x: 0, y: 0, width: 180, height: 180 },
          { radius: 44, shade: palette.violet, edge: palette.violetEdge, edgeHeight: 8, line: '#ffe27a', lineWidth: 7 },
        ),
      ),
      picture('prize_png', 330, 300, () =>
        heap(things.ruby, [
          [90, 180, 170],
          [240, 180, 170],
          [165, 110, 190],
          [165, 210, 180],
        ]),
      ),
      picture('badge_png', 250, 120, () =>
        plate(
          { x: 0, y: 0, width: 250, height: 120 },
          { radius: 60, shade: palette.green, edge: palette.greenEdge, edgeHeight: 6, line: '#ffffff', lineWidth: 5 },
        ),
      ),
      picture('plus_png', 80, 80, () => {
        const bars = (by: number, paint: string) =>
          rounded({ x: 6 + by, y: 28 + by, width: 68 - 2 * by, height: 24 - 2 * by }, 8, paint) +
          rounded({ x: 28 + by, y: 6 + by, width: 24 - 2 * by, height: 68 - 2 * by }, 8, paint);
        return bars(-4, palette.goldEdge) + bars(0, vertical(...palette.gold));
      }),
    ],
    skeletons: [skeleton('boosters_json', boosters), skeleton('shine_json', () => shining(620))],
  },
];
