/*
 * Draws the images of daily goals, the pass track, missions and other events, and sorts them into
 * bundles. Drawings are SVG strings put together from shared emoji, things, units, soldiers and
 * plates, where later parts cover earlier ones. Pictures get functions that draw, not finished
 * strings. The helpers for goals and their window are exported, so that other lists can combine
 * the same window with other icons. Coordinates belong to each picture's own size and must be
 * changed along with it.
 */
import { darken } from '../draw/colors';
import { emojiAt } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { palette, type Shade } from '../draw/palette';
import { boxOf, inset, rounded } from '../draw/plates';
import type { BundleSource, Picture } from '../source';
import { fill, groove } from './bars';
import { buttonPair } from './controls';
import { sparks } from './guides';
import { picture } from './picture';
import { soldier } from './portraits';
import { smallButton, smallGreen } from './shop';
import { glow, rays, type Thing, things } from './things';
import { unit } from './unitPiece';
import { paperCard } from './windows';

/**
 * Centres a thing in a square picture and leaves 2% free on each side: a size of 56 puts it at 28,
 * 28 with a size of 53.76.
 */
const icon = (key: string, size: number, thing: Thing): Picture =>
  picture(key, size, size, () => thing(size / 2, size / 2, size * 0.96));

/** Icons of the daily goals, by goal type number. */
const goals: Record<number, () => string> = {
  // The icons are 130 by 130. The main motif comes first and sits a little off the centre where a
  // smaller sign follows, which is then drawn over it.
  13: () => things.ruby(58, 66, 104) + emojiAt('sparkles', { x: 100, y: 34, size: 44 }),
  // The unit gets a y near the lower edge of the picture, while the emoji gets one further up.
  // Don't carry coordinates over from one helper to the other.
  28: () => unit('woodsource4', 54, 126, 112) + emojiAt('axe', { x: 98, y: 84, size: 66 }),
  29: () => soldier(2, 48, 120, 114) + emojiAt('beer-mug', { x: 98, y: 86, size: 62 }),
  30: () => unit('crystal4', 65, 126, 124),
  // The two outer soldiers are drawn first and smaller, at 84, so that the middle one at 110
  // stands in front of them.
  31: () => soldier(1, 30, 120, 84) + soldier(1, 100, 120, 84) + soldier(4, 65, 118, 110),
  32: () =>
    emojiAt('basket', { x: 65, y: 82, size: 92 }) +
    emojiAt('pineapple', { x: 48, y: 44, size: 66 }) +
    emojiAt('red-apple', { x: 88, y: 48, size: 52 }),
  33: () => things.gnome(56, 66, 118) + emojiAt('hammer', { x: 100, y: 44, size: 56 }),
  34: () => unit('treasure2', 65, 112, 126),
  35: () => emojiAt('beetle', { x: 65, y: 68, size: 104 }) + things.energy(100, 36, 54),
  // Two small plants side by side, then a larger one in the middle and higher up, drawn last so
  // that it covers both.
  36: () => unit('wheat3', 36, 122, 62) + unit('wheat3', 94, 122, 62) + unit('wheat4', 65, 82, 82),
  37: () => unit('fruitshop1', 65, 122, 126),
  38: () => emojiAt('dragon-face', { x: 58, y: 62, size: 104 }) + emojiAt('pick', { x: 96, y: 92, size: 60 }),
  39: () => unit('coins5', 65, 122, 120),
  40: () => unit('woodsource2', 65, 128, 118),
  41: () => emojiAt('trophy', { x: 65, y: 66, size: 118 }),
};

/** Creates the icons of daily goals. The keys of `icons` are the ends of their names. */
export const drawGoals = (icons: Record<string, () => string>): Picture[] =>
  Object.entries(icons).map(([name, svg]) => picture(`daily_task_icon_${name}_png`, 130, 130, svg));

