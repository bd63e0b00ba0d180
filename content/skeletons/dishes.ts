/*
 * Turns a table of food into one figure per dish, with a plate, food and glints and, for hot
 * dishes, steam, and adds a glass bell for an offer. The position in the table decides both the
 * skeleton's name and whether the dish steams. Each figure has a single idle loop, and the glints
 * get the same duration as that loop.
 */
import { dye, turnHue } from '../draw/colors';
import { emoji, type PieceOptions } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { contactShadow } from '../draw/shadows';
import type { BundleSource } from '../source';
import { act, together } from './effects/compose';
import { glow } from './effects/lights';
import { twinkles } from './effects/shine';
import { breathe, drift, wave } from './rig/courses';
import type { Draw, Figure } from './rig/figure';
import { movement } from './rig/movement';
import { skeleton } from './rig/skeleton';

/** Food on the plate: source image, position, size and changes. */
type Food = [art: string, x: number, y: number, size: number, look?: Partial<PieceOptions>];

/** A pie seen from the side, not from above. */
const LOW = { stretch: { x: 1.15, y: 0.62 } };
/**
 * The looks are partial emoji options, so they can be spread together, as the strawberry pie does
 * with `LOW` and `PINK`.
 */
const MINT = { recolour: dye('#7fe0b0') };
const CARAMEL = { recolour: dye('#e8962c', { saturation: 0.95 }) };
const PINK = { recolour: dye('#ff8ab8') };

/** The dishes of the heroes, in the order of their recipes. */
const dishes: Food[][] = [
  [
    ['soft-ice-cream', 0, 0, 84],
    ['pineapple', 26, 0, 44, { rotate: 16 }],
  ],
  [
    ['cookie', -20, 0, 54],
    ['cookie', 20, -2, 54],
    ['cookie', 0, 14, 56],
  ],
  [
    ['fortune-cookie', -18, 0, 56, CARAMEL],
    ['cookie', 22, -2, 46],
    ['candy', 2, 22, 46],
  ],
  [
    ['croissant', 0, 0, 80],
    ['blossom', 30, -2, 26],
  ],
  [
    ['pie', 0, 0, 88, LOW],
    ['custard', 0, 30, 44],
  ],
  [
    ['red-apple', -4, 0, 68, CARAMEL],
    ['herb', 24, -2, 34],
  ],
  [
    ['honey-pot', -6, 0, 66, { recolour: turnHue(-18) }],
    ['red-apple', 28, -4, 40],
  ],
  [
    ['candy', -24, -2, 44],
    ['red-apple', 4, 0, 62, CARAMEL],
    ['lollipop', 26, 6, 46, { rotate: 18 }],
  ],
  [
    ['pie', 0, 0, 88, { ...LOW, recolour: turnHue(-8) }],
    ['red-apple', -10, 34, 38],
    ['green-apple', 18, 32, 34],
  ],
  [
    ['cup-with-straw', -4, 0, 74, PINK],
    ['strawberry', 26, -4, 40],
  ],
  [
    ['shortcake', 0, 0, 84],
    ['strawberry', 30, -4, 32],
  ],
  [
    ['green-salad', 0, 0, 88],
    ['strawberry', 4, 34, 30],
  ],
  [
    ['candy', -22, 0, 52, PINK],
    ['candy', 22, -2, 52, MINT],
    ['bubbles', 0, 26, 54],
  ],
  [
    ['bowl-with-spoon', 0, 0, 84],
    ['chestnut', -14, 40, 28],
    ['red-apple', 12, 40, 30],
  ],
  [
    ['pie', 0, 0, 88, { ...LOW, ...PINK }],
    ['strawberry', -14, 34, 34],
    ['strawberry', 16, 32, 34],
  ],
  [
    ['mushroom', -20, 0, 52],
    ['brown-mushroom', 20, -2, 50],
    ['cheese-wedge', 2, -6, 40],
  ],
  [
    ['cookie', -18, 0, 56, MINT],
    ['cookie', 20, -2, 52, MINT],
    ['herb', 4, 20, 42],
  ],
  [
    ['pineapple', -24, 2, 60, { rotate: -16 }],
    ['grapes', 24, 0, 52],
    ['red-apple', 0, -4, 44],
    ['strawberry', 30, -8, 30],
  ],
  [
    ['pot-of-food', 0, 0, 90],
    ['mushroom', -26, -6, 34],
  ],
  [
    ['poultry-leg', -8, 4, 66],
    ['meat-on-bone', 22, 0, 56],
    ['ear-of-corn', -34, -4, 48, { rotate: -20 }],
    ['mushroom', 34, -6, 34],
    ['tomato', 0, -6, 34],
  ],
];

/**
 * The darker ellipse, 5 units lower, shows as the thickness of the plate; the small one is its
 * hollow.
 */
const plate: Draw = () =>
  contactShadow(0, 10, 120) +
  `<ellipse cy="5" rx="52" ry="17" fill="#9fb0cc"/><ellipse rx="52" ry="17" fill="${vertical('#ffffff', '#dfe8f6')}"/>` +
  '<ellipse cy="-1" rx="39" ry="11" fill="#e8eef8"/>';

/**
 * Positions in `dishes`, counted from 0, while the skeleton names count from 1: 3 is the
 * croissant, `unit_dishes4`. Inserting or moving a dish means adjusting these numbers.
 */
