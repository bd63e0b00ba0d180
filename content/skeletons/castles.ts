/*
 * Draws two figures for each castle material: a building site with a crane and the finished
 * castle. One table of styles supplies the masonry, colours and decoration, and the last statement
 * turns each entry into a bundle with both skeletons. The two figures share the size, the origin
 * and the pavement, so the castle takes the place of its scaffold without a shift. Buildings are
 * put together first, because flags and loads are positioned by their heights. The order of a
 * figure's parts is also the order of painting, from back to front.
 */
import { cane } from '../art/bamboo';
import { building, type Masonry, pennant, type RoofShape, roof, walls } from '../art/buildings';
import { coach } from '../art/carts';
import { crystal, gem } from '../art/crystals';
import { bush } from '../art/plants';
import type { Drawn } from '../art/scene';
import { block } from '../art/stones';
import { log } from '../art/wood';
import { darken, lighten } from '../draw/colors';
import { emoji } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { contactShadow } from '../draw/shadows';
import type { BundleSource } from '../source';
import { act, together } from './effects/compose';
import { limb } from './people/shapes';
import { placed } from './placed';
import { drift, wave } from './rig/courses';
import type { Draw, Figure } from './rig/figure';
import { movement } from './rig/movement';
import { skeleton } from './rig/skeleton';

/** Drawings for the castle of one material. */
interface Style {
  /**
   * Becomes part of the bundle and skeleton names: 'wood' gives the bundle `unit_wood`.
   */
  family: string;
  /** Stage of the scaffold; the castle is the next one. */
  stage: number;
  masonry: Masonry;
  /**
   * Base colour of the masonry. Single walls use slightly lighter or darker shades of it, so that
   * they stand out where they overlap.
   */
  color: string;
  /**
   * Also selects the roof height in `towers`.
   */
  roof: RoofShape;
  tiles: string;
  /**
   * Colour of the castle's three pennants and of the one on the crane.
   */
  flag: string;
  /** Drawing of the crane's load. */
  load: Drawn;
  /** Objects in front of the gate, from left to right. */
  before: [art: Drawn | string, x: number, size: number][];
}

/**
 * A new entry here is enough for a new bundle. The stages differ between materials: wood has its
 * scaffold at 9, sapphire at 11.
 */
const styles: Style[] = [
  {
    family: 'wood',
    stage: 9,
    masonry: 'logs',
    color: '#c98a52',
    roof: 'cone',
    tiles: '#3fae62',
    flag: '#ff6b7d',
    load: log(74),
    before: [
      ['evergreen-tree', -134, 84],
      ['evergreen-tree', 138, 72],
      [bush(48), 100, 46],
    ],
  },
  {
    family: 'stone',
    stage: 10,
    masonry: 'stones',
    color: '#c3c7d8',
    roof: 'cone',
    tiles: '#5a73e0',
    flag: '#ffc93c',
    load: block(64, 40, '#b9bccb'),
    before: [
      [bush(54), -132, 54],
      [bush(46, '#6fc04a'), 134, 46],
      ['tulip', 104, 36],
    ],
  },
  {
    family: 'wagon',
    stage: 10,
    masonry: 'planks',
    color: '#e2895a',
    roof: 'gable',
    tiles: '#8a54c9',
    flag: '#62c3ff',
    load: coach(66, 42, '#3f9a52'),
    before: [
      [coach(92, 56, '#e0455e'), 92, 92],
      ['wheel', 58, 40],
      ['wheel', 126, 40],
      ['luggage', -126, 46],
    ],
  },
  {
    family: 'bamboo',
    stage: 10,
    masonry: 'canes',
    color: '#e8cf7a',
    roof: 'pagoda',
    tiles: '#2f9c86',
    flag: '#ff6b7d',
    load: cane(60, { thick: 18, leaves: false }),
    before: [
      [cane(84), -134, 60],
      [cane(62), 136, 60],
      ['red-paper-lantern', -100, 40],
    ],
  },
  {
    family: 'sapphire',
    stage: 11,
    masonry: 'facets',
    color: '#8cc4fa',
    roof: 'dome',
    tiles: '#4f7ff0',
    flag: '#ffd24a',
    load: gem(60, '#3f8ff0'),
    before: [
      [crystal(30, 66, '#5a8df5'), -134, 32],
      [crystal(36, 84, '#49a6ff'), 134, 38],
      [crystal(22, 40, '#8fb8ff'), 106, 24],
    ],
  },
];

/**
 * A string is the name of an emoji; anything else is a finished drawing. `placed` returns a
 * drawing function, which is called at once because the caller joins strings.
 */
const stand = (thing: Drawn | string, x: number, y: number, size: number): string =>
  typeof thing === 'string' ? emoji(thing, { x, y, size }) : placed(thing, x, y, size)();

