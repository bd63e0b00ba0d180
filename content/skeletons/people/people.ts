/*
 * Describes the looks of the speaking characters as data: colours, plus functions that return SVG
 * markup when they are called. person() turns a look into body parts and fills gaps with defaults,
 * so an entry lists just what differs. Bodies, heads and hats are drawn with the feet at (0, 0)
 * and negative y upwards, held things around the hand at (0, 0). `satisfies` checks the entries
 * against Person but keeps their exact keys, from which persons.ts derives its type of names. A
 * replacement drawing takes its own copy of a colour, so changing `iris` alone does nothing for a
 * look that also sets `eyes`.
 */
import { lighten } from '../../draw/colors';
import { vertical } from '../../draw/gradients';
import type { Draw } from '../rig/figure';
import { bearHead, bearNose, trollHead, trollTusks, tuft } from './beasts';
import { dress, tunic } from './clothes';
import { brows, eyes, head, mouths, nose } from './faces';
import { beard, curledMoustache, fringe, longHair, moustache } from './hair';
import * as hats from './hats';
import type { Person } from './person';
import { gauge, robotEyes, robotHead, robotMouths } from './robot';
import { ball, form, limb, stroke } from './shapes';
import * as tools from './tools';

/**
 * Skin of the worker, the dwarf and the knight. They have no head or nose of their own, so
 * person() passes this one value to the default head, the nose and the forearms, and the tones
 * match.
 */
const PEACH = '#ffc49a';
/**
 * The worker's hair, beard and moustache share this colour. person() uses `hair` just for the
 * default brows, so the beard and the moustache have to be given the colour themselves.
 */
const GINGER = '#f07a2c';

/** An open coat over the tunic. */
const coat =
  (color: string, lining = lighten(color, 0.4)): Draw =>
  () =>
    form('M-56 -186Q-34 -120 -50 -44L-72 -64Q-74 -120 -56 -186', color) +
    form('M56 -186Q38 -120 52 -44L72 -64Q74 -120 56 -186', color) +
    stroke('M-50 -182Q-32 -120 -47 -48M50 -182Q36 -120 49 -48', lining, 7);

/** A king's white fur with black spots. */
const ermine: Draw = () =>
  form('M-66 -178Q-44 -206 0 -204Q44 -206 66 -178Q74 -144 46 -138Q0 -122 -46 -138Q-74 -144 -66 -178', '#fffaf0', 0.08) +
  stroke('M-46 -160l0 9M-20 -150l0 9M10 -148l0 9M40 -156l0 9', '#4b3a52', 6);

/**
 * Spreads from 50 units either side of the middle at the shoulders to 112 near the ground.
 * person() lists it as `back`, ahead of the body and the limbs. The two folds are a dark stroke at
 * 0.18 opacity, so they darken whatever colour is passed and need no second colour.
 */
const cape =
  (color: string): Draw =>
  () =>
    form('M-50 -190Q-110 -100 -112 -16Q-50 4 0 -6Q64 4 112 -16Q104 -100 50 -190Q0 -204 -50 -190', color) +
    stroke('M-60 -150Q-84 -80 -82 -22M66 -150Q84 -80 82 -22', '#2a0f3e', 5, 0.18);

/**
 * Index 0 gives a red ribbon at x -40, index 1 a blue one at x -18. A ribbon runs from y -158 down
 * 14 units to -144, which is exactly the top of its disc (centre -134, radius 10). Move both
 * together, or a gap opens.
 */
const medals: Draw = () =>
  [-40, -18]
    .map(
      (x, index) =>
        `<path d="M${x - 8} -158h16v14h-16Z" fill="${index ? '#62c3ff' : '#ff5468'}"/>` +
        ball(x, -134, 10, 10, '#ffc93c'),
    )
    .join('');

/**
 * The case slants from behind the shoulder towards the middle of the back. Each arrow leans the
 * same way: for x -88 it goes from (-82, -208) up to (-88, -250). The odd index makes the middle
 * one white. The arrows come after the case and start below its upper end at y -214, so they seem
 * to stick out of it.
 */
const quiver: Draw = () =>
  limb('M-70 -214L-30 -100', '#a8714a', 30) +
  [-88, -74, -60].map((x, index) => stroke(`M${x + 6} -208L${x} -250`, index % 2 ? '#fff' : '#ff8ab0', 9)).join('');