const HOT = new Set([3, 4, 5, 8, 14, 18, 19]);

function dish(foods: Food[], index: number): Figure {
  // Two clouds with different rhythms. The first rises until 1.4, then drifts back while it is
  // faded out; the second rises during all 2.8 seconds. Both have no opacity at the start and end
  // of the loop, so the jump back isn't seen. For a cold dish the list is empty, and spreading its
  // parts and moves below adds nothing.
  const steam = together(
    HOT.has(index)
      ? [-12, 12].map((x, each) =>
          act(
            `steam${each}`,
            glow,
            { at: [x, -70], detail: 0.5 },
            {
              move: `0:0,0 ${each ? 2.8 : 1.4}:${each ? 8 : -8},34 2.8:${each ? 8 : 0},${each ? 34 : 0}`,
              size: each ? '0:0.1 1.4:0.35 2.8:0.5' : '0:0.1 0.7:0.35 1.4:0.5 2.8:0.5',
              fade: each ? '0:0 0.9:0.6 2.8:0' : '0:0 0.5:0.6 1.4:0 2.8:0',
            },
          ),
        )
      : [],
  );
  // The duration must stay equal to that of the idle movement below.
  const glints = twinkles('-34,-40 36,-54 4,-78', 2.8, ['fff6c8', 'ffffff']);
  return {
    width: 120,
    height: 130,
    origin: [0.5, 0.2],
    parts: [
      { name: 'plate', at: [0, 0], draw: plate },
      {
        name: 'food',
        at: [0, 4],
        // The table counts y upwards but SVG counts it downwards, hence the minus: the custard at
        // 30 is drawn at -30. Later food covers earlier food. The look is spread last, so it could
        // also override position and size.
        draw: () => foods.map(([art, x, y, size, look]) => emoji(art, { x, y: -y, size, ...look })).join(''),
      },
      ...steam.parts,
      ...glints.parts,
    ],
    movements: {
      idle: movement(2.8, {
        food: { size: breathe(0.035), turn: wave(1.5, { late: 0.25 }), move: drift(0, 1) },
        ...steam.moves,
        ...glints.moves,
      }),
    },
  };
}

/** A glass bell with a bow over the offered item. */
const offer = (): Figure => {
  const glints = twinkles('-50,-30 44,-92 -30,-112 52,-24', 2.4, ['ffe27a', 'ffffff']);
  // The fill is mostly transparent, with an opacity of 0.14 in the middle, so that whatever is
  // behind the bell stays visible.
  const bell = () =>
    `<path d="M-62 0V-62A62 62 0 0 1 62 -62V0A62 17 0 0 1 -62 0Z" fill="${vertical({ color: '#fff', opacity: 0.42 }, { at: 0.5, color: '#d6f4ff', opacity: 0.14 }, { color: '#9fdcff', opacity: 0.34 })}" stroke="#fff" stroke-width="4" stroke-opacity=".85"/>` +
    '<path d="M-48 -22V-62A48 48 0 0 1 -26 -102" fill="none" stroke="#fff" stroke-width="8" stroke-linecap="round" opacity=".8"/>';
  const ribbon = () =>
    `<path d="M-62 -8A62 17 0 0 0 62 -8V6A62 17 0 0 1 -62 6Z" fill="${vertical('#ff7a8c', '#d2324c')}"/>` +
    '<path d="M-62 -6A62 17 0 0 0 62 -6" fill="none" stroke="#ffb3bf" stroke-width="3" opacity=".8"/>';
  // Ribbon and bow hang on the bell and follow its wobble, yet their positions are in the figure's
  // coordinates: the ribbon repeats the bell's [0, 6]. The bow starts to swing at 1.05, just when
  // the bell is squashed most, so it seems shaken by it.
  return {
    width: 130,
    height: 160,
    origin: [0.5, 0.15],
    parts: [
      { name: 'shadow', at: [0, 0], detail: 0.5, draw: () => contactShadow(0, 0, 130) },
      { name: 'bell', at: [0, 6], draw: bell },
      { name: 'ribbon', on: 'bell', at: [0, 6], draw: ribbon },
      { name: 'bow', on: 'bell', at: [0, -120], draw: () => emoji('ribbon', { x: 0, y: 26, size: 62 }) },
      ...glints.parts,
    ],
    movements: {
      idle: movement(2.4, {
        bell: { size: '0:1,1 0.9:1,1 1.05:1.05,0.95 1.25:0.98,1.03 1.5:1,1 2.4:1,1' },
        bow: { turn: '0:0 1.05:0 1.2:-9 1.35:8 1.5:-4 1.65:0 2.4:0' },
        ...glints.moves,
      }),
    },
  };
};

/**
 * The anchors repeat the `origin` of the figures, 0.2 and 0.15; change both together.
 */
export const treats: BundleSource[] = [
  {
    bundle: 'unit_dishes',
    skeletons: dishes.map((foods, index) =>
      skeleton(`unit_dishes${index + 1}`, () => dish(foods, index), { x: 0.5, y: 0.2 }),
    ),
  },
  { bundle: 'unit_specialoffer', skeletons: [skeleton('unit_specialoffer1', offer, { x: 0.5, y: 0.15 })] },
];
