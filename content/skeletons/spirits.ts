/*
 * Composes spirits from a trunk, arms, a crown and a face, and makes two sets of skeletons from
 * them: generators and battle units. The table `spirits` holds what differs between the kinds;
 * `parts` turns an entry into bones and drawings, and `movementsOf` turns it into animations. Both
 * must get the same spirit and the same `children` flag, because the animations address parts by
 * name. `mother` and `fighter` combine the two and pick animations, scale and resolution. The
 * `Draw` functions run when a skeleton is first built, not when the module loads.
 */
import { cane } from '../art/bamboo';
import { arm } from '../art/creatures';
import { crystal, gem } from '../art/crystals';
import { bush } from '../art/plants';
import type { Drawn } from '../art/scene';
import { darken, dye, lighten, turnHue } from '../draw/colors';
import { emoji } from '../draw/emoji';
import { horizontal, radial } from '../draw/gradients';
import { contactShadow } from '../draw/shadows';
import type { BundleSource } from '../source';
import { leaping } from './leap';
import { placed } from './placed';
import { blink, breathe, drift, spin, wave } from './rig/courses';
import type { Draw, Figure, Part } from './rig/figure';
import { type Moves, movement } from './rig/movement';
import { skeleton } from './rig/skeleton';

/**
 * A spirit and the trunk that it lives in. It is about 300 wide and stands on (0, 60); the middle of its ground is (0,
 * 0).
 */
interface Spirit {
  glow: string;
  /**
   * Drawn in the coordinates of the figure, unlike the crown and the arm, which are drawn around
   * their own joints.
   */
  trunk: Draw;
  /** Drawing of the plant on the head, around the joint. */
  top: { at: readonly [number, number]; draw: Draw; spins?: boolean; before?: boolean }[];
  /** The right arm around its shoulder; the left one is its mirror image. */
  arm: Draw;
  /**
   * Place of the right shoulder; `parts` negates x for the left arm.
   */
  shoulder: readonly [number, number];
  /**
   * Not a point: the first number is the y of the eyes, the second the width of the face, from
   * which eyes and mouth take their sizes.
   */
  face: readonly [number, number];
  /** A small spirit of the same kind. The generator has two of them. */
  child: Draw;
}

const BARK = '#7d4f38';
const RUST = dye('#c9643a', { saturation: 0.75 });
const RIND = { recolour: dye('#8a5a40', { saturation: 0.9 }) };

/**
 * The keys become part of bundle and skeleton names, so a new entry also yields a generator with
 * three stages.
 */
