import { emojiAt } from '../../../../content/draw/emoji';
import { vertical } from '../../../../content/draw/gradients';
import { act, scatter, unseen } from '../../../../content/skeletons/effects/compose';
import { glow } from '../../../../content/skeletons/effects/lights';
import { breathe, wave } from '../../../../content/skeletons/rig/courses';
import type { Figure } from '../../../../content/skeletons/rig/figure';
import { movement } from '../../../../content/skeletons/rig/movement';
import { skeleton } from '../../../../content/skeletons/rig/skeleton';
import { level, play, run } from '../../../../content/sounds/synth';
import type { BundleSource } from '../../../../content/source';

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

/** What players can use during a level. */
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
    skeletons: [skeleton('gun_animation_json', gun), skeleton('gun_hover_json', halo)],
    sounds: [
      {
        key: 'gun_show_up_effect',
        samples: () => level(play(0.5, [run('marimba', 'C5 G5', 0.09, { gain: 0.4 })]), 0.1),
      },
      {
        key: 'gun_bombing_effect',
        samples: () => level(play(0.7, [run('marimba', 'C6 A5 F5 D5 B4', 0.05, { gain: 0.4 })]), 0.14),
      },
    ],
  },
];
