import { emoji } from '../../draw/emoji';
import { palette } from '../../draw/palette';
import { drift, wave } from '../../skeletons/rig/courses';
import type { Draw, Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';

const ripples =
  (width: number): Draw =>
  () =>
    `<ellipse rx="${width * 0.5}" ry="${width * 0.13}" fill="${palette.foam}" opacity=".35"/>` +
    `<ellipse rx="${width * 0.38}" ry="${width * 0.08}" fill="${palette.foam}" opacity=".5"/>`;

/** A source image that rocks on the sea. */
export const floating = (art: string, size: number) => (): Figure => ({
  width: size,
  height: size,
  parts: [
    { name: 'ripples', at: [0, -size * 0.42], draw: ripples(size) },
    { name: 'thing', at: [0, -size * 0.45], draw: () => emoji(art, { x: 0, y: 0, size }) },
  ],
  movements: {
    idle: movement(4, {
      thing: { turn: wave(3), move: drift(0, 4, { late: 0.25 }) },
      ripples: { size: '0:1 2:1.08 4:1' },
    }),
  },
});

const crest: Draw = () =>
  `<path d="M-42 0q14 -12 28 0t28 0t28 0" fill="none" stroke="${palette.foam}" stroke-width="5" stroke-linecap="round"/>`;

/** Waves that appear and vanish in turn. */
export const waves = (): Figure => {
  const places = [
    [-110, 60],
    [90, 10],
    [-40, -70],
  ] as const;
  return {
    width: 330,
    height: 200,
    parts: places.map((at, index) => ({ name: `wave${index}`, at, draw: crest })),
    movements: {
      idle: movement(
        6,
        Object.fromEntries(
          places.map((_, index) => [
            `wave${index}`,
            { fade: wave(0.25, { around: 0.35, late: index / 3 }), move: drift(12, 0) },
          ]),
        ),
      ),
    },
  };
};
