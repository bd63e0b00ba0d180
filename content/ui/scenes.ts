import { bush } from '../art/plants';
import { darken, mix } from '../draw/colors';
import { emoji, emojiAt } from '../draw/emoji';
import { radial, vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import { boxOf, rounded } from '../draw/plates';
import { contactShadow } from '../draw/shadows';
import type { BundleSource } from '../source';
import { fill, groove } from './bars';
import { buttonColours, roundButton } from './controls';
import { letter } from './marks';
import { picture } from './picture';
import { glow, rays } from './things';
import { unit } from './unitPiece';

/** An opaque full-size background image. */
const backdrop = (...parts: Parameters<typeof picture>) => ({ ...picture(...parts), bleeds: true });

/** Returns a seeded random generator, so that every build draws the same image. */
function dice(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 1103515245 + 12345) % 2147483648;
    return state / 2147483648;
  };
}

const cloud = (x: number, y: number, size: number, opacity = 1) => emojiAt('cloud', { x, y, size, opacity });

/** Scatters tufts of grass, larger towards the lower edge. */
function tufts(count: number, width: number, height: number, color: string, seed: number): string {
  const random = dice(seed);
  return Array.from({ length: count }, () => {
    const [x, y] = [random() * width, 180 + random() * (height - 180)];
    const size = 14 + (y / height) * 16;
    const blade = (dx: number, bend: number, high: number) =>
      `M${round(x + dx * size)} ${round(y)}q${round(bend * size * 0.3)} ${round(-high * size * 0.7)} ${round(bend * size)} ${round(-high * size)}`;
    return `<path d="${blade(-0.5, -0.4, 0.9)}${blade(0, 0.1, 1.3)}${blade(0.5, 0.5, 1)}" stroke="${color}" stroke-width="${round(size * 0.2)}" fill="none" stroke-linecap="round" opacity=".75"/>`;
  }).join('');
}

const round = (value: number) => Math.round(value * 10) / 10;

/** An army tent with a pennant. */
const tent = (x: number, y: number, size: number, color: string) =>
  `<g transform="translate(${x} ${y}) scale(${size / 200})"><ellipse cx="0" cy="0" rx="126" ry="34" fill="#2c5a1a" opacity=".35"/>` +
  `<path d="M0 -190V-236" stroke="#8a5a33" stroke-width="8"/><path d="M2 -236L56 -220L2 -202Z" fill="#ffd45a"/>` +
  `<path d="M0 -196Q-30 -96 -112 -4Q-60 14 0 14Q60 14 112 -4Q30 -96 0 -196Z" fill="${vertical(mix(color, '#ffffff', 0.35), color)}"/>` +
  `<path d="M0 -196Q-14 -80 -52 9Q-30 13 -20 13Q-4 -70 0 -196ZM0 -196Q14 -80 52 9Q30 13 20 13Q4 -70 0 -196Z" fill="#ffffff" opacity=".55"/>` +
  `<path d="M0 -92L-26 13H26Z" fill="${darken(color, 0.5)}"/></g>`;

/** Bushes along the lower edge of a high screen. */
const thicket = () =>
  [
    [108, 190, '#4fa93f'],
    [768, 200, '#4fa93f'],
    [180, 130, '#63bb49'],
    [650, 140, '#63bb49'],
  ]
    .map(([x, size, color]) => `<g transform="translate(${x} 250)">${bush(+size!, `${color}`).svg()}</g>`)
    .join('') +
  emoji('mushroom', { x: 262, y: 246, size: 70 }) +
  emoji('tulip', { x: 566, y: 250, size: 92 });

