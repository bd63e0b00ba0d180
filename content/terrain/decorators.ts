/*
 * Turns a table of small scenes into one picture each, to decorate the land and the sea. A scene
 * is a list of placed things: artwork given by name comes with a size, while shapes drawn here
 * bring their own width and height. These shapes share one coordinate system, with x = 0 in the
 * middle and y = 0 at the ground, so whatever rises has a negative y. Look objects add
 * recolouring, cropping, turning or a weaker shadow, and the scenes on water begin with a ring of
 * foam that stands in for the shadow.
 */
import { cane } from '../art/bamboo';
import { building, roof, walls } from '../art/buildings';
import { crystal } from '../art/crystals';
import { bush } from '../art/plants';
import { at, type Drawn, type Look, on, scenePicture, type Thing } from '../art/scene';
import { arch, block } from '../art/stones';
import { board } from '../art/wood';
import { dye, turnHue } from '../draw/colors';
import { vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import type { Picture } from '../source';

/** Crops a source image to the blossom or crown, without the stalk. */
const head = { crop: { x: 0, y: 0, width: 1, height: 0.62 } };
/**
 * Shared by the mushrooms and the lantern, so that both turn by the same amount. It is a bare
 * recolouring, which each use wraps in a look as `recolour`.
 */
const VIOLET = turnHue(230);
/**
 * Drops the source's hue and saturation and keeps only its light and dark. A lightness of 0
 * becomes 0.42 and 0.5 becomes 0.73; from about 0.84 upwards the cap of 0.94 applies, so the
 * brightest parts merge into one tone. Unlike `VIOLET`, this is a complete look and is passed as
 * it is.
 */
const SNOWY = { recolour: ({ l }: { l: number }) => ({ h: 182, s: 0.34, l: Math.min(0.94, 0.42 + l * 0.62) }) };
/**
 * Recolours just the second lotus of the pool, so that the two flowers differ. The turn is
 * relative: the resulting colour depends on that of the source.
 */
const TEAL = turnHue(60);

/** A ring of foam around an object in the water. */
const ripple = (width: number): Drawn => ({
  width,
  height: width * 0.3,
  // The outer ellipse fills the box exactly: at a width of 150 the height is 45, the centre lies
  // at -22.5 and the foam reaches from -45 to 0. The inner ellipse lies on top of it, so the
  // opacities add up to 0.74 in the middle and the foam thins towards the rim.
  svg: () =>
    `<ellipse cy="${-width * 0.15}" rx="${width / 2}" ry="${width * 0.15}" fill="${palette.foam}" opacity=".35"/>` +
    `<ellipse cy="${-width * 0.15}" rx="${width * 0.38}" ry="${width * 0.11}" fill="${palette.foam}" opacity=".6"/>`,
});

/** A floating object. The ring of foam replaces its shadow. */
const afloat = (art: Thing['art'], size: number, look: Look = {}): Thing[] => [
  at(ripple(size * 1.15), 0, 0, undefined, { shadow: 0, order: -1 }),
  at(art, 0, size * 0.1, size, { shadow: 0, ...look }),
];

/**
 * Spread it first when a look needs more fields, as in `{ ...flat, flip: true }`; a `shadow`
 * written after it would win.
 */
const flat = { shadow: 0 };

/** Stepping stones. */
const steps: Drawn = {
  width: 120,
  height: 60,
  // Each row holds x, y and half the width of a stone. The grey ellipse is drawn first and 3
  // lower, so that its lower rim shows as the stone's thickness. The nearest stone ends at -12 + 3
  // + 8.8 = -0.2, just above the ground line; moving it down would push it out of the box.
  svg: () =>
    [
      [-40, -12, 16],
      [-10, -26, 18],
      [24, -22, 15],
      [46, -44, 13],
    ]
      .map(
        ([x, y, size]) =>
          `<ellipse cx="${x}" cy="${y! + 3}" rx="${size}" ry="${size! * 0.55}" fill="#7f7a86" opacity=".7"/><ellipse cx="${x}" cy="${y}" rx="${size}" ry="${size! * 0.55}" fill="${vertical('#e6e3ea', '#bdb9c8')}"/>`,
      )
      .join(''),
};

/** Long grass. */
const blades = (dark: string, light: string): Drawn => ({
  width: 46,
  height: 30,
  // The same strokes are drawn twice: dark and 5 wide, then light, 3 wide and shifted by one pixel
  // up and to the right. The dark colour must come first, since it remains visible as an outline,
  // mostly at the lower left.
  svg: () =>
    [dark, light]
      .map(
        (color, layer) =>
          `<path d="M-14 0Q-16 -14 -22 -20M-6 0Q-7 -18 -10 -28M3 0Q4 -18 3 -30M11 0Q14 -14 20 -22" transform="translate(${layer} ${-layer})" fill="none" stroke="${color}" stroke-width="${5 - 2 * layer}" stroke-linecap="round"/>`,
      )
      .join(''),
});

/** A small drift, for example of snow. */
const heap = (light: string, dark: string): Drawn => ({
  width: 64,
  height: 24,
  // The base sags to 3.5 below the ground line in the middle, which makes the drift look round
  // instead of cut off. The highlight stays white whatever the two colours are, so the sand dune
  // has it too.
  svg: () =>
    `<path d="M-32 0Q-24 -16 -10 -15Q2 -28 16 -16Q28 -14 32 0Q0 7 -32 0Z" fill="${vertical(light, dark)}"/>` +
    `<path d="M-14 -9Q0 -20 12 -11" fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round" opacity=".8"/>`,
});

/** A puddle of still water or ice. */
const pool: Drawn = {
  width: 70,
  height: 26,
  // The centre at -13 is half the height of 26, so the ellipse lies on the ground line and fills
  // the box. The gradient is darker at the far side, and the two slanting strokes are reflections.
  svg: () =>
    `<ellipse cy="-13" rx="34" ry="12" fill="${vertical('#a9dcf7', '#dff4ff')}" stroke="#fff" stroke-width="2.5"/>` +
    `<path d="M-14 -15l10 -4M2 -9l12 -5" stroke="#fff" stroke-width="2.6" stroke-linecap="round"/>`,
};

/** A low fence of two posts and rails. */
const fence: Drawn = {
  width: 96,
  height: 38,
  // Posts and rails form a single path for each colour. The whole light path, 6 wide, covers the
  // dark one, 9 wide, so an outline of 1.5 remains around the fence but no dark line crosses the
  // joints.
  svg: () =>
    ['#a86f42', '#d99c5c']
      .map(
        (color, layer) =>
          `<path d="M-40 ${-layer}V-34M0 ${-layer}V-34M40 ${-layer}V-34M-46 -12H46M-46 -25H46" stroke="${color}" stroke-width="${9 - layer * 3}" stroke-linecap="round"/>`,
      )
      .join(''),
};

/**
 * Storeys from the ground up: the first has the door, and the widths shrink from 58 to 32 before
 * the wider roof overhangs the yellow lamp room. The scene of the same name sets the tower among
 * three rocks.
 */
const lighthouse = building(
  walls(58, 30, { masonry: 'plaster', color: '#ffffff', door: 0, trim: '#e0455e' }),
  walls(52, 26, { masonry: 'facets', color: '#e0455e' }),
  walls(46, 26, { masonry: 'facets', color: '#ffffff' }),
  walls(40, 24, { masonry: 'facets', color: '#e0455e' }),
  walls(32, 24, { masonry: 'facets', color: '#ffe27a' }),
  roof('cone', 50, 28, '#e0455e'),
);

/** Decorations without a function, by the end of their name. */
const decorators: Record<string, Thing[]> = {
  daisies: [
    on('blossom', -16, 0, 26, { shadow: 0.5 }),
    on('blossom', 6, 8, 24, { shadow: 0.5 }),
    on('blossom', 20, -6, 22, { shadow: 0.5 }),
  ],
  tulips: [
    at('tulip', -18, 4, 34),
    at('tulip', 2, 0, 38, { recolour: turnHue(60) }),
    at('tulip', 22, 4, 32, { recolour: turnHue(95) }),
  ],
  roses: [
    at(bush(54, '#4a9f45'), 0, 0),
    on('rose', -14, 8, 30, head),
    on('rose', 14, 12, 32, head),
    on('rose', 0, 26, 30, head),
  ],
  clover: [at('shamrock', -12, 0, 30), at('four-leaf-clover', 14, 4, 34)],
  bush: [at(bush(74, '#5dbb45'), 0, 0)],
  berries: [at(bush(70, '#3f9f4b'), 0, 0), on('cherries', -14, 10, 24), on('cherries', 16, 22, 24)],
  firs: [at('evergreen-tree', -24, 6, 74), at('evergreen-tree', 16, 0, 92)],
  tall_grass: [at(blades('#5fae3a', '#7cc94c'), 0, 0, undefined, { shadow: 0.5 })],
  violet_grass: [at(blades('#8d5fd0', '#a87de6'), 0, 0, undefined, { shadow: 0.5 })],
  sea_grass: [at(blades('#2f9aa6', '#4fbcc0'), 0, 0, undefined, { shadow: 0.5 })],
  dry_grass: [at(blades('#c99a4a', '#dfb567'), 0, 0, undefined, { shadow: 0.5 })],
  snow_heap: [at(heap('#ffffff', '#cfe2f5'), 0, 0, undefined, { shadow: 0 })],
  dune: [at(heap('#fff0c4', '#e9c47a'), 0, 0, undefined, { shadow: 0 })],
  ice_pool: [at(pool, 0, 0, undefined, { shadow: 0 })],
  steps: [at(steps, 0, 0, undefined, flat)],
  fence: [at(fence, 0, 0)],
  signpost: [
    at(building(walls(9, 34, { masonry: 'planks', color: '#b5794a' })), 0, 0),
    on(board(58, 17), 8, 30, undefined, { rotate: -5 }),
  ],
  haystack: [
    at('broccoli', 0, 0, 74, { ...flat, stretch: { x: 1.15, y: 0.72 }, recolour: dye('#f2c14e') }),
    on('chicken', 30, 0, 28, { shadow: 0.8 }),
  ],
  ruins: [
    at(
      building(
        walls(20, 62, { masonry: 'stones', color: '#cfd2de' }),
        walls(28, 8, { masonry: 'plaster', color: '#e6e8f0' }),
      ),
      -36,
      4,
    ),
    at(building(walls(20, 34, { masonry: 'stones', color: '#cfd2de' })), 4, 0),
    at(block(42, 20, '#cfd2de'), 42, -8, undefined, { rotate: -8 }),
    at('herb', 18, -8, 28),
  ],
  old_arch: [at(arch(96, 92, '#c3b79f'), 0, 0), at('herb', 40, -4, 30), at('herb', -42, -4, 26, { flip: true })],
  palms: [at('palm-tree', -16, 4, 96), at('palm-tree', 22, 0, 76, { flip: true }), at('coconut', 30, -8, 20)],
  cactus: [at('cactus', 0, 0, 74), at('cactus', 30, -4, 40)],
  bones: [at('bone', -12, 0, 40, { rotate: 20 }), at('skull', 20, 2, 34)],
  shells: [at('spiral-shell', -14, 0, 32), at('oyster', 18, 2, 32)],
  parasol: [at('umbrella-on-ground', 0, 0, 86, flat)],
  camel: [at('camel', 0, 0, 78)],
  snowman: [at('snowman-without-snow', 0, 0, 74)],
  snowy_firs: [at('evergreen-tree', -22, 4, 78, SNOWY), at('evergreen-tree', 18, 0, 96, SNOWY)],
  ice_block: [at('ice', 0, 0, 56), at('ice', 32, -6, 34)],
  penguins: [at('penguin', -14, 2, 46), at('penguin', 18, -2, 40, { flip: true })],
  sled: [at('sled', 0, 0, 66)],
  spook_mushrooms: [
    at('mushroom', -14, 0, 42, { recolour: VIOLET }),
    at('mushroom', 16, 4, 56, { recolour: VIOLET }),
    at('mushroom', 34, -4, 28, { recolour: VIOLET }),
  ],
  magic_crystals: [
    at(crystal(26, 50, '#c04df0'), -12, 2),
    at(crystal(20, 34, '#6a7df5'), 12, -2),
    on('sparkles', 8, 26, 30, flat),
  ],
  violet_bush: [at(bush(78, '#9a5cf0'), 0, 0)],
  violet_tree: [
    at('deciduous-tree', 0, 0, 112, {
      // Recolours by range instead of turning every hue, so that leaves change while browns, below
      // 60, keep their colour. A green of h 120, s 0.5, l 0.4 becomes h 278, s 0.6, l 0.42. All
      // matching hues become one; only saturation and lightness still tell the leaves apart.
      recolour: ({ h, s, l }) => (h > 60 && h < 200 ? { h: 278, s: s * 1.2, l: l * 1.05 } : { h, s, l }),
    }),
  ],
  hyacinths: [at('hyacinth', -16, 0, 44), at('hyacinth', 16, 2, 50, { flip: true })],
  lanterns: [
    at(cane(58, { thick: 8, leaves: false, color: '#8a5a3c' }), 0, 0),
    on('red-paper-lantern', 14, 20, 30, { recolour: VIOLET }),
  ],
  reeds: [
    at(cane(66, { thick: 8, color: '#3fb8a8' }), -12, 2),
    at(cane(82, { thick: 8, color: '#3fb8a8' }), 8, 0),
    at(cane(54, { thick: 8, color: '#3fb8a8' }), 26, -2),
  ],
  corals: [at('coral', 0, 0, 70)],
  blue_bush: [at(bush(76, '#2fb5b8'), 0, 0), on('blossom', 10, 20, 26, head)],
  lotus_pool: [
    at(ripple(110), 0, 0, undefined, flat),
    on('lotus', -14, 8, 44),
    on('lotus', 24, 2, 34, { recolour: TEAL }),
  ],

  sailboat: afloat('sailboat', 116),
  canoe: afloat('canoe', 92, { crop: { x: 0, y: 0, width: 1, height: 0.72 } }),
  whale: afloat('spouting-whale', 128),
  dolphin: afloat('dolphin', 82),
  turtle: afloat('turtle', 62),
  duck: afloat('duck', 46),
  buoy: afloat('ring-buoy', 48, { stretch: { y: 0.6 } }),
  reef: [
    at(ripple(128), 0, 0, undefined, { ...flat, order: -1 }),
    at('rock', -22, 10, 56, flat),
    at('rock', 20, 6, 70, { ...flat, flip: true }),
    at('rock', 48, 0, 30, flat),
  ],
  iceberg: [
    at(ripple(150), 0, 0, undefined, { ...flat, order: -1 }),
    at(crystal(88, 92, '#a9dcff'), -8, 8, undefined, flat),
    at(crystal(54, 54, '#a9dcff'), 42, 4, undefined, flat),
  ],
  lighthouse: [
    at(ripple(150), 0, 0, undefined, { ...flat, order: -1 }),
    at('rock', -30, 10, 62, flat),
    at('rock', 32, 10, 62, { ...flat, flip: true }),
    on(lighthouse, 0, 30),
    at('rock', 4, 2, 62, flat),
  ],
  wreck: [
    at(ripple(132), 0, 0, undefined, { ...flat, order: -1 }),
    on('sailboat', 0, 0, 104, {
      rotate: 24,
      crop: { x: 0, y: 0, width: 1, height: 0.78 },
      recolour: dye('#9a6a48', { saturation: 0.8 }),
    }),
    at('oil-drum', 52, 4, 28, { ...flat, recolour: dye('#a8744a') }),
  ],
  desert_islet: [
    at(ripple(150), 0, 0, undefined, { ...flat, order: -1 }),
    at('desert-island', 0, 6, 128, { ...flat, crop: { x: 0, y: 0, width: 1, height: 0.8 } }),
  ],
};

/**
 * A new entry in the table is enough to get a picture, in the order of the table. The entry's key
 * becomes part of the picture's name, `daisies` giving `decorator_daisies`, so renaming an entry
 * renames its picture.
 */
export const decoratorPictures: Picture[] = Object.entries(decorators).map(([name, things]) =>
  scenePicture(`decorator_${name}`, things),
);
