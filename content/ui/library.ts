/*
 * Draws the pictures for the orders window, the library of units, quests and a few smaller
 * windows, one bundle for each. Helpers build the repeated shapes from stacked rounded plates,
 * with the widest plate at the back, and the list fills in colours and sizes. The portraits and
 * the tab icons are created while the module loads, so their helpers have to be initialised before
 * the list. The drawing functions themselves are handed to the picture helper uncalled.
 */
import { darken } from '../draw/colors';
import { emojiAt } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { palette, type Shade } from '../draw/palette';
import { boxOf, inset, rounded } from '../draw/plates';
import type { BundleSource } from '../source';
import { sign } from './controls';
import { badge } from './marks';
import { picture } from './picture';
import { bust } from './portraits';
import { glow, rays, things } from './things';
import { unit } from './unitPiece';

/** Background card of heroes in the tavern and the library. */
function heroCard([from, to]: Shade, frame: Shade, line: string): string {
  // The line colour is used twice: darkened for the outermost edge, and unchanged for the thin
  // line between the frame and the coloured panel. A caller thus sets both with one value.
  const whole = boxOf(250, 340);
  // Used for the panel and again for the clip path, so that the rays end exactly at the panel's
  // edge. The radius 34 is written in both places and has to stay equal.
  const inner = inset(whole, 14, 20);
  // The clip is needed because the decoration is larger than the card: the ellipse spans x from
  // -25 to 275 on a width of 250, and reaches y 376 on a height of 340.
  return (
    rounded(whole, 46, darken(line, 0.2)) +
    rounded(inset(whole, 0, 7), 46, vertical(...frame)) +
    rounded(inset(whole, 10, 16), 38, line) +
    rounded(inner, 34, vertical(from, to)) +
    `<clipPath id="card"><rect x="${inner.x}" y="${inner.y}" width="${inner.width}" height="${inner.height}" rx="34"/></clipPath>` +
    `<g clip-path="url(#card)">${rays(125, 190, 230, '#ffffff', { count: 10, opacity: 0.35 })}` +
    `<ellipse cx="125" cy="326" rx="150" ry="50" fill="#ffffff" opacity=".28"/></g>`
  );
}

/**
 * Each name yields a picture key and also selects the bust, so a new entry must be a name that the
 * bust helper accepts. The constant type keeps the exact names instead of widening them to string.
 */
const heroes = ['dwarf', 'king', 'bear', 'elf', 'warlock', 'troll', 'knight'] as const;
const heroPortraits = heroes.map((hero) => picture(`icon_${hero}`, 210, 240, () => bust(hero, 110, 240, 214)));

/** Placeholder for an undiscovered hero. */
const unknownHero = () =>
  `<g opacity=".9">${emojiAt('bust-in-silhouette', { x: 100, y: 118, size: 206, recolour: ({ l }) => ({ h: 215, s: 0.45, l: 0.34 + l * 0.5 }) })}</g>` +
  emojiAt('white-question-mark', { x: 100, y: 92, size: 92 });

/**
 * The opacity applies to the lowest plate alone; the two above it are painted without it. The
 * colour may also be a gradient, as in the call below.
 */
const slot = (color: string, opacity = 1) =>
  rounded(boxOf(140, 140), 34, '#b98a4c', `opacity="${opacity}"`) +
  rounded(inset(boxOf(140, 140), 0, 5), 34, '#fff8e6') +
  rounded(inset(boxOf(140, 140), 5, 10), 29, color);

/**
 * Keeps the tab icons on one common canvas, whose middle is 48. A drawing made for another size
 * would sit off centre.
 */
const tabIcon = (key: string, svg: () => string) => picture(key, 96, 96, svg);