const spirits: Record<string, Spirit> = {
  wood: {
    glow: '#ffd23c',
    trunk: () =>
      emoji('wood', { x: 0, y: 72, size: 260, stretch: { x: 1.08 }, ...RIND }) +
      emoji('brown-mushroom', { x: 92, y: 66, size: 50 }) +
      emoji('mushroom', { x: -98, y: 66, size: 40 }),
    top: [
      { at: [-74, -116], draw: placed(bush(150, '#3f9a40')) },
      { at: [74, -116], draw: placed(bush(150, '#3f9a40')) },
      {
        at: [0, -118],
        before: true,
        draw: () => bush(176, '#55b548').svg() + emoji('nest-with-eggs', { x: 30, y: -76, size: 58 }),
      },
    ],
    arm: placed(arm(116, BARK)),
    shoulder: [86, -40],
    face: [-62, 126],
    // `placed` returns a `Draw`, so it is called here to join its markup with that of the emoji.
    child: () => emoji('wood', { x: 0, y: 0, size: 62, ...RIND }) + placed(bush(48, '#6cc04f'), 0, -50)(),
  },
  stone: {
    glow: '#7fe3ff',
    trunk: () => emoji('rock', { x: 0, y: 74, size: 270 }),
    top: [
      { at: [-66, -146], draw: () => emoji('rock', { x: 0, y: 30, size: 112 }) },
      { at: [62, -142], draw: () => emoji('rock', { x: 0, y: 30, size: 120, flip: true }) },
      { at: [0, -170], draw: () => emoji('evergreen-tree', { x: 0, y: 14, size: 92 }) },
    ],
    arm: () => emoji('rock', { x: 24, y: 44, size: 84 }) + emoji('rock', { x: 52, y: 6, size: 66, flip: true }),
    shoulder: [104, -30],
    face: [-48, 124],
    child: () => emoji('rock', { x: 0, y: 4, size: 62 }) + emoji('herb', { x: 10, y: -40, size: 28 }),
  },
  wagon: {
    glow: '#ff9d3c',
    trunk: () => emoji('oil-drum', { x: 0, y: 72, size: 268, recolour: RUST, stretch: { x: 1.1 } }),
    top: [
      { at: [-64, -178], draw: () => emoji('gear', { x: 0, y: 54, size: 108 }), spins: true },
      { at: [58, -184], draw: () => emoji('gear', { x: 0, y: 62, size: 124, recolour: RUST }), spins: true },
    ],
    arm: () => emoji('mechanical-arm', { x: 46, y: 52, size: 116, recolour: RUST }),
    shoulder: [92, -44],
    face: [-66, 128],
    child: () => emoji('oil-drum', { x: 0, y: 2, size: 64, recolour: RUST }),
  },
  bamboo: {
    glow: '#e4ff6a',
    trunk: () =>
      placed(cane(150, { thick: 26, color: '#8fd05a' }), -106, 50)() +
      placed(cane(132, { thick: 26, color: '#8fd05a' }), 106, 50)() +
      placed(stalk(196, 222), 0, 68)() +
      emoji('herb', { x: -112, y: 74, size: 58, flip: true }) +
      emoji('herb', { x: 114, y: 74, size: 52 }),
    top: [
      { at: [-62, -146], draw: placed(cane(104, { thick: 22, color: '#8fd05a' })) },
      { at: [62, -146], draw: placed(cane(92, { thick: 22, color: '#8fd05a' })) },
      { at: [0, -150], draw: () => emoji('fire', { x: 0, y: 8, size: 124, recolour: turnHue(80) }) },
    ],
    // Positive angles turn clockwise in SVG, so whatever lies above the shoulder leans to the
    // right, away from the trunk. The left arm is mirrored and leans the other way.
    arm: () => `<g transform="rotate(34)">${cane(124, { thick: 26, color: '#7cc24a' }).svg()}</g>`,
    shoulder: [96, -24],
    face: [-56, 134],
    child: placed(cane(58, { thick: 34 })),
  },
  sapphire: {
    glow: '#ff7bd5',
    trunk: () =>
      `<g transform="translate(-78 56) rotate(-20)">${crystal(62, 190, '#49a6ff').svg()}</g>` +
      `<g transform="translate(78 56) rotate(20)">${crystal(62, 180, '#49a6ff').svg()}</g>` +
      placed(crystal(184, 270, '#6a5df0'), 0, 70)(),
    top: [{ at: [0, -236], draw: () => placed(gem(74, '#ff7bd5'), 0, 30)() }],
    arm: () => `<g transform="rotate(58)">${crystal(48, 110, '#5a8df5').svg()}</g>`,
    shoulder: [84, -14],
    face: [-46, 120],
    child: placed(crystal(36, 62, '#6a6df0')),
  },
};

/** A cane as thick as a barrel, with three knots. */
function stalk(width: number, height: number): Drawn {
  const [color, knots] = ['#62b544', 3];
  const step = height / knots;
  const half = width / 2;
  return {
    width,
    height,
    svg: () =>
      Array.from({ length: knots }, (_, knot) => {
        // Counted from the ground up: with the height 222, the segments end at -74, -148 and -222.
        // A higher segment is painted later, so its bulging lower edge covers the top of the one
        // below.
        const top = -step * (knot + 1);
        return (
          `<path d="M${-half} ${top}Q${-half * 0.9} ${top + step / 2} ${-half} ${top + step}Q0 ${top + step + 26} ${half} ${top + step}Q${half * 0.9} ${top + step / 2} ${half} ${top}Z" fill="${horizontal(lighten(color, 0.34), { at: 0.4, color }, darken(color, 0.26))}"/>` +
          `<path d="M${-half} ${top + 2}Q0 ${top + 28} ${half} ${top + 2}" fill="none" stroke="${darken(color, 0.24)}" stroke-width="9" stroke-linecap="round"/>`
        );
      }).join('') +
      `<ellipse cy="${-height}" rx="${half}" ry="17" fill="${lighten(color, 0.45)}"/><ellipse cy="${-height}" rx="${half * 0.72}" ry="11" fill="${darken(color, 0.3)}"/>`,
  };
}

