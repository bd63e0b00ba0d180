/*
 * Describes the wagon family stage by stage, nine with a scene and two with a name only. From the
 * Flatbed on, each scene combines a body with the result of `wheels`, spread into the list of
 * things. A stage's position determines its picture key, so the order must stay.
 */
import { building, pennant, roof, walls } from '../../art/buildings';
import { bed, canvas, coach } from '../../art/carts';
import { at, on, type Thing } from '../../art/scene';
import { board } from '../../art/wood';
import type { Family } from '../family';

/**
 * Places two equal wheels mirrored around the middle. `look` is spread last, so it can add a
 * recolouring and also override the order or the shadow. With a distance of 0 both wheels would
 * coincide, which is why the Handcart keeps just one of them with `slice(1)`.
 */
const wheels = (apart: number, size: number, look = {}): Thing[] => [
  on('wheel', -apart, -8, size, { order: 2, shadow: 0.9, ...look }),
  on('wheel', apart, -8, size, { order: 2, shadow: 0.9, ...look }),
];

/**
 * Gilds the wheels of the Royal Coach. Lightness 0.6 becomes 0.81, while 0.7 would give 0.945 and
 * is held at 0.9, so that highlights remain gold and don't fade to white.
 */
const GOLDEN = { recolour: ({ l }: { l: number }) => ({ h: 42, s: 0.95, l: Math.min(0.9, l * 1.35) }) };

/** From a lost wheel to a royal coach. */
export const wagon: Family = {
  code: 'wagon',
  stages: [
    ['Lost Wheel', [at('wheel', 0, -4, 86, { rotate: 10 }), at('herb', 34, -8, 32)]],
    ['Axle', [at('wheel', -36, 8, 70), on(board(92, 10), 0, 24, 92, { rotate: 7, order: 0 }), at('wheel', 36, -4, 76)]],
    [
      'Flatbed',
      [on(board(128, 14), 0, 34, 128, { order: 1 }), on(board(128, 14), 4, 46, 120, { order: 1 }), ...wheels(36, 62)],
    ],
    [
      'Handcart',
      [
        on(bed(104, 36, '#e0a058'), 0, 28),
        on(board(60, 8), 72, 38, 54, { rotate: -24 }),
        ...wheels(0, 66).slice(1),
        on('potato', -20, 58, 34),
        on('carrot', 14, 56, 38),
      ],
    ],
    [
      'Hay Wagon',
      [
        on('broccoli', 0, 44, 100, {
          stretch: { x: 1.2, y: 0.7 },
          // Makes straw of the green picture. Lightness 0.5 rises to 0.75, and 0.6 stops at 0.78
          // instead of 0.9.
          recolour: ({ l }) => ({ h: 44, s: 0.85, l: Math.min(0.78, l * 1.5) }),
          order: 0,
        }),
        on(bed(130, 32, '#d98a4e'), 0, 28),
        ...wheels(40, 58),
      ],
    ],
    [
      'Covered Wagon',
      [on(canvas(126, 66), 0, 54, undefined, { order: 0 }), on(bed(128, 34, '#4f9be0'), 0, 26), ...wheels(40, 60)],
    ],
    [
      'Spring Coach',
      [
        on(coach(124, 76, '#3fa45f'), 0, 28),
        on('luggage', -30, 102, 34),
        on('top-hat', 24, 102, 32),
        ...wheels(42, 60),
      ],
    ],
    [
      'House on Wheels',
      [
        on(
          building(
            walls(122, 50, { masonry: 'planks', color: '#f08a5b', door: -36, windows: [4, 38], trim: '#fff0d8' }),
            roof('gable', 150, 42, '#7a57c9'),
          ),
          0,
          28,
        ),
        on(building(walls(12, 26, { masonry: 'stones', color: '#b9bccb' })), 38, 106),
        ...wheels(42, 54),
        at('potted-plant', 82, -8, 30),
      ],
    ],
    [
      'Royal Coach',
      [
        on(coach(136, 88, '#e0455e'), 0, 32),
        on('crown', 0, 118, 56),
        on(pennant('#ffc93c', 30), -58, 112),
        on(pennant('#ffc93c', 30), 58, 112),
        ...wheels(46, 68, GOLDEN),
      ],
    ],
    ['Station Scaffold'],
    ['Grand Station'],
  ],
};