/** Background of the battle, seen from above: an army camp on the left, a forest on the right. */
function battlefield(): string {
  const [width, height] = [2900, 1300];
  const random = dice(7);
  const patches = Array.from({ length: 26 }, (_, index) => {
    const [x, y] = [random() * width, 220 + random() * 1040];
    return `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(150 + random() * 230)}" ry="${round(44 + random() * 50)}" fill="${index % 2 ? '#bdf06e' : '#74bf3b'}" opacity=".3"/>`;
  });
  const wood = (from: number, to: number, count: number, base: number, spread: number, dark: boolean) =>
    Array.from({ length: count }, () => ({ x: from + random() * (to - from), y: base + random() * spread }))
      .sort((a, b) => a.y - b.y)
      .map(({ x, y }) =>
        emoji(random() < 0.55 ? 'evergreen-tree' : 'deciduous-tree', {
          x: round(x),
          y: round(y),
          size: round(170 + random() * 90),
          recolour: dark
            ? ({ h, s, l }) => ({ h: h > 60 && h < 170 ? h + 26 : h, s: s * 0.8, l: l * 0.72 })
            : undefined,
        }),
      )
      .join('');
  return (
    `<rect width="${width}" height="${height}" fill="${vertical('#8fcf4c', '#a4dd58', '#8ccb45', '#6fb537')}"/>` +
    patches.join('') +
    tufts(190, width, height, '#58a636', 11) +
    `<path d="M-20 690Q500 560 900 660T1800 640T2920 700V900Q2300 800 1800 830T900 850T-20 900Z" fill="${vertical('#e8cd8d', '#d3ad6b')}" opacity=".8"/>` +
    `<path d="M-20 700Q500 570 900 670T1800 650T2920 710" fill="none" stroke="#ffffff" stroke-width="8" opacity=".25"/>` +
    wood(-60, width + 60, 48, 170, 110, false) +
    wood(2330, 2960, 17, 300, 900, true) +
    tent(300, 420, 230, '#3f8fe8') +
    tent(640, 390, 250, '#d2424a') +
    tent(490, 560, 300, '#3f8fe8') +
    tent(210, 780, 320, '#d2424a') +
    // Upright phones show only the middle: put a corner of the camp and some foreground there.
    tent(1190, 330, 190, '#3f8fe8') +
    emoji('rock', { x: 1190, y: 1240, size: 150 }) +
    emoji('wood', { x: 1330, y: 1262, size: 130 }) +
    emoji('rock', { x: 1706, y: 1236, size: 120 }) +
    emoji('rock', { x: 470, y: 1230, size: 190 }) +
    emoji('wood', { x: 250, y: 1180, size: 170 }) +
    emoji('rock', { x: 2360, y: 1250, size: 230 }) +
    [
      [620, 1180],
      [690, 1210],
      [2230, 1140],
      [1500, 1240],
      [1400, 380],
      [1830, 250],
    ]
      .map(([x, y], index) => emoji(['sunflower', 'tulip', 'mushroom'][index % 3]!, { x: x!, y: y!, size: 86 }))
      .join('')
  );
}

const crystal = (x: number, y: number, size: number, color: string, turn: number) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size / 100})"><path d="M0 -100L20 -70L16 4H-16L-20 -70Z" fill="${vertical(mix(color, '#ffffff', 0.55), color)}"/><path d="M0 -100L6 -66L4 4H16L20 -70Z" fill="${darken(color, 0.2)}" opacity=".45"/></g>`;

const crystals = (x: number, y: number, size: number, color: string) =>
  glow(x, y - size * 0.4, size * 1.3, color, 0.35) +
  [
    [-0.45, 0.66, -26],
    [0.45, 0.72, 24],
    [-0.2, 0.92, -10],
    [0.2, 0.82, 12],
    [0, 1.1, 1],
  ]
    .map(([dx, scale, turn]) => crystal(x + dx! * size * 0.6, y, size * scale!, color, turn!))
    .join('');

/** Hangs from the upper edge of the picture. */
const lantern = (x: number, y: number, reach = 210) =>
  `${glow(x, y, reach, '#ffc15a', 0.5)}<path d="M${x} 0V${y - 50}" stroke="#2b1f44" stroke-width="7"/>${emojiAt('red-paper-lantern', { x, y, size: 120 })}`;

/** Pointed stones that hang from the ceiling at the height `y`, between two places. */
function stalactites(from: number, to: number, y: number, reach: number, color: string): string {
  const random = dice(from);
  let path = `M${from} ${y - 60}`;
  for (let x = from; x < to; ) {
    const [width, tip] = [60 + random() * 60, y + reach * (0.35 + 0.65 * random())];
    path += `L${round(x + width * 0.3)} ${round(y + 0.3 * (tip - y))}L${round(x + width * 0.5)} ${round(tip)}L${round(x + width * 0.75)} ${round(y + 0.25 * (tip - y))}`;
    x += width;
    path += `L${round(x)} ${y}`;
  }
  return `<path d="${path}V${y - 60}Z" fill="${color}" stroke="${color}" stroke-width="12" stroke-linejoin="round"/>`;
}

