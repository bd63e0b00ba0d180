import { bush } from '../../art/plants';
import { emoji } from '../../draw/emoji';
import { radial, vertical } from '../../draw/gradients';
import { act, effect, scatter } from '../effects/compose';
import { GOLD, glow, goldStar, sparkle } from '../effects/lights';
import { people } from '../people/people';
import { person } from '../people/person';
import { placed } from '../placed';
import { breathe, drift, wave } from '../rig/courses';
import type { Figure, Part } from '../rig/figure';
import { type Moves, movement } from '../rig/movement';

/** The ground in the tavern on which the recruits stand. */
export const islandGround = (): Figure => ({
  width: 440,
  height: 330,
  parts: [
    {
      name: 'sea',
      at: [0, 60],
      draw: () =>
        `<ellipse rx="214" ry="96" fill="${radial([
          { color: '#d7fbff', opacity: 0.9 },
          { at: 0.7, color: '#8fe0f0', opacity: 0.6 },
          { color: '#59d3e6', opacity: 0 },
        ])}"/>`,
    },
    {
      name: 'land',
      at: [0, 0],
      draw: () =>
        `<path d="M-196 6L0 118L196 6V46L0 160L-196 46Z" fill="${vertical('#e0a766', '#8a5a33')}" stroke="#8a5a33" stroke-width="8" stroke-linejoin="round"/>` +
        `<path d="M0 -104L196 6L0 118L-196 6Z" fill="${vertical('#b6ea68', '#86cf45')}" stroke="#86cf45" stroke-width="8" stroke-linejoin="round"/>` +
        '<path d="M-98 -49L98 62M98 -49L-98 62" stroke="#6fb834" stroke-width="3" opacity=".5"/>' +
        '<path d="M-140 2l5 -12 5 12M120 20l5 -12 5 12M-20 -74l5 -12 5 12M30 84l5 -12 5 12" fill="none" stroke="#5aa52a" stroke-width="4" stroke-linecap="round"/>',
    },
    { name: 'bush', at: [-176, 14], draw: placed(bush(46)) },
    { name: 'flower', at: [170, 12], draw: () => emoji('sunflower', { x: 0, y: 0, size: 56 }) },
  ],
  movements: {
    animation2: movement(4, {
      sea: { size: breathe(0.05) },
      bush: { size: breathe(0.05, { late: 0.2 }) },
      flower: { turn: wave(6, { late: 0.3 }) },
    }),
  },
});

/** A hero asleep, for the tavern without orders. */
export function sleeper(): Figure {
  const snores = [0, 1, 2].map(
    (index): Part => ({
      name: `snore${index}`,
      at: [84, -330],
      draw: () => emoji('zzz', { x: 0, y: 30, size: 60 }),
    }),
  );
  const rise = (index: number): Moves => {
    const [start, end] = [0.2 + index * 1.2, 1.8 + index * 1.2];
    return {
      move: `0:0,0 ${start}:0,0 ${end}:56,100`,
      size: `0:0.4 ${start}:0.4 ${end}:1.1`,
      fade: `0:0 ${start}:0 ${start + 0.4}:1 ${end - 0.4}:1 ${end}:0`,
    };
  };
  return {
    width: 300,
    height: 480,
    origin: [0.5, 0.02],
    parts: [...person(people.dwarf), ...snores],
    movements: {
      idle: movement(4.4, {
        body: { size: breathe(0.035, { rounds: 2 }) },
        head: { turn: wave(3, { around: -7, rounds: 2 }), move: drift(0, 4, { rounds: 2 }) },
        beard: { turn: wave(2, { late: 0.3, rounds: 2 }) },
        eyes: { show: '0:closed' },
        mouth: { show: '0:round 1.1:open 2.2:round 3.3:open' },
        ...Object.fromEntries(snores.map(({ name }, index) => [name, rise(index)])),
      }),
    },
  };
}

export const recruited = () =>
  effect([300, 240], 1, [
    act('light', glow, { tint: 'fff0a0' }, { size: '0:0.6 0.2:3.2 0.9:2', fade: '0:0 0.15:1 0.95:0' }),
    scatter('star', goldStar, { count: 7, reach: 150, from: 20, seconds: 0.95, fall: 30, spin: 200, size: 0.8 }),
    scatter('spark', sparkle, { count: 8, reach: 170, from: 30, seconds: 0.8, spin: 90, tints: GOLD }),
  ]);
