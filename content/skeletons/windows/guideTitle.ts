/*
 * Puts a keep, two towers and their flags behind a row of clouds, with one movement to bring the
 * scene in and one to keep it alive. The castle is a single drawn part, while the flags are
 * separate parts fastened to it, so they can flutter in `idle` and still follow the castle in
 * `emergence`.
 */
import { building, pennant, roof, walls } from '../../art/buildings';
import { act, together } from '../effects/compose';
import { puff } from '../effects/lights';
import { placed } from '../placed';
import { breathe, drift } from '../rig/courses';
import type { Figure } from '../rig/figure';
import { movement } from '../rig/movement';

/** A castle between clouds, above the title of a guide. */
export const guideTitle = (): Figure => {
  const masonry = { masonry: 'stones', color: '#c9cde0' } as const;
  const keep = building(
    walls(84, 60, { ...masonry, windows: [0] }),
    roof('battlement', 94, 22, '#dfe3f0'),
    walls(54, 26, { ...masonry, windows: [0] }),
    roof('cone', 76, 56, '#ff6b7d'),
  );
  const tower = building(walls(46, 52, { ...masonry, windows: [0] }), roof('cone', 66, 50, '#5a8df5'));
  // Places each flag from the measured height of its building. Moving the castle or a tower means
  // changing these numbers as well: 44 is 50 - 4 - 2.
  const flags = together(
    [
      [0, 40 - keep.height],
      [-84, 44 - tower.height],
      [84, 44 - tower.height],
    ].map(([x, y], index) =>
      act(
        `flag${index}`,
        () => pennant('#ffc93c', 28).svg(),
        { on: 'castle', at: [x!, y!] },
        { shear: drift(0, 10, { late: index * 0.2, rounds: 2 }) },
      ),
    ),
  );
  const clouds = [
    [-150, 40, 1.5],
    [-96, 52, 1.7],
    [-30, 56, 1.5],
    [36, 54, 1.7],
    [100, 50, 1.6],
    [156, 42, 1.4],
  ] as const;
  // In `emergence` the clouds swell from left to right, 0.04 seconds apart: the first peaks at
  // 0.15 and the sixth at 0.35. That one is at rest by 0.55, before the movement ends at 0.8.
  return {
    width: 400,
    height: 260,
    parts: [
      ...flags.parts,
      {
        name: 'castle',
        at: [0, 50],
        draw: () => placed(tower, -84, -4)() + placed(tower, 84, -4)() + placed(keep, 0, -8)(),
      },
      ...clouds.map(([x, y, size], index) => ({ name: `cloud${index}`, at: [x, y] as const, size, draw: puff })),
    ],
    movements: {
      emergence: movement(0.8, {
        castle: {
          move: '0:0,-120 0.2:0,-120 0.5:0,12 0.7:0,0 0.8:0,0',
          size: '0:0,0= 0.2:1,0.6 0.5:0.95,1.08 0.8:1,1',
        },
        ...Object.fromEntries(
          clouds.map((_, index) => [
            `cloud${index}`,
            { size: `0:0 ${0.15 + index * 0.04}:1.15 ${0.35 + index * 0.04}:1 0.8:1` },
          ]),
        ),
      }),
      idle: movement(3, {
        ...flags.moves,
        ...Object.fromEntries(
          clouds.map((_, index) => [
            `cloud${index}`,
            { move: drift(5, 2, { late: index * 0.17 }), size: breathe(0.04, { late: index * 0.13 }) },
          ]),
        ),
      }),
    },
  };
};
