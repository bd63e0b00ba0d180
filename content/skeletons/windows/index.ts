/*
 * Gathers the figures of this folder into `windows`, the list that assigns each skeleton to its
 * bundle, and builds two simple ones itself. `waiting` is used once, while `triumph` serves two
 * bundles with its own size, light positions and movement name for each. The functions are handed
 * over uncalled.
 */
import { emoji } from '../../draw/emoji';
import type { BundleSource } from '../../source';
import { GOLD } from '../effects/lights';
import { shining, twinkles } from '../effects/shine';
import type { Figure, Part } from '../rig/figure';
import { movement } from '../rig/movement';
import { skeleton } from '../rig/skeleton';
import { curtain } from './curtain';
import { guideTitle } from './guideTitle';
import { levelUp } from './levelUp';
import { messageCloud } from './messageCloud';
import { islandGround, recruited, sleeper } from './tavern';

/** Loading animation: pineapples in a circle. */
const waiting = (): Figure => {
  const count = 8;
  const dots = Array.from({ length: count }, (_, index): Part => {
    const turn = (index / count) * 2 * Math.PI;
    return {
      name: `fruit${index}`,
      on: 'wheel',
      at: [Math.cos(turn) * 92, Math.sin(turn) * 92],
      size: 0.35 + (index / count) * 0.65,
      opacity: 0.35 + (index / count) * 0.65,
      draw: () => emoji('pineapple', { x: 0, y: 26, size: 52 }),
    };
  });
  // Opposite turns of equal length keep the fruits upright on their way round. The courses are
  // made from the names in `dots`, so a different `count` needs no change here.
  return {
    width: 240,
    height: 240,
    parts: [{ name: 'wheel', at: [0, 0] }, ...dots],
    movements: {
      idle: movement(1.4, {
        wheel: { turn: '0:0/ 1.4:-360' },
        ...Object.fromEntries(dots.map(({ name }) => [name, { turn: '0:0/ 1.4:360' }])),
      }),
    },
  };
};

/** Rays and lights behind a prize. The lights go round three times while the rays turn once. */
function triumph(size: number, places: string, name: string): Figure {
  const rays = shining(size, 'fff0a0', 12);
  // Repeating the list, joined by spaces, turns five places into fifteen entries spread over one
  // call of 12 seconds. The courses thus already have the full length of the movement below and
  // can be merged with those of the rays unchanged. Keep this 12 equal to the one given to
  // `movement`.
  const lights = twinkles(`${places} ${places} ${places}`, 12, GOLD, 1.6);
  return {
    ...rays,
    parts: [...rays.parts, ...lights.parts],
    movements: { [name]: movement(12, { ...rays.movements.idle!.parts, ...lights.moves }) },
  };
}

/** Animations in and behind windows, and between two scenes. */
export const windows: BundleSource[] = [
  { bundle: 'transition', skeletons: [skeleton('transition_json', curtain)] },
  {
    bundle: 'main',
    skeletons: [
      skeleton('wait_json', waiting),
      skeleton('no_connection_json', messageCloud),
      skeleton('reward_spine_json', () => triumph(900, '-260,-120 240,-180 300,60 -310,90 20,-270', 'animation')),
    ],
  },
  {
    bundle: 'startquest',
    skeletons: [skeleton('finish_quest_json', () => triumph(760, '-330,-40 310,-90 0,-230 -250,-170 340,70', 'idle'))],
  },
  {
    bundle: 'orderswindow',
    skeletons: [
      skeleton('island_ground_json', islandGround),
      skeleton('ow_rewards_highlight_json', recruited),
      skeleton('sleeper_json', sleeper),
    ],
  },
  { bundle: 'levelupwindow', skeletons: [skeleton('levelup_json', levelUp)] },
  { bundle: 'guidewindow', skeletons: [skeleton('title_animation_json', guideTitle)] },
];