/** Glowing eyes and angry brows, around the middle of the face. */
const eyes = (width: number, glow: string): Record<string, Draw> => {
  const [eye, apart, dark] = [width * 0.17, width * 0.26, '#2a1526'];
  const both = (draw: (side: 1 | -1) => string) => () => draw(-1) + draw(1);
  // The outer end is higher than the inner one, which makes the angry slant; `side` mirrors it.
  // For a face 126 wide, `eye` is 21.42 and the ends are at y = -24.6 and -11.8.
  const brow = (side: number) =>
    `<path d="M${side * (apart + eye * 1.4)} ${-eye * 1.15}L${side * (apart - eye * 0.95)} ${-eye * 0.55}" stroke="${dark}" stroke-width="${eye * 0.55}" stroke-linecap="round"/>`;
  // The names are the words that `blink` writes into its course, so the two must agree. The pupils
  // are shifted towards the nose, and the closed look repeats the brows so that they do not vanish
  // during a blink.
  return {
    open: both(
      (side) =>
        `<ellipse cx="${side * apart}" rx="${eye * 1.18}" ry="${eye * 1.22}" fill="${dark}"/>` +
        `<ellipse cx="${side * apart}" rx="${eye * 0.92}" ry="${eye * 0.96}" fill="${radial([lighten(glow, 0.6), glow], { radius: 0.6 })}"/>` +
        `<circle cx="${side * (apart - eye * 0.16)}" cy="${eye * 0.14}" r="${eye * 0.4}" fill="${dark}"/>` +
        `<circle cx="${side * (apart - eye * 0.3)}" cy="${-eye * 0.08}" r="${eye * 0.15}" fill="#fff"/>${brow(side)}`,
    ),
    closed: both(
      (side) =>
        `<path d="M${side * apart - eye} 0Q${side * apart} ${eye * 0.8} ${side * apart + eye} 0" fill="none" stroke="${dark}" stroke-width="${eye * 0.45}" stroke-linecap="round"/>${brow(side)}`,
    ),
  };
};

/** Jagged teeth, closed and wide open. */
const mouths = (width: number): Record<string, Draw> => {
  const half = width * 0.32;
  // A zigzag along a line at `y`. As y grows downwards, a positive `up` makes the teeth hang down
  // and a negative one makes them stand up. Five teeth at a `half` of 40.32 get a step of 2 *
  // 40.32 * 0.86 / 5 = 13.87.
  const teeth = (y: number, up: number, count: number) => {
    const step = (2 * half * 0.86) / count;
    return `<path d="M${-half * 0.86} ${y}${`l${step / 2} ${up}l${step / 2} ${-up}`.repeat(count)}Z" fill="#fff6df"/>`;
  };
  return {
    // `T` reflects the control point (0.8 * half, 20) at (0, 20), so the left cheek mirrors the
    // right one.
    open: () =>
      `<path d="M${-half} -6Q0 -16 ${half} -6Q${half * 0.8} 20 0 20T${-half} -6Z" fill="#2a1526"/>${teeth(-7, 15, 5)}`,
    roar: () =>
      `<path d="M${-half} -10Q0 -22 ${half} -10Q${half * 1.05} 44 0 46T${-half} -10Z" fill="#2a1526"/>` +
      `<ellipse cy="32" rx="${half * 0.5}" ry="10" fill="#e0455e"/>${teeth(-11, 17, 5)}${teeth(34, -12, 3)}`,
  };
};

