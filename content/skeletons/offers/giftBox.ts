/*
 * Builds a gift box that drops in and then shows rubies, coins and energy beside it. One drawing
 * function makes the box in three colour pairs: the first is the part's own picture, the other two
 * are looks that a show track selects. Each of the three stages gets a start and an idle movement
 * over the same parts. The rays and twinkles bring parts of their own, which the tracks address by
 * name.
 */
import { darken, lighten } from '../../draw/colors';
import { horizontal, vertical } from '../../draw/gradients';
import { heap, things } from '../../ui/things';
import { GOLD } from '../effects/lights';
import { shining, twinkles } from '../effects/shine';
import { form, shine } from '../people/shapes';
import { breathe, wave } from '../rig/courses';
import type { Draw, Figure } from '../rig/figure';
import { movement } from '../rig/movement';

/** A box with a lid, a ribbon and a bow, standing on (0, 190). */
const box =
  (color: string, ribbon: string): Draw =>
  () => {
    const paper = horizontal(lighten(color, 0.2), { at: 0.4, color }, darken(color, 0.16));
    const silk = horizontal(lighten(ribbon, 0.18), { at: 0.5, color: ribbon }, darken(ribbon, 0.12));
    // Drawn for the right side; a side of -1 mirrors it about x 0, highlight included.
    const loop = (side: 1 | -1) =>
      `<g transform="scale(${side} 1)">${form('M6 -122Q40 -214 112 -204Q164 -190 148 -148Q128 -112 6 -122', ribbon)}` +
      `<path d="M40 -134Q66 -174 106 -174Q124 -168 112 -150Q92 -134 40 -134Z" fill="${darken(ribbon, 0.36)}"/>` +
      `${shine(96, -190, 26, 7, 8, 0.5)}</g>`;
    // Later shapes cover earlier ones. The dark rectangle is 10 taller than the paper and so
    // leaves an edge at the bottom, the fading strip is the lid's shadow on the body, and the knot
    // follows the loops to hide their inner ends.
    return (
      `<rect x="-146" y="-60" width="292" height="252" rx="28" fill="${darken(color, 0.45)}"/>` +
      `<rect x="-146" y="-60" width="292" height="242" rx="28" fill="${paper}"/>` +
      `<rect x="-36" y="-60" width="72" height="243" fill="${silk}"/>` +
      `<rect x="-146" y="-50" width="292" height="32" fill="${vertical({ color: '#3a1030', opacity: 0.35 }, { color: '#3a1030', opacity: 0 })}"/>` +
      `<rect x="-168" y="-122" width="336" height="84" rx="24" fill="${darken(color, 0.4)}"/>` +
      `<rect x="-168" y="-124" width="336" height="78" rx="24" fill="${paper}"/>` +
      `<rect x="-42" y="-124" width="84" height="78" fill="${silk}"/>` +
      `<rect x="-150" y="-116" width="300" height="12" rx="6" fill="#ffffff" opacity=".45"/>` +
      loop(-1) +
      loop(1) +
      form('M-30 -150Q0 -164 30 -150Q38 -128 30 -106Q0 -94 -30 -106Q-38 -128 -30 -150', lighten(ribbon, 0.08)) +
      shine(-6, -144, 16, 6)
    );
  };

const rubies: Draw = () =>
  heap(things.ruby, [
    [34, -66, 84],
    [-40, -36, 96],
    [52, -26, 104],
  ]);
const riches: Draw = () =>
  heap(things.coin, [
    [20, -84, 84],
    [66, -46, 92],
    [14, -34, 92],
  ]) + things.energy(-38, -66, 142);

/** The box of a starter pack, with a part of its contents. Each stage has its own colour, an entrance and a loop. */
export function giftBox(): Figure {
  const rays = shining(900, 'ffe27a', 10);
  const lights = twinkles('-260,-150 230,-210 -120,-260 280,60 -290,70 60,-290', 3, GOLD, 2);
  const looks = { second: box('#6fd24a', '#ff5c8a'), third: box('#a56bf0', '#ffc531') };
  // One number scales both axes, two give width and height. The box is flattest at 0.45, soon
  // after it first lands at 0.3, and is stretched at 0.65, near the end of its rebound.
  const landing = '0:0.2 0.25:1.1,0.95 0.45:1.12,0.86 0.65:0.95,1.08 0.85:1';
  // Stage 0 has no look, so it gets no show track and keeps the part's own picture; stage 1 shows
  // second and stage 2 third. The result is six pairs, from 0_start to 2_idle, and as const keeps
  // each pair a tuple for Object.fromEntries.
  const movements = [undefined, 'second', 'third'].flatMap((look, stage) => {
    const show = look ? { show: `0:${look}` } : {};
    const wheel = { turn: '0:0/ 3:45' };
    // The entrance is staggered: the box lands at 0.3, the light and wheel grow from 0.5, the
    // rubies from 0.7 and the riches from 0.85.
    return [
      [
        `${stage}_start`,
        movement(1.6, {
          gift: { ...show, move: '0:0,420 0.3:0,0 0.5:0,34 0.7:0,0', size: landing },
          light: { size: '0:0 0.5:0 0.9:1.15 1.2:1' },
          wheel: { size: '0:0 0.5:0 1:1.1 1.3:1' },
          rubies: { size: '0:0 0.7:0 0.95:1.2 1.1:1' },
          riches: { size: '0:0 0.85:0 1.1:1.2 1.25:1' },
        }),
      ],
      [
        `${stage}_idle`,
        movement(3, {
          ...lights.moves,
          wheel,
          gift: { ...show, size: breathe(0.03, { rounds: 2 }), turn: wave(2) },
          rubies: { size: breathe(0.04, { late: 0.3 }) },
          riches: { size: breathe(0.04, { late: 0.6 }) },
        }),
      ],
    ] as const;
  });
  return {
    width: 900,
    height: 900,
    parts: [
      ...rays.parts,
      { name: 'gift', at: [0, 0], draw: box('#ffc531', '#ff4f6d'), looks },
      { name: 'rubies', at: [-176, 214], draw: rubies },
      { name: 'riches', at: [184, 214], draw: riches },
      ...lights.parts,
    ],
    movements: Object.fromEntries(movements),
  };
}