/** Background of the mine: rock around an open floor, with crystals, lanterns and treasure. */
function cave(): string {
  const [width, height] = [2600, 1200];
  const random = dice(21);
  /** Draws rock with a hole in the middle; the farther out, the darker. */
  const wall = (reach: number, color: string, seed: number) => {
    const noise = dice(seed);
    const points = Array.from({ length: 44 }, (_, index) => {
      const angle = (index / 44) * 2 * Math.PI;
      const distance = reach * (0.93 + noise() * 0.14);
      return `${round(width / 2 + Math.cos(angle) * distance * 1.42)} ${round(height / 2 + Math.sin(angle) * distance * 0.8)}`;
    });
    // The outline of the outer edge lies outside the image.
    return `<path fill-rule="evenodd" d="M-9 -9H${width + 9}V${height + 9}H-9ZM${points.join('L')}Z" fill="${color}" stroke="#ffffff" stroke-opacity=".07" stroke-width="7" stroke-linejoin="round"/>`;
  };
  const pebbles = Array.from({ length: 120 }, () => {
    const [x, y, size] = [random() * width, random() * height, 6 + random() * 22];
    return `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(size)}" ry="${round(size * 0.6)}" fill="${random() < 0.5 ? '#a98a7c' : '#6d5566'}" opacity=".45"/>`;
  });
  return (
    `<rect width="${width}" height="${height}" fill="${radial(['#b08d80', '#8a6c78', '#5c4668'], { radius: 0.62 })}"/>` +
    pebbles.join('') +
    wall(500, '#8b6c80', 23) +
    stalactites(800, 1800, 196, 90, '#8b6c80') +
    wall(600, '#70547a', 31) +
    stalactites(700, 1900, 118, 120, '#70547a') +
    wall(700, '#57436a', 4) +
    stalactites(820, 1780, 50, 90, '#57436a') +
    wall(800, '#463559', 11) +
    wall(905, '#372948', 17) +
    wall(1010, '#291e38', 29) +
    crystals(300, 1000, 170, '#ff7bb0') +
    crystals(150, 760, 120, '#b48cff') +
    crystals(470, 1130, 110, '#7fd4ff') +
    crystals(2330, 1010, 180, '#7fd4ff') +
    crystals(2490, 770, 120, '#ff7bb0') +
    crystals(2140, 1140, 110, '#b48cff') +
    crystals(230, 330, 110, '#7fd4ff') +
    crystals(2390, 340, 120, '#b48cff') +
    lantern(520, 210) +
    lantern(2080, 210) +
    emoji('bone', { x: 640, y: 1170, size: 120, opacity: 0.9 })
  );
}

const sea = (width: number, height: number) => {
  const random = dice(5);
  const waves = Array.from({ length: Math.round((width * height) / 26000) }, () => {
    const [x, y] = [random() * width, random() * height];
    return `<path d="M${x} ${y}q12 -9 24 0t24 0" fill="none" stroke="#d7fbff" stroke-width="4" stroke-linecap="round" opacity=".4"/>`;
  });
  return `<rect width="${width}" height="${height}" fill="${vertical(palette.sea[0], '#36a8d8', palette.sea[1])}"/>${waves.join('')}`;
};

/** Background of the loading screen: the island, half in clouds. */
function firstView(): string {
  const [width, height] = [2200, 1334];
  const land = (points: string, color: readonly [string, string], shift = 0) =>
    `<path d="${points}" transform="translate(0 ${shift})" fill="${vertical(...color)}"/>`;
  const shape =
    'M420 760C430 640 640 560 860 570C960 470 1260 460 1370 560C1590 540 1790 640 1780 770C1770 900 1500 960 1100 960C700 960 410 900 420 760Z';
  const plateau =
    'M760 610C800 510 1000 470 1110 480C1250 470 1430 520 1440 620C1440 700 1280 730 1100 730C900 730 750 690 760 610Z';
  return (
    sea(width, height) +
    glow(1100, 620, 900, '#bff4ff', 0.4) +
    `<g opacity=".5">${land(shape, ['#d7fbff', '#d7fbff'], 96)}</g>` +
    land(shape, ['#f7e3a8', '#e9c987'], 74) +
    land(shape, palette.cliff, 52) +
    land(shape, ['#a9e05a', '#7fca42']) +
    land(plateau, ['#c98f4e', '#8a5a33'], 40) +
    land(plateau, ['#bdf06e', '#93d44c']) +
    unit('stone9', 1100, 640, 330) +
    unit('wood8', 790, 830, 240) +
    unit('wagon9', 1020, 900, 170) +
    unit('bamboo9', 1440, 830, 250) +
    unit('sapphire10', 1620, 800, 190) +
    [
      [560, 800, 130],
      [640, 730, 110],
      [1270, 880, 120],
      [1700, 760, 110],
      [930, 700, 90],
    ]
      .map(([x, y, size]) => emoji('evergreen-tree', { x: x!, y: y!, size: size! }))
      .join('') +
    unit('wheat4', 1190, 930, 100) +
    unit('apple4', 620, 880, 120) +
    unit('magicplant9', 1330, 740, 100) +
    emoji('sailboat', { x: 300, y: 1080, size: 170 }) +
    emoji('spouting-whale', { x: 1930, y: 1120, size: 180 }) +
    [
      [120, 300, 380],
      [420, 180, 300],
      [1800, 210, 360],
      [2100, 360, 380],
      [1060, 120, 260],
      [60, 960, 300],
      [2140, 900, 320],
    ]
      .map(([x, y, size]) => cloud(x!, y!, size!, 0.97))
      .join('')
  );
}

