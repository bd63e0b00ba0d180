import { rangeArray } from '../../../framework/core/rangeArray';
import { type ChestStyle, chest as drawChest } from '../../art/chests';
import { at, scenePicture } from '../../art/scene';
import { turnHue } from '../../draw/colors';
import { define } from '../../draw/drawing';
import { emoji, emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { palette, type Shade } from '../../draw/palette';
import { contactShadow } from '../../draw/shadows';
import { sparkle } from '../../skeletons/effects/lights';
import { art } from '../../skeletons/icons';
import { breathe, drift, wave } from '../../skeletons/rig/courses';
import type { Draw, Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { skeleton } from '../../skeletons/rig/skeleton';
import { level, note, play, playLoop, run } from '../../sounds/synth';
import type { BundleSource } from '../../source';
import { letter } from '../../ui/marks';
import { picture } from '../../ui/picture';
import { drawIsland, drawPathStone, drawSea } from './island';

const SIZE = 1400;

/** Looks of a season. */
interface Season {
  name: string;
  sea: Shade;
  /** Colours of the island's ground and of its beach. */
  ground: Shade;
  beach: string;
  /** Colours of the levels that aren't reached. */
  locked: readonly [light: string, dark: string, edge: string];
  /** Things between the rows of the path. */
  things: readonly string[];
  /** Things in the sea. */
  swimmers: readonly [string, string];
  /** Emoji that decorates the levels, and its hues in the skins. */
  ornament: string;
  hues?: readonly number[];
  /** True when the levels have skins with their numbers. */
  hasNumbers?: boolean;
  /** True when there are levels with an arrow for the turns of the path. */
  hasTurns?: boolean;
}

const seasons: readonly Season[] = [
  {
    name: 'summer',
    sea: ['#52d0e0', '#2397cf'],
    ground: ['#fbe6a6', '#eccb85'],
    beach: '#fff6d8',
    locked: ['#d3eef3', '#8cc3d4', '#4d8ba3'],
    things: ['palm-tree', 'umbrella-on-ground', 'crab', 'coconut', 'watermelon'],
    swimmers: ['tropical-fish', 'sailboat'],
    ornament: 'spiral-shell',
    hasNumbers: true,
  },
  {
    name: 'easter',
    sea: ['#7fd0ff', '#3f9fe0'],
    ground: palette.grass,
    beach: palette.beach[0],
    locked: ['#ece4fa', '#b9a8dd', '#7f6cae'],
    things: ['tulip', 'rabbit', 'nest-with-eggs', 'cherry-blossom', 'hatching-chick'],
    swimmers: ['duck', 'sailboat'],
    ornament: 'egg',
    hues: [0, 120, 220],
  },
  {
    name: 'valentines',
    sea: ['#ff9ac0', '#e0618f'],
    ground: ['#ffd3df', '#ffb3c9'],
    beach: '#fff1f4',
    locked: ['#ffffff', '#e9b7c6', '#b06b83'],
    things: ['rose', 'sparkling-heart', 'love-letter', 'balloon', 'bouquet'],
    swimmers: ['swan', 'swan'],
    ornament: 'red-heart',
    hasTurns: true,
  },
];

/** A round button, seen from above. */
const disc =
  ([light, dark]: Shade, edge: string): Draw =>
  () =>
    `<ellipse cy="12" rx="58" ry="40" fill="${edge}"/><ellipse rx="58" ry="40" fill="${vertical(light, dark)}"/>` +
    '<ellipse cy="-14" rx="38" ry="12" fill="#fff" opacity=".35"/>';

/** A light plate with the number of a level. */
const number =
  (levelNo: number): Draw =>
  () =>
    `<ellipse rx="34" ry="25" fill="#fff" opacity=".9"/>${letter(0, 0, 38, String(levelNo + 1), '#8a5a33')}`;
const check: Draw = () =>
  '<path d="M-17 1L-4 14L19 -12" fill="none" stroke="#fff" stroke-width="11" stroke-linecap="round" stroke-linejoin="round"/>';
const arrow: Draw = () =>
  [
    ['#fff', 17],
    [palette.ribbon[1], 8],
  ]
    .map(
      ([colour, width]) =>
        `<path d="M-14 12Q8 10 8 -14M-5 -5L8 -18L21 -5" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`,
    )
    .join('');

const button = ({ ornament, locked, hues = [], hasNumbers }: Season, isTurn = false): Figure => ({
  width: 130,
  height: 110,
  parts: [
    {
      name: 'disc',
      at: [0, 4],
      looks: {
        passed: disc(palette.green, palette.greenEdge),
        current: disc(palette.gold, palette.goldEdge),
        not_passed: disc([locked[0], locked[1]], locked[2]),
      },
      rest: 'not_passed',
    },
    ...(hasNumbers ? [{ name: 'number', at: [0, 0] as const, draw: check }] : []),
    { name: 'ornament', at: [42, 26], draw: art(ornament, 40) },
    ...(isTurn ? [{ name: 'arrow', at: [44, -34] as const, draw: arrow }] : []),
    { name: 'glint', at: [-30, -26], draw: sparkle },
  ],
  skins: {
    ...Object.fromEntries(
      hues.map((hue, index) => [
        `skin_${index}`,
        { ornament: art(ornament, 40, hue ? { recolour: turnHue(hue) } : {}) },
      ]),
    ),
    ...(hasNumbers && Object.fromEntries(rangeArray(0, 14).map((levelNo) => [levelNo, { number: number(levelNo) }]))),
  },
  movements: {
    current: movement(2, { disc: { show: '0:current', size: breathe(0.05) }, glint: { size: '0:0 0.5:1.2 1:0 2:0' } }),
    passed: movement(2, { disc: { show: '0:passed' }, glint: { fade: '0:0' } }),
    not_passed: movement(2, { disc: { show: '0:not_passed' }, glint: { fade: '0:0' } }),
    'np-c': movement(0.8, {
      disc: { show: '0:not_passed 0.4:current', size: '0:1 0.4:0.7 0.65:1.15 0.8:1' },
      glint: { size: '0:0 0.4:0 0.6:1.6 0.8:0' },
    }),
    'c-p': movement(0.8, {
      disc: { show: '0:current 0.4:passed', size: '0:1 0.4:0.7 0.65:1.15 0.8:1' },
      glint: { size: '0:0 0.4:0 0.6:1.6 0.8:0' },
    }),
  },
});

const wooden: ChestStyle = { body: '#a8563a', band: '#ffc93c', grain: 'planks' };

/** A closed chest; the later ones on the path are finer. */
const closedChest =
  (finery: 1 | 2 | 3): Draw =>
  () =>
    `<g transform="translate(0 44)">${contactShadow(0, -8, 100)}${drawChest(112, wooden, finery).svg()}</g>`;

/** An empty chest with its lid up. */
const openedChest: Draw = () => {
  const front = define('<clipPath id="%id"><rect x="-60" y="-48" width="120" height="50"/></clipPath>');
  return (
    `<g transform="translate(0 44)">${contactShadow(0, -8, 100)}` +
    `<path d="M-54 -42V-78Q-54 -100 -32 -100H32Q54 -100 54 -78V-42Z" fill="${vertical('#7a3a28', '#3f1d18')}" stroke="${vertical('#ffe9a0', '#d9962a')}" stroke-width="8"/>` +
    `<g clip-path="${front}">${drawChest(112, wooden, 2).svg()}</g></g>`
  );
};

const chest = (): Figure => ({
  width: 130,
  height: 130,
  parts: [
    { name: 'chest', at: [0, 0], draw: closedChest(1), looks: { opened: openedChest } },
    { name: 'star', at: [0, -20], draw: art('glowing-star', 80) },
  ],
  skins: Object.fromEntries(
    ([1, 2, 3] as const).map((finery, index) => [`skin_${index}`, { chest: closedChest(finery) }]),
  ),
  movements: {
    idle: movement(3, { chest: { turn: wave(3), size: breathe(0.03) }, star: { fade: '0:0' } }),
    open: movement(1, {
      chest: { size: '0:1 0.3:1.2,0.8 0.5:0.9,1.2 0.8:1 1:1', turn: '0:0 0.1:-8 0.2:8 0.3:0 1:0' },
      star: { size: '0:0 0.4:0 0.7:1.6 1:0', move: '0:0,0 0.4:0,0 1:0,70' },
    }),
    idle_open: movement(2, { chest: { show: '0:opened' }, star: { fade: '0:0' } }),
  },
});

/** Looks to the right; the path mirrors it. */
const turtle = (): Figure => ({
  width: 90,
  height: 90,
  parts: [{ name: 'turtle', at: [0, 0], draw: art('turtle', 88, { flip: true }) }],
  movements: {
    idle: movement(2, { turtle: { move: drift(0, 5), turn: wave(4) } }),
    idle_static: movement(2, { turtle: { turn: '0:0' } }),
    animation: movement(1, { turtle: { size: '0:1.1,0.8 0.2:0.9,1.2 0.8:0.9,1.2 1:1', turn: '0:0 0.5:360 1:360' } }),
  },
});

/** The sea around the island, and around the fields of its levels. */
const drawSurroundings = ({ sea, ground, beach, things, swimmers }: Season) => {
  const islet = (x: number, y: number, plants: readonly string[]) =>
    `<ellipse cx="${x}" cy="${y + 12}" rx="150" ry="62" fill="${palette.foam}" opacity=".5"/>` +
    `<ellipse cx="${x}" cy="${y + 8}" rx="134" ry="52" fill="${palette.cliff[0]}"/>` +
    `<ellipse cx="${x}" cy="${y}" rx="134" ry="50" fill="${beach}"/>` +
    `<ellipse cx="${x}" cy="${y}" rx="116" ry="40" fill="${ground[0]}"/>` +
    plants
      .map((plant, index) => {
        const [left, size] = index ? [x + 56, 78] : [x - 34, 170];
        return contactShadow(left, y + 8, size * 0.8) + emoji(plant, { x: left, y: y + 12, size });
      })
      .join('');
  const [fish, other] = swimmers;
  return (
    drawSea(SIZE, sea) +
    islet(120, 1000, [things[0]!, things[2]!]) +
    islet(1300, 1010, [things[0]!, things[1]!]) +
    emojiAt(fish, { x: 450, y: 1318, size: 60 }) +
    emojiAt(other, { x: 960, y: 1322, size: 60, flip: true }) +
    emojiAt(other, { x: 1290, y: 640, size: 90 })
  );
};

const melody = () =>
  level(
    playLoop(
      8,
      ['C5 E5 G5 C6', 'A4 C5 E5 A5', 'F4 A4 C5 F5', 'G4 B4 D5 G5'].flatMap((chord, bar) => [
        run('harp', chord, 0.25, { at: 2 * bar, gain: 0.35 }),
        run('marimba', chord, 0.25, { at: 2 * bar + 1, gain: 0.25 }),
        note('bass', ['C3', 'A2', 'F2', 'G2'][bar]!, { at: 2 * bar }),
      ]),
      0.3,
    ),
    0.075,
  );

/** The map of the bonus world, for each season. */
export const bonusWorlds: BundleSource[] = seasons.flatMap((season) => [
  {
    bundle: `bonus_world_${season.name}`,
    pictures: [
      picture('dot', 34, 28, () => drawPathStone('#fffaf0', season.ground[1])),
      picture('island', 420, 420, () => drawIsland(season.ground, season.beach)),
      ...season.things.map((thing, index) => scenePicture(`decor_${index}`, [at(thing, 0, 0, 100)])),
    ],
    skeletons: [
      skeleton('level_json', () => button(season)),
      skeleton('chest_json', chest),
      ...(season.hasTurns ? [skeleton('level_turn_json', () => button(season, true))] : []),
      ...(season.name === 'summer' ? [skeleton('level_indicator_json', turtle)] : []),
    ],
    sounds: [
      {
        key: 'pass_level_effect',
        samples: () => level(play(0.8, [run('marimba', 'C5 G5 C6', 0.09, { gain: 0.4 })]), 0.1),
      },
      ...(season.name === 'summer'
        ? [{ key: 'jump_sfx', samples: () => level(play(0.5, [run('marimba', 'G4 C5', 0.12, { gain: 0.3 })]), 0.1) }]
        : []),
      { key: 'prize_sfx', samples: () => level(play(1, [run('bell', 'E5 G5 C6 E6', 0.08, { gain: 0.3 })]), 0.1) },
    ],
  },
  {
    bundle: `bonus_world_${season.name}_background`,
    images: [{ key: 'background', width: SIZE, height: SIZE, svg: () => drawSurroundings(season), bleeds: true }],
    sounds: [{ key: 'music', music: true, samples: melody }],
  },
]);