/** A paved square of four cells. */
const pavement: Draw = () =>
  `<path d="M-152 8L0 -80L152 8L0 96Z" fill="#8a7a5a" opacity=".55" stroke="#8a7a5a" stroke-width="10" stroke-linejoin="round" transform="translate(0 5)"/>` +
  `<path d="M-152 8L0 -80L152 8L0 96Z" fill="${vertical('#f2e2bd', '#d9bd8a')}" stroke="${vertical('#f2e2bd', '#d9bd8a')}" stroke-width="10" stroke-linejoin="round"/>`;

function towers({ masonry, color, roof: shape, tiles }: Style) {
  // Roof height by shape. The towers use it as it is and the keep takes 1.1 times as much: a cone
  // is 74 high on a tower and 81.4 on the keep.
  const tall = { gable: 54, cone: 74, pagoda: 46, dome: 52, thatch: 60, battlement: 30 }[shape];
  // The pieces are listed from the ground up. Each roof is wider than the wall below it, here 128
  // over 112 and 108 over 76, which gives the eaves.
  const keep = building(
    walls(112, 128, { masonry, color, windows: [-26, 26] }),
    roof('battlement', 128, 24, lighten(color, 0.1)),
    walls(76, 46, { masonry, color: lighten(color, 0.1), windows: [0] }),
    roof(shape, 108, tall * 1.1, tiles),
  );
  const tower = building(
    walls(60, 96, { masonry, color: darken(color, 0.04), windows: [0] }),
    roof(shape, 86, tall, tiles),
  );
  const gate = building(
    walls(148, 54, { masonry, color: lighten(color, 0.08), door: 0, windows: [-48, 48] }),
    roof('battlement', 158, 22, lighten(color, 0.16)),
  );
  return { keep, tower, gate };
}

/** Low enough to show the heads of figures behind the castle. */
const SCALE = 0.88;
/**
 * The box shrinks by the same factor as the drawing, so coordinates in the parts stay unscaled. A
 * quarter of the 430 units, 107.5, lies below the ground point; the pavement with its shifted
 * lower edge and outline needs 106 of them.
 */
const box = { width: 330 * SCALE, height: 430 * SCALE, origin: [0.5, 0.25] as const, scale: SCALE };

/** A pennant in the wind. */
const flag = (name: string, x: number, y: number, color: string, late: number) =>
  act(name, () => pennant(color, 34).svg(), { at: [x, y] }, { shear: drift(0, 10, { late, rounds: 2 }) });

function castle(style: Style): Figure {
  // Needed before the flags, whose positions depend on the heights of these buildings.
  const { keep, tower, gate } = towers(style);
  // Each pole starts a little below the top of its roof: the towers stand at 10 and their flags at
  // 14 minus the height, so 4 units are hidden. This works because the flags are painted before
  // the buildings. The different delays keep the pennants out of step. The names must differ,
  // since `together` merges the moves by name.
  const flags = together([
    flag('flagLeft', -98, 14 - tower.height, style.flag, 0.2),
    flag('flagRight', 98, 14 - tower.height, style.flag, 0.5),
    flag('flagKeep', 0, -8 - keep.height, style.flag, 0),
  ]);
  return {
    ...box,
    parts: [
      { name: 'pavement', joint: [0, 0], draw: () => contactShadow(0, 20, 350) + pavement() },
      ...flags.parts,
      { name: 'keep', joint: [0, -14], draw: placed(keep, 0, -14) },
      { name: 'towers', joint: [0, 10], draw: () => placed(tower, -98, 10)() + placed(tower, 98, 10)() },
      { name: 'gate', joint: [0, 46], draw: placed(gate, 0, 46) },
      {
        name: 'before',
        joint: [0, 50],
        // Objects farther from the middle stand higher in the picture and so seem farther back: x
        // 92 gives y 41.28, x 134 gives 34.56. They are painted in the order of the list, so the
        // wagon's wheels must follow the coach to be in front of it.
        draw: () => style.before.map(([art, x, size]) => stand(art, x, 56 - Math.abs(x) * 0.16, size)).join(''),
      },
    ],
    movements: {
      animation: movement(2.4, flags.moves),
    },
  };
}

/** Poles and planks around a building site. */
const scaffolding: Draw = () => {
  const pole = (x: number, foot: number, top: number) => limb(`M${x} ${foot}V${top}`, '#d99c5c', 9);
  // Reaches 10 units beyond the outer poles at -122 and 122.
  const plank = (y: number) =>
    `<rect x="-132" y="${y}" width="264" height="11" rx="4" fill="${vertical('#f2c78a', '#b97a48')}"/>`;
  // The outer poles end higher than the inner ones, at 14.72 instead of 33.92, which suggests
  // depth, while all of them share the top at -136. The ladder comes last to be in front; the
  // object around it gives the emoji the shape that `placed` expects.
  return (
    [-122, -42, 42, 122].map((x) => pole(x, 44 - Math.abs(x) * 0.24, -136)).join('') +
    plank(-66) +
    plank(-136) +
    limb('M-122 -4L-42 -62M122 -4L42 -62', '#c98a4e', 6) +
    placed({ width: 34, height: 80, svg: () => emoji('ladder', { x: 0, y: 0, size: 92 }) }, 4, 20)()
  );
};

