import { emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { act, effect, scatter, unseen } from '../../skeletons/effects/compose';
import { glow, goldStar } from '../../skeletons/effects/lights';
import { breathe, wave } from '../../skeletons/rig/courses';
import type { Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { skeleton } from '../../skeletons/rig/skeleton';
import { level, play, run } from '../../sounds/synth';
import type { BundleSource } from '../../source';

const SIZE = { width: 130, height: 130 };

const drop = () =>
  `<path d="M0 -16C9 -3 11 2 11 7A11 11 0 0 1 -11 7C-11 2 -9 -3 0 -16Z" fill="${vertical('#d9f6ff', '#3fa9ec')}"/>`;

function gun(): Figure {
  const drops = scatter('drop', drop, {
    count: 12,
    reach: 620,
    from: 60,
    start: 0.2,
    seconds: 0.8,
    fall: 260,
    size: 2,
    at: [40, -20],
    between: [-25, 20],
  });
  const dry = unseen(drops);
  const shot = movement(1.1, {
    gun: { turn: '0:0 0.15:-8 0.22:14 0.5:0 1.1:0', move: '0:0,0 0.15:6,0 0.22:-22,4 0.6:0,0 1.1:0,0' },
    ...drops.moves,
  });
  return {
    ...SIZE,
    parts: [
      ...drops.parts,
      { name: 'gun', at: [0, 0], draw: () => emojiAt('water-pistol', { x: 0, y: 0, size: 130, flip: true }) },
    ],
    movements: {
      start: movement(0.6, { gun: { size: '0:0 0.3:1.2 0.45:0.92 0.6:1', turn: '0:-60 0.3:10 0.6:0' }, ...dry }),
      idle: movement(3, { gun: { size: breathe(0.03), turn: wave(3) }, ...dry }),
      bombing: shot,
      bombing_mobile: shot,
    },
  };
}

function halo(): Figure {
  const { parts } = act('halo', glow, { tint: 'fff3a0' }, {});
  return {
    ...SIZE,
    parts,
    movements: {
      on: movement(0.2, { halo: { size: '0:0.8 0.2:1.6', fade: '0:0 0.2:0.9' } }),
      idle: movement(2, { halo: { size: '0:1.6 1:1.75 2:1.6', fade: '0:0.9' } }),
      off: movement(0.2, { halo: { size: '0:1.6 0.2:0.8', fade: '0:0.9 0.2:0' } }),
    },
  };
}

const explosion = (): Figure =>
  effect([150, 150], 0.8, [
    act('flash', glow, { tint: 'fff0a0' }, { size: '0:0.2 0.15:1.8 0.5:1.2 0.8:0', fade: '0:1 0.8:0' }),
    scatter('spark', goldStar, { count: 12, reach: 110, from: 10, seconds: 0.8, fall: 60, size: 0.6, spin: 200 }),
  ]);

const stars = (): Figure =>
  effect([150, 150], 1, [
    scatter('star', goldStar, { count: 8, reach: 130, from: 30, start: 0.2, seconds: 0.8, spin: 120 }),
  ]);

/** The owl that searches a word game's board for hidden letters. */
function eye(): Figure {
  const rest = { size: '0:1', fade: '0:1' };
  // Flies over the letters while `EyeBoosterView` uncovers them, to the right and back.
  const search = { move: '0:0,0 0.2:-200,0 1:200,0 1.4:200,0 2.2:-200,0 2.6:0,0', fade: '0:1 2.6:1 2.9:0' };
  return {
    width: 300,
    height: 300,
    parts: [
      { name: 'halo', at: [0, 0], size: 3.4, draw: glow, tint: 'fff0a0', detail: 0.4 },
      { name: 'eye', at: [0, 0], draw: () => emojiAt('owl', { x: 0, y: 0, size: 280 }) },
    ],
    movements: {
      show: movement(0.6, { eye: { size: '0:0 0.35:1.2 0.6:1' }, halo: { fade: '0:0 0.6:1' } }),
      activate: movement(2.9, { eye: { ...rest, ...search }, halo: search }),
    },
  };
}

/** Boosters that are used during a level. The gallery shows those of other types of games. */
export const bundles: BundleSource[] = [
  {
    bundle: 'boosters',
    pictures: [
      {
        key: 'booster_amount_bg_png',
        width: 68,
        height: 68,
        svg: () =>
          '<circle cx="34" cy="36" r="31" fill="#1f5f9e"/>' +
          `<circle cx="34" cy="32" r="30" fill="${vertical('#62c3ff', '#2a86d8')}"/>`,
      },
    ],
    skeletons: [
      skeleton('gun_animation_json', gun),
      skeleton('gun_hover_json', halo),
      skeleton('explosion_json', explosion),
      skeleton('stars_json', stars),
      skeleton('eye_json', eye),
    ],
    sounds: [
      {
        key: 'gun_show_up_effect',
        samples: () => level(play(0.5, [run('marimba', 'C5 G5', 0.09, { gain: 0.4 })]), 0.1),
      },
      {
        key: 'eye_start_effect',
        samples: () => level(play(0.7, [run('bell', 'C5 E5 A5', 0.1, { gain: 0.3 })]), 0.1),
      },
      {
        key: 'eye_effect',
        samples: () => level(play(0.9, [run('harp', 'A4 C5 E5 A5 C6', 0.08, { gain: 0.4 })]), 0.1),
      },
      {
        key: 'gun_bombing_effect',
        samples: () => level(play(0.7, [run('marimba', 'C6 A5 F5 D5 B4', 0.05, { gain: 0.4 })]), 0.14),
      },
    ],
  },
];