/** The window of the daily goals, without their icons. */
export const goalsWindow: Picture[] = [
  icon('daily_task_ruby', 56, things.ruby),
  icon('daily_task_coin', 56, things.coin),
  icon('daily_task_exp', 56, things.exp),
  picture('row_background', 150, 130, () => paperCard(boxOf(150, 130), 42)),
  picture(
    'icon_background',
    130,
    130,
    () => rounded(boxOf(130, 130), 36, '#9ccbe4') + rounded(inset(boxOf(130, 130), 0, 4), 36, vertical(...palette.sky)),
  ),
  picture('progress_bar', 44, 35, () => fill(boxOf(44, 35), 16, palette.green)),
  picture('progress_background', 44, 35, () => groove(boxOf(44, 35), 17, ['#c9ad7d', '#d9c198'])),
  icon('checkmark', 92, things.check),
  icon('timer_icon', 64, things.clock),
  picture('timer_background', 120, 66, () => groove(boxOf(120, 66), 30, ['#2b6fae', '#3f8fd6'])),
  picture('list_shade', 60, 28, () => {
    // Both ends have the same colour and differ only in opacity, so the shade fades out without
    // changing its tone.
    const shade = vertical({ color: '#8a5a33', opacity: 0.4 }, { color: '#8a5a33', opacity: 0 });
    return `<rect width="60" height="28" fill="${shade}"/>`;
  }),
];

/** Backgrounds of the pass track: one band per ticket, and a darker field for every second level. */
const band = (key: string, width: number, [from, to]: Shade) =>
  picture(key, width, 311, () => `<rect width="${width}" height="311" fill="${vertical(from, to)}"/>`);

/**
 * The edge's stroke of 5 adds 2.5 around the points at 3 and 89, so the shape spans about 0.5 to
 * 91.5 of a 92 picture. The inner rhomb is centred slightly higher, which leaves more of the edge
 * visible below.
 */
const rhomb = ([from, to]: Shade, edge: string) =>
  `<path d="M46 3L89 46L46 89L3 46Z" fill="${edge}" stroke="${edge}" stroke-width="5" stroke-linejoin="round"/>` +
  `<path d="M46 11L80 44L46 78L12 44Z" fill="${vertical(from, to)}" stroke="#ffffff" stroke-width="4" stroke-linejoin="round"/>`;

/**
 * Draws an edge, a white layer and a coloured face. The face begins at y 7 and ends at 7 + size -
 * 15, which is 142 for 150 and 172 for 180, always 8 above the lower end. White therefore shows as
 * a line along the top. The radii are fixed, so larger panels get relatively sharper corners.
 */
const ticketPanel = ([from, to]: Shade, edge: string, size = 150) => {
  const whole = boxOf(size, size);
  return (
    rounded(whole, 40, edge) +
    rounded(inset(whole, 3, 8), 37, '#ffffff') +
    rounded({ ...inset(whole, 3, 8), y: 7, height: size - 15 }, 37, vertical(from, to))
  );
};

/**
 * Used for the golden ticket panel and for the larger offer tile, so a change alters both.
 */
const gold: Shade = ['#fff0ae', '#ffcf5a'];
const free: Shade = ['#d8f1ff', '#9fd6f5'];

/**
 * Some keys, such as progress_bar and checkmark, also occur in goalsWindow. They belong to
 * different bundles and may differ in size: the bar is 33 high here and 35 there. Don't merge the
 * two lists into one bundle.
 */