/** The scaffold of a castle: only the ground at first, later with half the walls. */
function scaffold({ masonry, color, load, flag }: Style): Figure {
  // The front wall covers x from -98 to 98. The side walls, 54 wide around -92 and 92, begin at
  // 65, so the front wall overlaps them and no gap shows.
  const wall = walls(196, 92, { masonry, color, door: 0, windows: [-62, 62] });
  const side = walls(54, 128, { masonry, color: darken(color, 0.05), windows: [0] });
  // Both movements of the scaffold use these moves, so the crane swings the same way in each. The
  // jib starts and ends at 0 degrees, which closes the loop of 6 seconds. The load lags behind the
  // rope.
  const crane = {
    jib: { turn: '0:0 1.6:4 3.2:0 4.6:-3 6:0' },
    rope: { turn: wave(7, { rounds: 2, late: 0.1 }) },
    load: { turn: wave(4, { rounds: 2, late: 0.2 }) },
    flag: { shear: drift(0, 10, { rounds: 4 }) },
  };
  // Contains the parts of both building phases, and each movement fades out those of the other:
  // `animation` hides the walls, `animation2` the loose stones. A new part that belongs to one
  // phase must be hidden in the other movement. Parts with `joint` draw in the figure's
  // coordinates, those with `at` around their own zero point. The load is therefore placed at its
  // own height, which puts its top at the end of the rope.
  return {
    ...box,
    parts: [
      { name: 'pavement', joint: [0, 0], draw: () => contactShadow(0, 20, 350) + pavement() },
      {
        name: 'mast',
        joint: [96, 0],
        draw: () => limb('M96 -8V-216', '#ffb43c', 15) + limb('M78 -4H114', '#e0902c', 12),
      },
      {
        name: 'jib',
        joint: [96, -210],
        // The arm turns around the mast at x 96. It reaches 142 units to the left, where the rope
        // hangs at -30, and 40 to the right, where the box forms the counterweight.
        draw: () =>
          limb('M136 -210H-46', '#ffb43c', 13) +
          `<rect x="116" y="-214" width="32" height="30" rx="6" fill="${vertical('#8d9cb8', '#5a6c94')}"/>`,
      },
      { name: 'rope', on: 'jib', joint: [-30, -206], draw: () => limb('M-30 -206V-162', '#6b5a62', 4) },
      { name: 'load', on: 'rope', at: [-30, -162], draw: placed(load, 0, load.height) },
      { name: 'flag', on: 'mast', at: [96, -216], draw: () => pennant(flag, 30).svg() },
      { name: 'side', joint: [0, 20], draw: () => placed(side, -92, 18)() + placed(side, 92, 18)() },
      { name: 'wall', joint: [0, 42], draw: placed(wall, 0, 40) },
      {
        name: 'stones',
        joint: [0, 40],
        // The upper block stands at 18, 4 units below the top of the lower one at 40 - 26 = 14, so
        // they touch without a gap.
        draw: () => placed(block(220, 26, '#c3c7d8'), 0, 40)() + placed(block(120, 22, '#d3d6e4'), -30, 18)(),
      },
      { name: 'scaffolding', joint: [0, 40], draw: scaffolding },
      {
        name: 'heap',
        joint: [0, 60],
        // The heap repeats the drawing that hangs from the crane, so both show the same material.
        draw: () => placed(load, -96, 58)() + emoji('toolbox', { x: 92, y: 62, size: 50 }),
      },
    ],
    movements: {
      animation: movement(6, { ...crane, wall: { fade: '0:0' }, side: { fade: '0:0' } }),
      animation2: movement(6, { ...crane, stones: { fade: '0:0' } }),
    },
  };
}

/** The last two stages of every resource: the scaffold and the castle. */
export const castles: BundleSource[] = styles.map((style) => {
  // Taken from the box, so that the skeleton's anchor and the origin of both figures can't drift
  // apart.
  const foot = { x: 0.5, y: box.origin[1] };
  return {
    bundle: `unit_${style.family}`,
    skeletons: [
      skeleton(`unit_${style.family}${style.stage}`, () => scaffold(style), foot),
      skeleton(`unit_${style.family}${style.stage + 1}`, () => castle(style), foot),
    ],
  };
});