function parts(spirit: Spirit, children: boolean): Part[] {
  const [x, y] = spirit.shoulder;
  const [faceY, faceWidth] = spirit.face;
  // Numbered before the filters below, so the names agree with those in `movementsOf`, whether a
  // piece is drawn behind the trunk or in front of it.
  const top = spirit.top.map(({ at, draw, before }, index) => ({ name: `top${index}`, on: 'body', at, draw, before }));
  // The order is that of drawing: shadow, arms, rear crown, trunk, front crown, face, children.
  // "body" has no drawing and just carries the parts on it. Shadow and children hang on the root,
  // so they stay in place when the body hops. The eyes of a child are those of a full face, shrunk
  // to 0.24.
  return [
    { name: 'shadow', at: [0, 50], detail: 0.4, draw: () => contactShadow(0, 0, 330) },
    { name: 'body', at: [0, 60] },
    { name: 'armLeft', on: 'body', at: [-x, y], size: [-1, 1], draw: spirit.arm },
    { name: 'armRight', on: 'body', at: [x, y], draw: spirit.arm },
    ...top.filter(({ before }) => !before),
    { name: 'trunk', on: 'body', joint: [0, 60], draw: spirit.trunk },
    ...top.filter(({ before }) => before),
    { name: 'eyes', on: 'body', at: [0, faceY], looks: eyes(faceWidth, spirit.glow), rest: 'open' },
    { name: 'mouth', on: 'body', at: [0, faceY + faceWidth * 0.36], looks: mouths(faceWidth), rest: 'open' },
    ...(children
      ? [-118, 118].flatMap((at, index): Part[] => [
          { name: `child${index}`, at: [at, 78], draw: spirit.child },
          {
            name: `childEyes${index}`,
            on: `child${index}`,
            at: [at, 54],
            size: 0.24,
            looks: eyes(faceWidth, spirit.glow),
            rest: 'open',
          },
        ])
      : []),
  ];
}

function movementsOf(spirit: Spirit, children: boolean) {
  // Pieces that spin alternate their direction, like meshing gears, and make one full round per
  // animation. The others sway, each a little later than a piece with a lower index.
  const tops = Object.fromEntries(
    spirit.top.map(({ spins }, index) => [
      `top${index}`,
      spins
        ? { turn: spin(index % 2 ? -1 : 1) }
        : { turn: wave(3, { late: 0.1 + index * 0.12 }), size: breathe(0.03, { late: index * 0.2 }) },
    ]),
  );
  // Without children this must be empty: `writeMovement` throws if a movement names a part that
  // the figure does not have.
  const kids: Record<string, Moves> = children
    ? {
        child0: { move: '0:0,0 0.9:0,0 1.1:0,16 1.3:0,0 1.5:0,10 1.7:0,0 3.2:0,0', size: breathe(0.05) },
        child1: { move: '0:0,0 2.1:0,0 2.3:0,16 2.5:0,0 3.2:0,0', size: breathe(0.05, { late: 0.3 }) },
        childEyes0: { show: blink(0.4, 2.2) },
        childEyes1: { show: blink(1.4) },
      }
    : {};
  // Courses written as text contain fixed seconds, so they have to be adapted when the length of a
  // movement changes; `wave`, `breathe` and `spin` follow it by themselves. In `run`, the courses
  // end at the values they start with, so the cycle can repeat without a jump.
  return {
    idle: movement(3.2, {
      ...tops,
      ...kids,
      body: { size: breathe(0.02), turn: wave(0.6, { late: 0.2 }) },
      armLeft: { turn: wave(6, { late: 0.1 }) },
      armRight: { turn: wave(-6, { late: 0.15 }) },
      eyes: { show: blink(0.8, 2.6), move: drift(2, 0, { late: 0.3 }) },
    }),
    animation: movement(2.4, {
      ...tops,
      body: {
        size: '0:1,1 0.3:1.07,0.9 0.6:0.95,1.08 1.5:0.96,1.06 1.75:1.08,0.91 2:0.99,1.02 2.4:1,1',
        turn: '0:0 0.7:-2 0.85:2 1:-2 1.15:2 1.3:-1 1.5:0 2.4:0',
      },
      armLeft: { turn: '0:0 0.3:-14 0.6:40 0.9:26 1.2:42 1.5:30 1.8:-10 2.4:0' },
      armRight: { turn: '0:0 0.3:14 0.6:-40 0.9:-26 1.2:-42 1.5:-30 1.8:10 2.4:0' },
      eyes: { size: '0:1 0.6:1.12 1.5:1.12 1.8:1 2.4:1', show: '0:closed 0.35:open' },
      mouth: { show: '0:open 0.45:roar 1.7:open', size: '0:1 0.6:1.15 0.8:1 1:1.15 1.2:1 1.4:1.12 1.7:1 2.4:1' },
    }),
    /** Hops to the left. */
    run: movement(0.56, {
      ...tops,
      body: {
        turn: '0:6 0.14:10 0.28:6 0.42:0 0.56:6',
        move: '0:0,0 0.14:0,26 0.28:0,0 0.42:0,26 0.56:0,0',
        size: '0:1.08,0.92 0.14:0.95,1.06 0.28:1.08,0.92 0.42:0.95,1.06 0.56:1.08,0.92',
      },
      armLeft: { turn: wave(24) },
      armRight: { turn: wave(24) },
      mouth: { show: '0:roar' },
    }),
    /** Attacks to the left. */
    attack: movement(1.3, {
      ...tops,
      body: {
        turn: '0:0 0.35:-11 0.55:15 0.8:9 1.3:0',
        move: '0:0,0 0.35:26,0 0.55:-46,4 0.8:-34,0 1.3:0,0',
        size: '0:1,1 0.35:0.96,1.05 0.55:1.08,0.92 0.8:1.02,0.98 1.3:1,1',
      },
      armLeft: { turn: '0:0 0.35:-52 0.55:48 0.8:36 1.3:0' },
      armRight: { turn: '0:0 0.35:52 0.55:84 0.8:60 1.3:0' },
      mouth: { show: '0:open 0.3:roar 0.95:open' },
    }),
  };
}