const battlePass: Picture[] = [
  band('row_golden', 60, ['#ffe9a0', '#ffd36b']),
  band('row_free', 60, ['#cdeafb', '#a9d8f3']),
  band('level_golden', 60, ['#ffdc7c', '#f7bd4a']),
  band('level_free', 60, ['#aedcf5', '#84c3e8']),
  picture('progress_bar', 44, 33, () => fill(boxOf(44, 33), 15, palette.green)),
  picture('progress_background', 44, 33, () => groove(boxOf(44, 33), 16, ['#7a5a33', '#9a7444'])),
  picture('task_point', 92, 92, () => rhomb(['#d9c7a4', '#b99a68'], '#7a5a33')),
  picture('task_point_completed', 92, 92, () => rhomb(palette.green, palette.greenEdge)),
  icon('clock', 64, things.clock),
  icon('star', 64, things.exp),
  icon('coin', 64, things.coin),
  picture('ticket_panel_golden', 150, 150, () => ticketPanel(gold, palette.goldEdge)),
  picture('ticket_panel_free', 150, 150, () => ticketPanel(free, palette.blueEdge)),
  picture('description_background', 150, 90, () => paperCard(boxOf(150, 90), 38)),
  icon('lock', 92, things.lock),
  icon('checkmark', 92, things.check),
  ...buttonPair('claim_button', 'claim_button_on', smallButton, smallGreen),
  picture('offer_tile', 180, 180, () => ticketPanel(gold, palette.goldEdge, 180)),
  picture(
    'ribbon',
    180,
    84,
    () =>
      rounded(boxOf(180, 84), 26, palette.ribbonEdge) +
      rounded(inset(boxOf(180, 84), 0, 6), 26, vertical(...palette.ribbon)),
  ),
  picture(
    'offer_badge',
    150,
    150,
    () =>
      `<circle cx="75" cy="78" r="71" fill="${palette.redEdge}"/><circle cx="75" cy="74" r="71" fill="#ffffff"/><circle cx="75" cy="74" r="62" fill="${vertical(...palette.red)}"/>`,
  ),
  picture('small_tile', 150, 150, () => paperCard(boxOf(150, 150), 38)),
  picture(
    'grid_background',
    150,
    150,
    () =>
      rounded(boxOf(150, 150), 44, darken(palette.panel[1], 0.12)) +
      rounded(inset(boxOf(150, 150), 4, 2), 42, palette.panel[1]),
  ),
  picture(
    'battle_pass_icon_png',
    130,
    130,
    () => emojiAt('admission-tickets', { x: 65, y: 70, size: 120, rotate: -14 }) + things.exp(96, 36, 56),
  ),
];

/** The ribbon above an announcement. */
function titlePlate([from, to]: Shade, edge: string): string {
  // The band is centred in a picture 300 wide: 30 on the left, 240 for itself, 30 on the right.
  // Titles sit on this part, so the tails get what is left.
  const band = { x: 30, y: 2, width: 240, height: 104 };
  // Only the left tail is written out. It reaches to x 60, 30 past the start of the band, so that
  // its straight end is hidden behind it.
  const tail = `<path d="M3 26H60V116H3L24 71Z" fill="${darken(to, 0.25)}" stroke="${edge}" stroke-width="5" stroke-linejoin="round"/>`;
  // The right tail is the left one mirrored, with x becoming 300 - x: 3 turns into 297 and 60 into
  // 240. Both tails come before the band, which has to cover them. The coloured face starts 4
  // below the pale layer and leaves it visible as a light line on top.
  return (
    `${tail}<g transform="translate(300 0) scale(-1 1)">${tail}</g>` +
    rounded(band, 30, edge) +
    rounded(inset(band, 5, 10), 26, '#ffffff', 'opacity=".55"') +
    rounded({ ...inset(band, 5, 10), y: 11, height: 85 }, 26, vertical(from, to))
  );
}

/** Falling coins for the "Golden Hours" event. */
function coinRain(): string {
  // Each row is x, y and size. The coins keep to the top and the sides, because the large heap
  // drawn later takes the lower middle.
  const drops = [
    [90, 96, 74],
    [210, 48, 58],
    [330, 30, 66],
    [560, 34, 62],
    [690, 60, 72],
    [800, 118, 64],
    [60, 250, 56],
    [838, 262, 58],
    [150, 190, 66],
    [742, 190, 70],
  ];
  // Drawn from back to front: rays and glow around 450, 280, then the falling coins, then the
  // heaps. The two side heaps come before the middle one, which is larger, set 20 lower and
  // overlaps them.
  return (
    rays(450, 280, 270, '#ffd75e', { count: 18, opacity: 0.8 }) +
    glow(450, 280, 240, '#ffe27a', 0.8) +
    drops.map(([x, y, size]) => things.coin(x!, y!, size!)).join('') +
    unit('coins6', 250, 500, 260) +
    unit('coins6', 650, 500, 260) +
    unit('coins8', 450, 520, 400)
  );
}

