/*
 * Draws the spirit of a lamp, the lamp itself and a cluster of energy bolts. The spirit goes
 * through the common person rig with its own body, hat and beard, and adds a drift to whatever the
 * chosen gesture does. The lamp and the cluster are joined from acts over rays, and each runs one
 * 4 second movement that also turns the wheel, a part that comes with the rays.
 */
import { darken, lighten } from '../../draw/colors';
import { act, together } from '../effects/compose';
import { bolt, puff } from '../effects/lights';
import { shining } from '../effects/shine';
import { gestures, withParts } from '../people/gestures';
import { type Person, person } from '../people/person';
import { ball, form, stroke } from '../people/shapes';
import { breathe, drift, wave } from '../rig/courses';
import type { Draw, Figure } from '../rig/figure';
import { movement } from '../rig/movement';

const BLUE = '#5a8df5';

/** The spirit of the lamp: a cloud instead of legs, and always in a good mood. */
const jinn: Person = {
  skin: '#6fb4ff',
  hair: '#26325a',
  iris: '#ffb43c',
  sleeve: '#6fb4ff',
  legless: true,
  // These shapes stand in for the legs, so they run down to about y 20 and narrow from 124 wide at
  // y -84 to a wisp. The violet panels and the golden sash come later in order to lie on the blue.
  body: () =>
    form(
      'M-58 -186Q-70 -120 -62 -84Q-30 -40 -44 -10Q-52 14 -20 18Q26 20 30 -14Q34 -44 62 -84Q70 -120 58 -186Q0 -200 -58 -186',
      BLUE,
    ) +
    form('M-58 -186Q-40 -140 -56 -92L-64 -96Q-72 -130 -58 -186', '#8a54e0') +
    form('M58 -186Q44 -140 56 -92L64 -96Q72 -130 58 -186', '#8a54e0') +
    form('M-66 -104Q0 -84 66 -104L60 -80Q0 -62 -60 -80', '#ffc93c', 0.24),
  hat: () =>
    stroke('M4 -326Q2 -380 -38 -388', '#26325a', 22) +
    ball(4, -328, 22, 14, '#ffc93c') +
    ball(-92, -226, 11, 13, '#ffc93c'),
  beard: () => form('M0 -176Q10 -150 2 -128Q30 -140 34 -176Q16 -168 0 -176', '#26325a', 0.1),
  held: { draw: () => `<g transform="translate(0 -24)">${bolt()}</g>`, turn: 10 },
};

export function spirit(movements: { [name: string]: 'talk' | 'idle' }): Figure {
  // A part without a detail counts as 1 and ends at 0.7; a detail of 2 would become 1.4.
  const parts = person(jinn).map((part) => ({ ...part, detail: (part.detail ?? 1) * 0.7 }));
  const floating = { move: drift(0, 9) };
  // The shadow is left out, since this figure floats and has no legs to stand on.
  return {
    width: 700,
    height: 820,
    origin: [0.5, 0.04],
    scale: 1.9,
    mix: 0.2,
    parts: parts.filter(({ name }) => name !== 'shadow'),
    movements: Object.fromEntries(
      Object.entries(movements).map(([name, gesture]) => {
        const { seconds, parts: moves } = withParts(parts, gestures[gesture]);
        // The drift is spread last, so it replaces a move that the gesture may give the body,
        // while the gesture's other body tracks stay.
        return [name, movement(seconds, { ...moves, body: { ...moves.body, ...floating } })];
      }),
    ),
  };
}