/** The islanders that speak in dialogues. */
export const people = {
  worker: {
    skin: PEACH,
    hair: GINGER,
    iris: '#3f8f5a',
    sleeve: '#3f8fe8',
    trousers: '#3a5fa8',
    body: tunic('#ff8a3c', {
      // Two braces and a band that joins them. The band is a curve with its control point at y
      // -114, so its middle hangs at -122, 8 units below its ends. It needs fill="none", because
      // SVG fills an open path with black by default. The colours of the braces come from a
      // gradient made while the body is being drawn, which is why this is a function and not a
      // fixed string.
      more: () =>
        `<path d="M-44 -188L-34 -44M46 -188L36 -44" stroke="${vertical('#fff6b0', '#ffe04a')}" stroke-width="17"/>` +
        '<path d="M-72 -130Q0 -114 72 -130" fill="none" stroke="#ffe04a" stroke-width="14"/>',
    }),
    hat: hats.buildersHelmet(),
    beard: beard(GINGER, 66),
    moustache: moustache(GINGER),
    mouths: mouths(-186),
    held: { draw: tools.saw, turn: 18 },
  },
  dwarf: {
    skin: PEACH,
    hair: '#8a4f2f',
    sleeve: '#c04a5c',
    trousers: '#5a4a6c',
    body: tunic('#7d5fc4', { more: coat('#a8744a', '#e6c08a') }),
    hat: hats.riderHelmet(),
    beard: beard('#8a4f2f', 76),
    moustache: moustache('#9a5a36', 1.05),
    mouths: mouths(-186),
    held: { draw: tools.hammer, turn: 14 },
  },
  king: {
    skin: '#ffcfa8',
    hair: '#f4f4fb',
    iris: '#3f7fd0',
    sleeve: '#d2324c',
    trousers: '#7a3fa8',
    boots: '#b8323c',
    body: tunic('#d2324c', { belt: '#ffc93c', buckle: '#62c3ff', more: ermine }),
    back: cape('#c02a48'),
    hat: hats.crown(),
    hairBehind: longHair('#f4f4fb', 20),
    beard: beard('#f4f4fb', 92),
    moustache: moustache('#ffffff', 1.1),
    mouths: mouths(-186),
    held: { draw: tools.sceptre, turn: 10 },
  },
  bear: {
    skin: '#96603c',
    hair: '#5a3626',
    iris: '#5a3626',
    sleeve: '#3b5bb0',
    trousers: '#f4ecd8',
    boots: '#3d2a3a',
    body: tunic('#3b5bb0', { belt: '#fff4dc', more: () => medals() + stroke('M2 -190L2 -104', '#ffd24a', 7) }),
    head: bearHead('#96603c'),
    nose: bearNose,
    mouths: mouths(-202, { lips: '#4b2430', wide: 0.8 }),
    hat: hats.topHat(),
    held: { draw: tools.sword(), turn: 16 },
  },
  elf: {
    skin: '#ffd2ae',
    hair: '#f6c84a',
    iris: '#2fa86a',
    sleeve: '#8fe0a0',
    body: dress('#46b562', { trim: '#ffe27a' }),
    head: head('#ffd2ae', { pointed: true, blush: 0.6 }),
    eyes: eyes('#ffd2ae', '#2fa86a', { lashes: true, size: 1.1 }),
    nose: nose('#ffd2ae', 0.5),
    mouths: mouths(-208, { lips: '#d2495a', wide: 0.7 }),
    brows: brows('#d9a02c', { thick: 7 }),
    hairBehind: longHair('#f6c84a', 126),
    hairBefore: fringe('#f6c84a'),
    hat: hats.leafCrown(),
    back: quiver,
    heldFar: { draw: tools.bow, turn: -8 },
    legless: true,
  },
  warlock: {
    skin: '#ffd9c0',
    hair: '#c04ad8',
    iris: '#7b3fd1',
    sleeve: '#8f5ae0',
    body: dress('#5d3aa8', {
      trim: '#ffd24a',
      // Two stars near the hem, in the coordinates of the body and not of a hand. star() returns
      // an open outline and form() closes it.
      more: () => form(tools.star(-26, -60, 12, 5), '#ffd24a') + form(tools.star(34, -42, 9, 4), '#ffd24a'),
    }),
    eyes: eyes('#ffd9c0', '#7b3fd1', { lashes: true, size: 1.1 }),
    nose: nose('#ffd9c0', 0.55),
    mouths: mouths(-208, { lips: '#b02a6c', wide: 0.75 }),
    brows: brows('#9a34b4', { thick: 7, angry: 3 }),
    hairBehind: longHair('#c04ad8', 110),
    hairBefore: fringe('#c04ad8'),
    hat: hats.witchHat(),
    held: { draw: tools.wand, turn: 20 },
    legless: true,
  },
  troll: {
    skin: '#5fb3a6',
    hair: '#3f7a4a',
    iris: '#d08a2c',
    sleeve: '#5fb3a6',
    trousers: '#9a6a45',
    boots: '#4f9d92',
    body: tunic('#a8744a', {
      belt: '#6b4030',
      buckle: '#fff0c8',
      // A cord with a tooth-like bead. The curve's control point is at y -130, but the cord itself
      // hangs down to -156 in the middle. The bead covers y -168 to -136, so it sits over that
      // lowest point; it must come after the cord to hide it.
      more: () => stroke('M-46 -182Q0 -130 46 -182', '#6b4030', 5) + ball(0, -152, 12, 16, '#fff0c8'),
    }),
    head: trollHead('#5fb3a6'),
    nose: nose('#5fb3a6', 1.45),
    mouths: mouths(-190, { lips: '#1f4a52', wide: 1.5 }),
    moustache: trollTusks,
    brows: brows('#3f7a4a', { thick: 15, angry: 2 }),
    hairBefore: tuft('#4f9a4a'),
    held: { draw: tools.club, turn: 18 },
  },
  knight: {
    skin: PEACH,
    hair: '#c98a3a',
    iris: '#3f7fd0',
    sleeve: '#a9b8d4',
    trousers: '#8d9cb8',
    boots: '#8d9cb8',
    body: tunic('#a9b8d4', {
      belt: '#d2324c',
      // A red panel over the steel-coloured tunic, then a star on top. The star's outer radius of
      // 22 stays inside the panel, which is at least 30 wide on either side of the middle. A
      // smaller shade than the default 0.2 keeps the cloth flatter than the metal.
      more: () =>
        form('M-30 -192L-34 -44Q0 -36 34 -44L30 -192Q0 -198 -30 -192', '#ff5468', 0.16) +
        form(tools.star(0, -134, 22, 10), '#ffe27a'),
    }),
    hat: hats.knightHelmet(),
    moustache: moustache('#c98a3a', 1.1),
    mouths: mouths(-186),
    held: { draw: tools.sword(), turn: 14 },
    heldFar: { draw: tools.shield('#3f8fe8') },
  },
  miner: {
    skin: '#f6b78c',
    hair: '#5a4a52',
    iris: '#7a4a2b',
    sleeve: '#d9b070',
    trousers: '#4b5a8c',
    body: tunic('#5a7fb8', {
      // Straps of the dungarees. They end at y -110, and the buttons at -112 are drawn afterwards,
      // so that they lie on the lower ends.
      more: () =>
        stroke('M-42 -186L-38 -110M42 -186L38 -110', '#3a5fa8', 16) +
        ball(-38, -112, 7, 7, '#ffd24a') +
        ball(38, -112, 7, 7, '#ffd24a'),
    }),
    hat: hats.minersHelmet(),
    beard: beard('#5a4a52', 52),
    moustache: moustache('#6b5a62', 0.95),
    mouths: mouths(-186),
    held: { draw: tools.pickaxe, turn: 12 },
  },
  robot: {
    skin: '#9fb6d8',
    hair: '#7a8fb5',
    sleeve: '#ffb43c',
    trousers: '#7a8fb5',
    boots: '#5a6c94',
    body: tunic('#ff8a3c', { belt: '#5a6c94', buckle: '#8ff4ff', more: gauge }),
    head: robotHead,
    eyes: robotEyes,
    mouths: robotMouths,
    // The robot still needs a nose: without this field person() would add the human one in the
    // skin colour, and a drawing without content makes partPicture() throw. A small rivet inside
    // the window fills the place.
    nose: () => ball(18, -226, 5, 5, '#6d80a6'),
    // Two short bars that mirror each other around x 15, between the lamps at -10 and 42. They lie
    // just below the window's upper edge at y -302. The default brows would be drawn in the `hair`
    // colour instead.
    brows: () => stroke('M-24 -292l24 -3M30 -295l24 3', '#7feaff', 5),
    held: { draw: tools.saw, turn: 18 },
  },
  seller: {
    skin: '#d99a6a',
    hair: '#3d2a3a',
    sleeve: '#fff0d0',
    trousers: '#c04a8c',
    boots: '#ffb43c',
    body: tunic('#2fa8a0', { belt: '#ff5468', more: coat('#8a54e0', '#ffd24a') }),
    hat: hats.turban(),
    moustache: curledMoustache('#3d2a3a'),
    held: { draw: tools.coinBag, turn: 0 },
  },
} satisfies Record<string, Person>;
