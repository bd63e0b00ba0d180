import { turnHue, within } from '../../draw/colors';
import { emoji } from '../../draw/emoji';
import { act, together } from '../effects/compose';
import { GOLD, puff } from '../effects/lights';
import { shining, twinkles } from '../effects/shine';
import { breathe, drift, wave } from '../rig/courses';
import type { Draw, Figure } from '../rig/figure';
import { movement } from '../rig/movement';

/** Clouds in front of golden rays: the daily reward of a subscription stands on them. */
export function premium(): Figure {
  const rays = shining(1250, 'ffe27a', 12);
  const clouds = together(
    [-520, -430, -330, -230, -120, 0, 120, 230, 330, 430, 520].map((x, index) =>
      act(
        `cloud${index}`,
        puff,
        {
          at: [x, 200 - 0.00016 * x * x + (index % 2) * 22],
          size: index % 2 ? 3.1 : 2.7,
          detail: 2,
          tint: index % 2 ? 'ffffff' : 'f1ecff',
        },
        { move: drift(0, 7, { late: index / 11 }) },
      ),
    ),
  );
  const lights = twinkles('-470,-130 300,-300 -170,-330 480,-60 120,-210 -330,-270', 4, GOLD, 2);
  return {
    width: 1200,
    height: 900,
    parts: [...rays.parts, ...clouds.parts, ...lights.parts],
    movements: { idle: movement(4, { ...clouds.moves, ...lights.moves, wheel: { turn: '0:0/ 4:45' } }) },
  };
}

const box =
  (hue: number): Draw =>
  () =>
    emoji('wrapped-gift', { x: 0, y: 190, size: 380, ...(hue && { recolour: within(25, 75, turnHue(hue)) }) });

/** The box of a starter pack. Each stage has its own colour, an entrance and a loop. */
export function giftBox(): Figure {
  const rays = shining(900, 'ffe27a', 10);
  const lights = twinkles('-260,-150 230,-210 -120,-260 280,60 -290,70 60,-290', 3, GOLD, 2);
  const looks = { second: box(100), third: box(220) };
  const landing = '0:0.2 0.25:1.1,0.95 0.45:1.12,0.86 0.65:0.95,1.08 0.85:1';
  const movements = [undefined, 'second', 'third'].flatMap((look, stage) => {
    const show = look ? { show: `0:${look}` } : {};
    const wheel = { turn: '0:0/ 3:45' };
    return [
      [
        `${stage}_start`,
        movement(1.6, {
          gift: { ...show, move: '0:0,420 0.3:0,0 0.5:0,34 0.7:0,0', size: landing },
          light: { size: '0:0 0.5:0 0.9:1.15 1.2:1' },
          wheel: { size: '0:0 0.5:0 1:1.1 1.3:1' },
        }),
      ],
      [
        `${stage}_idle`,
        movement(3, { ...lights.moves, wheel, gift: { ...show, size: breathe(0.03, { rounds: 2 }), turn: wave(3) } }),
      ],
    ] as const;
  });
  return {
    width: 900,
    height: 900,
    parts: [...rays.parts, { name: 'gift', at: [0, 0], draw: box(0), looks }, ...lights.parts],
    movements: Object.fromEntries(movements),
  };
}