/** Page background beside a canvas that doesn't fill the page. */
const shoreless = () =>
  sea(600, 1334) + cloud(130, 260, 300, 0.9) + cloud(480, 760, 260, 0.85) + cloud(180, 1140, 320, 0.9);

function phone(): string {
  const body = (attributes: string, opacity: number) =>
    `<g ${attributes} opacity="${opacity}">${rounded({ x: -70, y: -130, width: 140, height: 260 }, 26, '#27304f')}${rounded({ x: -58, y: -108, width: 116, height: 214 }, 10, vertical(...palette.sea))}</g>`;
  return (
    body('transform="translate(150 190)"', 0.45) +
    body('transform="translate(260 240) rotate(90)"', 1) +
    '<path d="M250 60Q350 70 368 150M336 126L370 156L394 118" fill="none" stroke="#ffffff" stroke-width="18" stroke-linecap="round" stroke-linejoin="round"/>'
  );
}

const mineGuide = (pressed: boolean) => roundButton(62, 62, 120, buttonColours.blue, letter(62, 60, 74, '?'), pressed);

export const scenePictures: BundleSource[] = [
  {
    bundle: 'battle',
    images: [backdrop('background', 2900, 1300, battlefield)],
    pictures: [picture('foreground', 880, 250, thicket)],
  },
  {
    bundle: 'minesweeper',
    images: [backdrop('background', 2600, 1200, cave)],
    pictures: [
      picture(
        'bucket',
        168,
        216,
        () =>
          contactShadow(84, 185, 124) +
          emojiAt('triangular-flag', { x: 62, y: 62, size: 84, rotate: -14 }) +
          emojiAt('triangular-flag', { x: 108, y: 56, size: 88, rotate: 12 }) +
          emojiAt('bucket', { x: 84, y: 126, size: 148 }),
      ),
      // A portrait screen shows only the bare middle of the background: these stand around its field.
      picture('lantern', 230, 300, () => lantern(115, 180, 112)),
      picture('crystals_pink', 270, 270, () => crystals(135, 175, 100, '#ff7bb0')),
      picture('crystals_blue', 270, 270, () => crystals(135, 175, 100, '#7fd4ff')),
      picture(
        'floor',
        96,
        96,
        () =>
          rounded(boxOf(96, 96), 26, '#4a2c1c') +
          rounded({ x: 2, y: 1, width: 92, height: 90 }, 24, '#e0a766') +
          rounded({ x: 2, y: 4, width: 92, height: 87 }, 24, '#b97a42') +
          rounded({ x: 10, y: 10, width: 76, height: 76 }, 14, '#3a2438') +
          rounded({ x: 10, y: 14, width: 76, height: 72 }, 12, '#574060'),
      ),
      picture('flag', 74, 74, () => emojiAt('triangular-flag', { x: 37, y: 37, size: 73 })),
      picture('progress_bar', 60, 44, () => fill(boxOf(60, 44), 20, palette.green)),
      picture('progress_background', 72, 56, () => groove(boxOf(72, 56), 26, ['#1d1633', '#35295a'])),
      picture('guide_button', 124, 124, () => mineGuide(false)),
      picture('guide_button_on', 124, 124, () => mineGuide(true)),
      picture(
        'continue_panel',
        150,
        150,
        () =>
          rounded(boxOf(150, 150), 44, darken('#c9a06c', 0.2)) +
          rounded({ x: 0, y: 0, width: 150, height: 144 }, 44, vertical('#fff6e0', '#f6dfae')),
      ),
    ],
  },
  { bundle: 'loading_scene_backgrounds', images: [backdrop('background', 2200, 1334, firstView)] },
  {
    bundle: 'browser_resources',
    images: [backdrop('left_bg', 600, 1334, shoreless), backdrop('right_bg', 600, 1334, shoreless)],
  },
  { bundle: 'rotate_phone', images: [{ ...picture('rotate_png', 420, 400, phone), quality: 100 }] },
  {
    bundle: 'game',
    // A line segment with round ends; the game stretches and tints it.
    pictures: [picture('line_png', 30, 18, () => rounded(boxOf(30, 18), 9, '#ffffff'))],
    images: [
      picture(
        'particle_texture',
        64,
        64,
        () => rays(32, 32, 30, '#ffffff', { count: 4, opacity: 0.9 }) + glow(32, 32, 28, '#ffffff', 1),
      ),
    ],
  },
];