const box = { width: 330, height: 380, origin: [0.5, 0.28] as const };

/**
 * The stages 1 to 3 have the scales 0.73, 0.8 and 0.87. `pixels` is fixed instead of following
 * them, so that the stages can share images. The two small spirits appear at stage 3.
 */
const mother = (name: string, stage: number): Figure => {
  const spirit = spirits[name]!;
  const children = stage === 3;
  const { idle, animation } = movementsOf(spirit, children);
  return {
    ...box,
    scale: 0.66 + stage * 0.07,
    pixels: 0.9,
    mix: 0.2,
    parts: parts(spirit, children),
    movements: { idle, animation },
  };
};

/** The generators: large spirits that cover four cells. */
export const generators: BundleSource[] = Object.keys(spirits).map((name) => ({
  bundle: `unit_${name}generator`,
  skeletons: [1, 2, 3].map((stage) =>
    skeleton(`unit_${name}generator${stage}`, () => mother(name, stage), { x: 0.5, y: box.origin[1] }),
  ),
}));

/**
 * A spirit in battle. It is so small that the faces of six in a column are visible. `height` is that of its trunk: it
 * places the health bar over the crown, not over the face behind.
 */
const fighter = (key: string, spirit: Spirit, { scale, height = 180 }: { scale: number; height?: number }) =>
  skeleton(key, (): Figure => {
    // The body in `attack` is furthest forward at 0.55 seconds, the same time that `leaping` gets
    // as `blow` below, so the two belong together.
    const { idle, run, attack } = movementsOf(spirit, false);
    // The height cancels out in the origin: 86 / height * height * scale = 86 * scale. A new
    // height therefore moves the upper edge but not the ground. Height 260 and scale 0.4 give 104,
    // with the ground at 34.4.
    return {
      width: 330 * scale,
      height: height * scale,
      origin: [0.5, 86 / height],
      scale,
      pixels: 0.7,
      mix: 0.12,
      parts: parts(spirit, false),
      movements: { idle, run, attack: leaping(attack, { blow: 0.55, reach: 105, height: 26, scale }) },
    };
  });

const oldEnt = spirits.wood!;
const youngEnt: Spirit = {
  ...oldEnt,
  top: [
    {
      at: [0, -118],
      before: true,
      draw: () => bush(220, '#6cc04f').svg() + emoji('empty-nest', { x: 46, y: -92, size: 66 }),
    },
  ],
};
/**
 * Without `before`, the seedling is drawn behind the trunk.
 */
const stump: Spirit = {
  ...oldEnt,
  top: [{ at: [26, -136], draw: () => emoji('seedling', { x: 0, y: 12, size: 96 }) }],
};

/**
 * These units use the wood spirit and its two variants. The three generators have the scales 0.78,
 * 0.84 and 0.9.
 */
export const battleSpirits: BundleSource[] = [
  {
    bundle: 'battle_unit_woodsource',
    skeletons: [
      fighter('battle_unit_woodsource2', stump, { scale: 0.4, height: 260 }),
      fighter('battle_unit_woodsource4', youngEnt, { scale: 0.36, height: 235 }),
      fighter('battle_unit_woodsource6', oldEnt, { scale: 0.39, height: 235 }),
    ],
  },
  {
    bundle: 'battle_unit_woodgenerator',
    skeletons: [1, 2, 3].map((stage) =>
      fighter(`battle_unit_woodgenerator${stage}`, oldEnt, { scale: 0.72 + stage * 0.06, height: 360 }),
    ),
  },
];