/** A golden lamp with a long spout, out of which something glows. */
const magicLamp: Draw = () => {
  const gold = '#ffc02e';
  // The handle is stroked twice, dark at 34 and gold at 22, which leaves a rim; both strokes come
  // first so that the belly hides their ends. The gems follow the sagging band: the middle one
  // sits at y 22, the outer ones at 22 - 10.08 = 11.92.
  return (
    stroke('M-120 -60Q-236 -128 -230 -30Q-216 46 -110 34', darken(gold, 0.25), 34) +
    stroke('M-120 -64Q-232 -130 -226 -34Q-212 40 -110 30', gold, 22) +
    form('M90 -66Q170 -76 214 -150Q236 -176 268 -170Q262 -60 110 44', gold) +
    form('M-70 96Q-56 128 -96 146H96Q56 128 70 96Q0 84 -70 96', darken(gold, 0.08)) +
    form('M-160 -30Q-150 100 0 104Q150 100 160 -30Q150 -84 0 -88Q-150 -84 -160 -30', gold, 0.26) +
    form('M-92 -78Q-70 -140 0 -146Q70 -140 92 -78Q0 -58 -92 -78', lighten(gold, 0.15)) +
    ball(0, -160, 22, 22, '#ff5468') +
    `<path d="M-152 -6Q0 32 152 -6" fill="none" stroke="#ff8f3c" stroke-width="16"/>` +
    [-84, 0, 84].map((x) => ball(x, 22 - Math.abs(x) * 0.12, 14, 16, '#62c3ff')).join('') +
    stroke('M-118 -42Q-84 -66 -36 -70', '#fff', 13, 0.6)
  );
};

/** A lamp on a cloud of energy, between rays. */
export function lamp(): Figure {
  const rays = shining(1150, 'ffe680', 10);
  // The as const keeps each place a pair of numbers; the rows for the clouds below lack it and
  // need the ! marks instead.
  const bolts = [
    [-340, -90],
    [330, -120],
    [-210, -250],
    [220, -260],
    [0, -300],
  ] as const;
  const items = together([
    ...[
      [-180, 170, 4],
      [180, 170, 4],
      [-70, 196, 4.4],
      [80, 196, 4.2],
      [0, 150, 4.6],
    ].map(([x, y, size], index) =>
      act(
        `cloud${index}`,
        puff,
        { at: [x!, y!], detail: 2, tint: index % 2 ? 'e8dcff' : 'ffffff' },
        {
          // 1.57 is about a quarter turn in radians, so the five keys span nearly one full sine
          // and the loop closes at 4 seconds. The first cloud goes through sizes 4, 4.16, 4, 3.84
          // and back to about 4. The index shifts the phase, so the clouds don't swell together.
          size: () =>
            [0, 1, 2, 3, 4].map((time) => ({
              time,
              value: [
                size! * (1 + 0.04 * Math.sin(time * 1.57 + index)),
                size! * (1 + 0.04 * Math.sin(time * 1.57 + index)),
              ] as const,
            })),
        },
      ),
    ),
    act(
      'lamp',
      magicLamp,
      { at: [0, 60], detail: 0.8 },
      { move: drift(0, 10, { rounds: 2 }), turn: wave(2, { rounds: 2, late: 0.2 }) },
    ),
    ...bolts.map((at, index) =>
      act(
        `bolt${index}`,
        bolt,
        { at, detail: 2, size: 2.4 },
        { move: drift(0, 18, { rounds: 2, late: index / 5 }), turn: wave(10, { rounds: 2, late: index / 4 }) },
      ),
    ),
  ]);
  return {
    width: 1100,
    height: 1000,
    parts: [...rays.parts, ...items.parts],
    movements: { animation: movement(4, { ...items.moves, wheel: { turn: '0:0/ 4:45' } }) },
  };
}

export const energy = (): Figure => {
  const rays = shining(760, 'ffe680', 10);
  // The small bolts are delayed by index / 4 in their drift and index / 3 in their turn, so no two
  // of them move alike.
  const items = together([
    act(
      'bolt',
      bolt,
      { detail: 4, size: 6 },
      { size: breathe(0.05, { rounds: 2 }), turn: wave(3, { rounds: 2, late: 0.2 }) },
    ),
    ...[
      [-230, 40, 2.4],
      [230, 30, 2.4],
      [-150, -140, 1.8],
      [160, -150, 1.8],
    ].map(([x, y, size], index) =>
      act(
        `small${index}`,
        bolt,
        { at: [x!, y!], detail: 2, size: size! },
        { move: drift(0, 14, { rounds: 2, late: index / 4 }), turn: wave(12, { rounds: 2, late: index / 3 }) },
      ),
    ),
  ]);
  return {
    width: 700,
    height: 520,
    parts: [...rays.parts, ...items.parts],
    movements: { animation: movement(4, { ...items.moves, wheel: { turn: '0:0/ 4:45' } }) },
  };
};
