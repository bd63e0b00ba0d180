/*
 * Lists the looks of the soldiers, together with the headgear and armour that no other look here
 * needs. A look is made of fixed colours and drawing functions; person() later turns it into parts
 * and adds default eyes, nose and mouth. Headgear is drawn in the coordinates of the whole person,
 * and person() then raises it by 16 units to clear the brows. Armour goes to tunic() as `more` and
 * uses the same coordinates.
 */
import { darken, lighten } from '../../draw/colors';
import { vertical } from '../../draw/gradients';
import type { Draw } from '../rig/figure';
import { tunic } from './clothes';
import { moustache } from './hair';
import * as hats from './hats';
import type { Person } from './person';
import { ball, form, round, shine, stroke } from './shapes';
import * as tools from './tools';

/**
 * The same tone as the constant in people.ts, but a separate one: a change there doesn't reach the
 * soldiers.
 */
const PEACH = '#ffc49a';

/** A cooking pot, handle and all. */
const pot: Draw = () =>
  stroke('M92 -316Q132 -326 128 -296', '#8d9cb8', 12) +
  form('M-84 -286L-78 -372Q2 -392 84 -372L90 -286Q0 -308 -84 -286', '#9fb0cc', 0.3) +
  `<path d="M-94 -290Q0 -320 98 -290L96 -272Q0 -300 -92 -272Z" fill="${vertical('#e4ecfa', '#8d9cb8')}"/>` +
  shine(-44, -340, 9, 24, 8, 0.6);

/**
 * The button is drawn last and covers the place where the middle seam starts, at (2, -376). This
 * is a finished drawing, so it is used without a call, unlike hood(), which first takes a colour.
 */
const leatherCap: Draw = () =>
  form('M-92 -272Q-96 -376 2 -378Q98 -376 98 -276Q40 -308 -30 -300Q-66 -296 -92 -272', '#b8743f') +
  stroke('M2 -376Q-6 -336 4 -304M-64 -354Q-52 -320 -58 -292M64 -354Q58 -320 66 -296', darken('#b8743f', 0.35), 5, 0.5) +
  ball(2, -380, 10, 8, '#ffd24a');

/**
 * The first outline runs over the top of the head and back along an inner edge, which leaves the
 * face open. It reaches down to about y -190 at the back, on the left, since the person looks to
 * the right. The second shape is the pointed tip, the last one a soft light along the side.
 */
const hood =
  (color: string): Draw =>
  () =>
    form(
      'M-108 -190Q-124 -360 -10 -392Q110 -380 106 -236Q92 -318 34 -326Q-66 -320 -74 -236Q-72 -200 -60 -184Q-90 -170 -108 -190',
      color,
    ) +
    form('M-40 -386Q-92 -420 -116 -404Q-100 -372 -66 -362', color, 0.1) +
    stroke('M-92 -220Q-98 -310 -34 -356', lighten(color, 0.35), 6, 0.5);

/** A steel cap with a nose guard and a small wing on the side. */
const wingedHelmet =
  (steel: string, wing: string): Draw =>
  () =>
    form('M-94 -274Q-98 -384 4 -388Q102 -384 100 -280Q4 -316 -94 -274', steel, 0.3) +
    `<path d="M-98 -290Q4 -328 104 -294L102 -272Q4 -306 -96 -266Z" fill="${vertical(lighten(wing, 0.4), wing)}"/>` +
    form('M-84 -300Q-140 -330 -136 -392Q-112 -388 -104 -370Q-104 -384 -96 -398Q-62 -370 -62 -312', '#fffaf0', 0.08) +
    stroke('M-122 -370Q-112 -336 -82 -318M-94 -376Q-92 -344 -76 -324', '#c9b8d8', 4, 0.8) +
    shine(30, -356, 22, 8, 14, 0.6);

/**
 * The first call of knightHelmet chooses the colours, the second returns the markup. The crown and
 * its gem follow, so they lie over the helmet.
 */
