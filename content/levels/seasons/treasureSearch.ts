import { define } from '../../draw/drawing';
import { emoji, emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { act, effect, scatter } from '../../skeletons/effects/compose';
import { puff, sparkle } from '../../skeletons/effects/lights';
import { breathe, wave } from '../../skeletons/rig/courses';
import type { Draw, Figure, Part } from '../../skeletons/rig/figure';
import { type Moves, movement } from '../../skeletons/rig/movement';
import { skeleton } from '../../skeletons/rig/skeleton';
import type { BundleSource, Picture } from '../../source';
import { tune } from './sound';
import { gardenTools } from './tools';

const COLUMNS = 5;
const ROWS = 4;
const CELL = { width: 116, height: 96 };
const FIELD = { width: COLUMNS * CELL.width, height: ROWS * CELL.height };
/** Width of the wooden frame around the bed. */
const FRAME = 14;

const flowers = ['tulip', 'sunflower', 'hibiscus', 'rose'];

/** Plants and stones on the meadow, by cell. */
const growth = 'herb shamrock mushroom seedling rock shamrock herb seedling mushroom herb'.split(' ');

const meadow: Draw = () =>
  `<rect width="${FIELD.width}" height="${FIELD.height}" fill="${vertical('#bdee6e', '#7cc53d')}"/>` +
  '<path d="M0 96Q140 40 290 100T580 80V190Q430 240 290 186T0 200Z" fill="#a9e05a" fill-opacity=".7"/>' +
  '<path d="M0 290Q150 230 300 296T580 276V384H0Z" fill="#6fb936" fill-opacity=".45"/>';

/** One piece of turf; together the covers are the whole meadow. Cells are counted from the lower left corner. */
function cover(cell: number): Picture {
  const [column, row] = [cell % COLUMNS, Math.floor(cell / COLUMNS)];
  const [left, top] = [column * CELL.width, (ROWS - 1 - row) * CELL.height];
  const plant = { x: 40 + ((cell * 7) % 5) * 9, y: 38 + ((cell * 3) % 4) * 5, size: 59.3 };
  const turf = `x="2" y="1" width="${CELL.width - 4}" height="${CELL.height - 8}" rx="18"`;
  return {
    key: `cover_${cell}`,
    ...CELL,
    bleeds: true,
    svg: () =>
      `<rect x="2" y="8" width="${CELL.width - 4}" height="${CELL.height - 9}" rx="18" fill="#4c8a2a"/>` +
      `<g clip-path="${define(`<clipPath id="%id"><rect ${turf}/></clipPath>`)}">` +
      `<g transform="translate(${-left} ${-top})">${meadow()}</g></g>` +
      emojiAt(growth[(cell * 3 + row) % growth.length]!, plant) +
      `<rect ${turf} fill="none" stroke="#fff" stroke-opacity=".3" stroke-width="3"/>`,
  };
}

const hole = (x: number, y: number) =>
  `<ellipse cx="${x}" cy="${y + 6}" rx="42" ry="26" fill="#5b3a24"/><ellipse cx="${x}" cy="${y + 10}" rx="36" ry="19" fill="#6e482d"/>`;

/** The bed below the turf, with a hole in each cell. */
const bed: Draw = () => {
  const [width, height] = [FIELD.width + 2 * FRAME, FIELD.height + 2 * FRAME];
  const holes = Array.from({ length: COLUMNS * ROWS }, (_, cell) =>
    hole(FRAME + ((cell % COLUMNS) + 0.5) * CELL.width, FRAME + (Math.floor(cell / COLUMNS) + 0.5) * CELL.height),
  );
  return (
    `<rect width="${width}" height="${height}" rx="28" fill="${palette.line}"/>` +
    `<rect x="3" y="3" width="${width - 6}" height="${height - 10}" rx="26" fill="${vertical(...palette.frame)}"/>` +
    `<rect x="${FRAME - 2}" y="${FRAME - 2}" width="${FIELD.width + 4}" height="${FIELD.height + 4}" rx="18" fill="${vertical('#a06a42', '#8a5a33')}"/>` +
    holes.join('')
  );
};

// ——— The planter ———

const planter: Draw = () =>
  `<path d="M-156 -8H156L138 84Q136 92 126 92H-126Q-136 92 -138 84Z" fill="#7a4a24"/>` +
  `<path d="M-156 -14H156L139 74Q137 82 127 82H-127Q-137 82 -139 74Z" fill="${vertical('#f0b66a', '#b97a3c')}"/>` +
  '<path d="M-148 20H148M-143 50H143" stroke="#8a5a33" stroke-width="4" opacity=".5"/>' +
  `<rect x="-170" y="-34" width="340" height="34" rx="15" fill="#7a4a24"/>` +
  `<rect x="-170" y="-38" width="340" height="32" rx="15" fill="${vertical('#ffd08a', '#cf8f48')}"/>`;
const soil: Draw = () => '<ellipse cx="0" cy="-34" rx="146" ry="20" fill="#6e482d"/>';

const flowerParts: Part[] = flowers.map((name, index) => ({
  name: `flower${index + 1}`,
  at: [-108 + 72 * index, -30],
  draw: () => emoji(name, { x: 0, y: 8, size: 108 }),
}));

/** Flowers up to this number sway; the others haven't grown. */
const growing = (amount: number): Record<string, Moves> =>
  Object.fromEntries(
    flowerParts.map(({ name }, index) => [
      name,
      index < amount ? { fade: '0:1', turn: wave(3, { late: index * 0.2 }), size: breathe(0.03) } : { fade: '0:0' },
    ]),
  );

/** A box in which a flower grows for each find. */
function flowerBox(): Figure {
  const glints = [-20, 20].map((x, index): Part => ({ name: `glint${index}`, at: [x, -110], draw: sparkle }));
  const calm = Object.fromEntries(glints.map(({ name }) => [name, { fade: '0:0' }]));
  return {
    width: 400,
    height: 250,
    origin: [0.5, 0.42],
    parts: [
      { name: 'soil', at: [0, 0], draw: soil },
      ...flowerParts,
      { name: 'box', at: [0, 0], draw: planter },
      ...glints,
    ],
    movements: Object.fromEntries([
      ...[0, 1, 2, 3, 4].map((amount) => [`idle_${amount}`, movement(3, { ...growing(amount), ...calm })]),
      ...[1, 2, 3, 4].map((amount) => [
        `animation_${amount}`,
        movement(1.2, {
          ...growing(amount),
          [`flower${amount}`]: {
            fade: '0:1',
            size: '0:0,0 0.4:0.85,1.25 0.6:1.12,0.9 0.8:1,1 1.2:1,1',
            turn: '0:0 1.2:0',
          },
          ...Object.fromEntries(
            glints.map(({ name }, index) => [
              name,
              {
                fade: '0:1',
                move: `0:${-108 + 72 * (amount - 1)},0 1.2:${-108 + 72 * (amount - 1)},0`,
                size: `0:0 ${0.4 + 0.2 * index}:0 ${0.6 + 0.2 * index}:2 1.1:0 1.2:0`,
              },
            ]),
          ),
        }),
      ]),
    ]),
  };
}

/** A watering can that bends over a cell and waits. */
function pointer(): Figure {
  const drops = scatter('drop', () => '<path d="M0 -9Q8 4 0 8Q-8 4 0 -9Z" fill="#62c3ff"/>', {
    count: 5,
    reach: 26,
    seconds: 0.5,
    start: 0.2,
    fall: 40,
    at: [42, -16],
    between: [200, 340],
  });
  return {
    ...CELL,
    parts: [...drops.parts, { name: 'tools', at: [-8, -30], size: 0.85, draw: gardenTools }],
    movements: {
      animation: movement(0.9, {
        ...drops.moves,
        tools: { turn: '0:20 0.2:-16 0.6:-16 0.9:0', move: '0:0,20 0.2:0,0 0.9:0,0', size: '0:0.6 0.2:1 0.9:1' },
      }),
    },
  };
}

const dust = () =>
  effect([CELL.width, CELL.height], 0.7, [
    scatter('dust', puff, { count: 7, reach: 58, seconds: 0.65, size: 0.9, tints: ['d9a066', 'f2d9a6'], fall: -14 }),
    scatter('grass', () => emojiAt('herb', { x: 0, y: 0, size: 34 }), {
      count: 5,
      reach: 74,
      seconds: 0.6,
      fall: 34,
      spin: 300,
    }),
  ]);

/** The rules in a picture: the watering can makes a flower grow. */
function rules(): Figure {
  const shine = act('glint', sparkle, { at: [0, -110] }, { size: '0:0 1.8:0 2.1:2.2 2.5:0 4:0' });
  return {
    width: 520,
    height: 420,
    parts: [
      { name: 'hole', at: [0, 120], size: 1.8, draw: () => hole(0, 0) },
      { name: 'flower', at: [0, 128], size: 1.75, draw: () => emoji('tulip', { x: 0, y: 0, size: 130 }) },
      { name: 'tools', at: [-124, -16], size: 1.35, draw: gardenTools },
      ...shine.parts,
    ],
    movements: {
      animation: movement(4, {
        ...shine.moves,
        tools: { turn: '0:0 0.5:-30 1.4:-30 1.9:0 4:0', move: '0:0,0 0.5:24,20 1.4:24,20 1.9:0,0 4:0,0' },
        flower: {
          size: '0:0,0 1:0,0 1.5:0.8,1.2 1.8:1.1,0.92 2:1,1 3.6:1,1 4:0,0',
          turn: '0:0 2:0 2.5:4 3:-4 3.6:0 4:0',
        },
      }),
    },
  };
}

export const treasureSearch: BundleSource = {
  bundle: 'treasuresearch',
  pictures: [
    ...Array.from({ length: COLUMNS * ROWS }, (_, cell) => cover(cell)),
    { key: 'map', width: FIELD.width + 2 * FRAME, height: FIELD.height + 2 * FRAME, svg: bed, quality: 100 },
    { key: 'cross', ...CELL, svg: () => emoji('tulip', { x: CELL.width / 2, y: CELL.height - 8, size: 88 }) },
    { key: 'shovel_png', width: 164, height: 130, svg: () => `<g transform="translate(66 66)">${gardenTools()}</g>` },
  ],
  skeletons: [
    skeleton('chest_json', flowerBox),
    skeleton('pointer_json', pointer),
    skeleton('clouds_json', dust),
    skeleton('help_json', rules),
  ],
  sounds: [
    tune('treasure_search_effect', 'harp', 'C5 E5 G5 C6'),
    tune('treasure_search_open_effect', 'marimba', 'G4 C4', 0.06),
    tune('treasure_search_found_effect', 'bell', 'E6 G6 C7'),
    tune('treasure_search_part_effect', 'harp', 'G5 B5 D6'),
    tune('treasure_search_prize_effect', 'bell', 'C6 E6 G6 C7 E7', 0.1),
    tune('shot_sfx', 'marimba', 'C6', 0.05),
  ],
};