/** A low heap of coins, for a character to stand on. */
function coinHeap(): string {
  // Listed from the front row to the back one, with smaller and longer rows in front. The array
  // must be created anew in each call, because reverse below changes it in place; a shared one
  // would come out in the wrong order at every second call.
  const rows = [
    { y: 128, from: 34, to: 426, size: 62 },
    { y: 92, from: 70, to: 390, size: 66 },
    { y: 52, from: 120, to: 340, size: 70 },
  ];
  // Back to front: the lower rows lie nearer to the player.
  return rows
    .reverse()
    .map(({ y, from, to, size }) => {
      // The number of gaps, not of coins. It is rounded so that neighbours lie about 0.62 of a
      // coin apart and overlap: the front row has 392 / 38.44, so 10 gaps and 11 coins. A row
      // needs at least one gap, or the position below would divide by zero.
      const count = Math.round((to - from) / (size * 0.62));
      // The coins run evenly from one end to the other, both included. In the front row they are
      // 39.2 apart, from 34 to 426. Every second one lies 9 lower, at y 129 instead of 120, so
      // that the row looks heaped rather than lined up.
      return Array.from({ length: count + 1 }, (_, index) =>
        things.coin(from + ((to - from) * index) / count, y + (index % 2) * 9 - 8, size),
      ).join('');
    })
    .join('');
}

/** A ribbon with swallow tails behind the prize of a tournament. */
const banner = ([light, dark]: readonly [string, string], edge: string) =>
  `<path d="M4 16H116L102 47L116 78H4L18 47Z" fill="${edge}"/>` +
  `<path d="M4 11H116L102 42L116 73H4L18 42Z" fill="${vertical(light, dark)}"/>`;

/**
 * The keys of a bundle's pictures must stay unique within it. For the daily goals the numbered
 * icons are created here and joined with the window. Functions such as coinRain are handed over
 * uncalled.
 */
export const eventPictures: BundleSource[] = [
  { bundle: 'dailytasks', pictures: [...drawGoals(goals), ...goalsWindow] },
  { bundle: 'battle_pass', pictures: battlePass },
  {
    bundle: 'missions',
    pictures: [
      picture('red_banner_png', 120, 84, () => banner(palette.red, palette.redEdge)),
      picture('blue_banner_png', 120, 84, () => banner(palette.blue, palette.blueEdge)),
      picture('green_banner_png', 120, 84, () => banner(palette.green, palette.greenEdge)),
      picture('prize_png', 84, 84, () => emojiAt('wrapped-gift', { x: 42, y: 42, size: 82 })),
    ],
  },
  {
    bundle: 'energy_feast',
    pictures: [
      icon('pack_energy', 130, things.energy),
      picture('pack_coins', 130, 130, () => unit('coins5', 65, 126, 126)),
      icon('pack_worker', 130, things.gnome),
    ],
  },
  {
    bundle: 'slave_missions',
    pictures: [
      picture('coins_animation', 900, 540, coinRain),
      picture('coin_heap', 470, 190, coinHeap),
      picture('sparkle', 90, 90, () => sparks([[45, 45, 70]])),
      picture('text_plate', 120, 120, () => rounded(boxOf(120, 120), 40, '#101a38')),
      picture('title_energy', 300, 120, () => titlePlate(palette.violet, palette.violetEdge)),
      picture('title_coins', 300, 120, () => titlePlate(palette.gold, palette.goldEdge)),
    ],
  },
];