const crownedHelmet: Draw = () =>
  hats.knightHelmet('#ffd45c', '#8a54e0')() +
  form('M-62 -366L-68 -410L-36 -392L4 -426L42 -394L76 -410L70 -362Q4 -384 -62 -366', '#ffe27a', 0.3) +
  ball(4, -400, 8, 8, '#ff5468');

/**
 * A panel down the front, from y -194 to -44, slightly wider at the bottom to follow the tunic.
 */
const stripe =
  (color: string): Draw =>
  () =>
    form('M-26 -194L-32 -44Q0 -36 32 -44L26 -194Q0 -200 -26 -194', color, 0.16);
/**
 * Covers the chest alone, from y -188 to about -94 in the middle, so the belt stays visible. The
 * sign has a radius of 20 around y -142 and fits inside the plate.
 */
const breastplate =
  (steel: string, sign: string): Draw =>
  () =>
    form('M-52 -188Q-64 -136 -58 -104Q0 -84 58 -104Q64 -136 52 -188Q0 -200 -52 -188', steel, 0.34) +
    form(tools.star(0, -142, 20, 9), sign, 0.3);

/**
 * Base of the soldiers' looks. It is spread first, so fields written after it win: the third
 * soldier keeps this skin and these boots but replaces the hair with '#5a3626'. Spread last, it
 * would undo such changes.
 */
const recruit = { skin: PEACH, hair: '#a8603a', boots: '#6b4030' };

/** The soldiers, from the weakest to the strongest. */
export const soldiers: Person[] = [
  {
    ...recruit,
    sleeve: '#f4e6c8',
    trousers: '#a8744a',
    body: tunic('#7cba5a', { belt: '#a8744a' }),
    hat: pot,
    held: { draw: tools.woodenSword, turn: 14 },
  },
  {
    ...recruit,
    sleeve: '#62a8e8',
    trousers: '#5a6c9c',
    body: tunic('#3f8fe8', { more: stripe('#f4f8ff') }),
    hat: leatherCap,
    held: { draw: tools.spear, turn: 4 },
  },
  {
    ...recruit,
    hair: '#5a3626',
    sleeve: '#5fa850',
    trousers: '#7a5a3c',
    body: tunic('#3f8f4a', { more: stripe('#a8d46a') }),
    hat: hood('#3f9a50'),
    heldFar: { draw: tools.bow, turn: -8 },
  },
  {
    ...recruit,
    hair: '#c98a3a',
    sleeve: '#e0604a',
    trousers: '#8d9cb8',
    body: tunic('#d2423a', { more: breastplate('#b9c6dc', '#ffd24a') }),
    hat: wingedHelmet('#b4c2dc', '#e0604a'),
    moustache: moustache('#c98a3a', 0.9),
    held: { draw: tools.sword(), turn: 14 },
  },
  {
    ...recruit,
    hair: '#5a4a52',
    sleeve: '#a9b8d4',
    trousers: '#8d9cb8',
    boots: '#8d9cb8',
    body: tunic('#3f6fd0', { belt: '#ffd24a', more: breastplate('#c7d2e8', '#62c3ff') }),
    hat: hats.knightHelmet('#b4c2dc', '#3f8fe8'),
    held: { draw: tools.sword('#bfeaff'), turn: 14 },
    heldFar: { draw: tools.shield('#3f6fd0') },
  },
  {
    ...recruit,
    hair: '#d9a02c',
    sleeve: '#ffd45c',
    trousers: '#e8b43c',
    boots: '#d99a2c',
    body: tunic('#8a54e0', { belt: '#fff0b0', buckle: '#ff5468', more: breastplate('#ffe27a', '#ff5468') }),
    hat: crownedHelmet,
    moustache: moustache('#d9a02c', 1.05),
    held: { draw: tools.sword('#e6d4ff', '#ffd24a'), turn: 14 },
    heldFar: { draw: tools.shield('#8a54e0', '#ffe27a') },
  },
];
void round;