export const libraryPictures: BundleSource[] = [
  {
    bundle: 'orderswindow',
    pictures: [
      picture('hero_background', 250, 340, () =>
        heroCard(['#a5dcf5', '#5fb4e2'], ['#e7c68c', '#b98746'], palette.line),
      ),
      picture('hero_selected_background', 250, 340, () =>
        heroCard(['#c8f59a', '#6fc93f'], ['#fff0b0', '#f5b53a'], palette.goldEdge),
      ),
      picture('ingredients_icon', 140, 140, () => slot(vertical('#f6e0b6', '#ecca91'))),
      picture(
        'ingredients_icon_white',
        140,
        140,
        () =>
          `<rect x="6" y="6" width="128" height="128" rx="29" fill="#ffffff" fill-opacity=".35" stroke="#ffffff" stroke-width="9"/>`,
      ),
    ],
  },
  {
    bundle: 'unitslibrarywindow',
    pictures: [
      ...heroPortraits,
      picture('icon_unknown_hero', 200, 230, unknownHero),
      picture('next_stage_arrow', 60, 60, () =>
        sign('M14 30H44M32 16L46 30L32 44', 11, { color: '#5dbb33', shade: '#2f7a17', drop: 0.35 }),
      ),
      picture('header_plate', 150, 84, () => {
        // In the top plate the overrides must follow the spread, or the inset's own y and height
        // would win. The plate then runs from 7 to 76, ending 8 above the lower edge, and leaves a
        // light strip above it.
        const whole = boxOf(150, 84);
        return (
          rounded(whole, 34, palette.goldEdge) +
          rounded(inset(whole, 3, 8), 31, '#fff2bd') +
          rounded({ ...inset(whole, 3, 8), y: 7, height: 69 }, 31, vertical(...palette.gold))
        );
      }),
      tabIcon('tab_hero', () => emojiAt('crown', { x: 48, y: 48, size: 92 })),
      tabIcon('tab_resource', () => unit('wood5', 48, 90, 92)),
      tabIcon('tab_fruit', () => emojiAt('pineapple', { x: 48, y: 48, size: 92 })),
      tabIcon('tab_source', () => unit('woodsource2', 48, 94, 92)),
      tabIcon('tab_chest', () => unit('treasure2', 48, 82, 94)),
      tabIcon('tab_valuable', () => things.coin(36, 60, 62) + things.ruby(62, 38, 62)),
    ],
  },
  {
    bundle: 'repeated_quests',
    pictures: [
      picture('bonus_merge', 130, 130, () => {
        const helmets = [0, 1, 2, 3, 4].map((index) => {
          // Five equal steps of a full turn. The quarter turn taken off puts the first helmet at
          // the top: index 0 gives 65, 30 and index 1 gives about 103, 56. As y grows downwards,
          // the ring runs clockwise.
          const angle = (index / 5) * 2 * Math.PI - Math.PI / 2;
          return emojiAt('military-helmet', { x: 65 + Math.cos(angle) * 40, y: 68 + Math.sin(angle) * 38, size: 46 });
        });
        // The star goes last because it fills the ring's middle, where it overlaps the helmets'
        // inner sides. The glow has to stay behind both.
        return glow(65, 66, 62, '#ffe27a', 0.8) + helmets.join('') + things.exp(65, 66, 44);
      }),
      picture(
        'build_object',
        130,
        130,
        () => unit('wood5', 60, 124, 112) + emojiAt('hammer', { x: 96, y: 36, size: 62, rotate: 12 }),
      ),
    ],
  },
  {
    bundle: 'startquest',
    pictures: [
      picture('new_quest_badge', 112, 112, () =>
        badge(56, 56, 110, palette.red, palette.redEdge, emojiAt('scroll', { x: 56, y: 56, size: 66 })),
      ),
    ],
  },
  {
    bundle: 'centerhint',
    pictures: [picture('worker_hint_png', 120, 120, () => things.gnome(60, 60, 118))],
  },
  {
    bundle: 'bonusworkerwindow',
    pictures: [
      picture('info_background', 150, 150, () => {
        // The top plate keeps the full width and runs from 4 to 144, so the plates below it show 4
        // high above it and 6 high under it, but not at the sides.
        const whole = boxOf(150, 150);
        return (
          rounded(whole, 44, '#7fb8d6') +
          rounded(inset(whole, 0, 6), 44, '#ffffff') +
          rounded({ ...whole, y: 4, height: 140 }, 44, vertical('#e9f8ff', '#c4e8f8'))
        );
      }),
      picture(
        'countdown_background',
        120,
        84,
        () =>
          rounded(boxOf(120, 84), 40, palette.blueEdge) +
          rounded(inset(boxOf(120, 84), 4, 8), 36, vertical('#3f8fd6', '#5eb2f0')),
      ),
      picture('hourglass', 92, 92, () => emojiAt('hourglass-not-done', { x: 46, y: 46, size: 90 })),
    ],
  },
  {
    bundle: 'buyfogwindow',
    pictures: [
      picture(
        'button_block',
        150,
        110,
        () =>
          rounded(boxOf(150, 110), 42, '#c79a58') +
          rounded(inset(boxOf(150, 110), 0, 5), 42, vertical('#fffaf0', '#f8e4bd')),
      ),
    ],
  },
];
