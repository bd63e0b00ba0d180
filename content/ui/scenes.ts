import { darken, mix } from '../draw/colors';
import { emoji, emojiAt } from '../draw/emoji';
import { radial, vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import { type Box, rounded } from '../draw/plates';
import type { BundleSource } from '../source';
import { fill, groove } from './bars';
import { buttonColours, roundButton } from './controls';
import { letter } from './marks';
import { picture } from './picture';
import { glow, rays } from './things';
import { unit } from './unitPiece';

const box = (width: number, height: number): Box => ({ x: 0, y: 0, width, height });

/** A picture from edge to edge. */
const backdrop = (...parts: Parameters<typeof picture>) => ({ ...picture(...parts), bleeds: true });

/** Numbers that look accidental and are the same in every run. */
function dice(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 1103515245 + 12345) % 2147483648;
    return state / 2147483648;
  };
}

const cloud = (x: number, y: number, size: number, opacity = 1) => emojiAt('cloud', { x, y, size, opacity });

/** A line of hills from edge to edge. */
function hills(
  width: number,
  base: number,
  height: number,
  bottom: number,
  [from, to]: readonly [string, string],
  seed: number,
): string {
  const random = dice(seed);
  let path = `M-20 ${bottom}V${base}`;
  for (let x = -20; x < width + 20; ) {
    const step = 220 + random() * 260;
    const top = base - height * (0.35 + random() * 0.65);
    path += `C${x + step * 0.3} ${top} ${x + step * 0.7} ${top} ${x + step} ${base}`;
    x += step;
  }
  return `<path d="${path}V${bottom}Z" fill="${vertical(from, to)}"/>`;
}

/** The meadow on which two bands of soldiers meet. */
function battlefield(): string {
  const [width, height] = [2900, 1300];
  const random = dice(7);
  const tufts = Array.from({ length: 150 }, () => {
    const [x, y] = [random() * width, 470 + random() * 800];
    const size = 10 + ((y - 470) / 800) * 26;
    return `<path d="M${x} ${y}q${size * 0.2} ${-size} ${size * 0.1} ${-size}M${x + size * 0.5} ${y}q${size * 0.1} ${-size * 1.3} ${size * 0.5} ${-size * 1.2}M${x - size * 0.5} ${y}q${-size * 0.1} ${-size * 1.1} ${-size * 0.5} ${-size}" stroke="#57a838" stroke-width="${size * 0.18}" fill="none" stroke-linecap="round" opacity=".7"/>`;
  });
  const patches = Array.from({ length: 22 }, (_, index) => {
    const [x, y] = [random() * width, 500 + random() * 760];
    return `<ellipse cx="${x}" cy="${y}" rx="${150 + random() * 220}" ry="${34 + random() * 40}" fill="${index % 2 ? '#b5ea6c' : '#74bf3b'}" opacity=".32"/>`;
  });
  const trees = Array.from({ length: 34 }, (_, index) => {
    const x = (index / 34) * width + random() * 60;
    return emoji(random() < 0.6 ? 'evergreen-tree' : 'deciduous-tree', {
      x,
      y: 478 + random() * 26,
      size: 110 + random() * 90,
    });
  });
  return (
    `<rect width="${width}" height="${height}" fill="${vertical('#5cc3f2', '#c8efff')}"/>` +
    glow(2280, 130, 300, '#fff3b8', 0.85) +
    [
      [260, 120, 260],
      [820, 70, 200],
      [1380, 150, 240],
      [1900, 80, 220],
      [2580, 190, 280],
    ]
      .map(([x, y, size]) => cloud(x!, y!, size!, 0.95))
      .join('') +
    hills(width, 420, 230, height, ['#8fc7e8', '#a9d9ee'], 3) +
    hills(width, 450, 170, height, ['#7fcf9a', '#8fd07a'], 9) +
    `<rect y="440" width="${width}" height="${height - 440}" fill="${vertical('#a9e05a', '#7cc442', '#5ea832')}"/>` +
    trees.join('') +
    patches.join('') +
    `<path d="M1180 1300C1290 1020 1330 760 1410 470H1500C1560 760 1640 1020 1760 1300Z" fill="${vertical('#e2c37f', '#cda562')}" opacity=".75"/>` +
    tufts.join('') +
    emoji('rock', { x: 420, y: 1240, size: 230 }) +
    emoji('rock', { x: 2520, y: 1270, size: 270 }) +
    emoji('sunflower', { x: 180, y: 1230, size: 170 }) +
    emoji('tulip', { x: 2740, y: 1180, size: 140 })
  );
}

/** The dragon's cave: warm lanterns, deep rock, crystals that grow from it. */
function cave(): string {
  const [width, height] = [2600, 1200];
  const random = dice(21);
  const ring = (spread: number, color: string, seed: number) => {
    const noise = dice(seed);
    const points = Array.from({ length: 36 }, (_, index) => {
      const angle = (index / 36) * 2 * Math.PI;
      const reach = spread * (0.9 + noise() * 0.2);
      return `${(width / 2 + Math.cos(angle) * reach * 1.5).toFixed(0)} ${(height / 2 + Math.sin(angle) * reach * 0.78).toFixed(0)}`;
    });
    return `<path fill-rule="evenodd" d="M0 0H${width}V${height}H0ZM${points.join('L')}Z" fill="${color}"/>`;
  };
  const crystals = Array.from({ length: 26 }, () => {
    const side = random() < 0.5;
    const x = side ? random() * 480 : width - random() * 480;
    const y = height - 20 - random() * 260;
    const size = 50 + random() * 120;
    const color = ['#ff7bb0', '#7fd4ff', '#b48cff'][Math.floor(random() * 3)]!;
    return `<path d="M${x} ${y - size}L${x + size * 0.22} ${y - size * 0.7}L${x + size * 0.16} ${y}H${x - size * 0.16}L${x - size * 0.22} ${y - size * 0.7}Z" fill="${vertical(mix(color, '#ffffff', 0.5), color)}" opacity=".9"/>`;
  });
  const lantern = (x: number, y: number) =>
    glow(x, y, 330, '#ffb347', 0.55) + emojiAt('red-paper-lantern', { x, y, size: 130 });
  return (
    `<rect width="${width}" height="${height}" fill="${radial(['#8a6a8f', '#5a4474', '#3a2c58'], { radius: 0.7 })}"/>` +
    ring(760, '#4a3768', 4) +
    ring(900, '#3b2b57', 11) +
    ring(1040, '#2b1f44', 17) +
    `<ellipse cx="1300" cy="1190" rx="1100" ry="150" fill="#2b1f44" opacity=".8"/>` +
    crystals.join('') +
    lantern(340, 260) +
    lantern(2260, 260) +
    emoji('bone', { x: 560, y: 1150, size: 150, opacity: 0.85 }) +
    unit('treasure3', 2060, 1170, 300)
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

/** What the player sees first: the island in the morning, half in clouds. */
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

/** The sea beside a canvas that doesn't fill the page. */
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
  { bundle: 'battle', images: [backdrop('background', 2900, 1300, battlefield)] },
  {
    bundle: 'minesweeper',
    images: [backdrop('background', 2600, 1200, cave)],
    pictures: [
      picture(
        'bucket',
        168,
        200,
        () =>
          emojiAt('triangular-flag', { x: 62, y: 62, size: 84, rotate: -14 }) +
          emojiAt('triangular-flag', { x: 108, y: 56, size: 88, rotate: 12 }) +
          emojiAt('bucket', { x: 84, y: 126, size: 148 }),
      ),
      picture('flag', 74, 74, () => emojiAt('triangular-flag', { x: 37, y: 37, size: 73 })),
      picture('progress_bar', 60, 44, () => fill(box(60, 44), 20, palette.green)),
      picture('progress_background', 72, 56, () => groove(box(72, 56), 26, ['#1d1633', '#35295a'])),
      picture('guide_button', 124, 124, () => mineGuide(false)),
      picture('guide_button_on', 124, 124, () => mineGuide(true)),
      picture(
        'continue_panel',
        150,
        150,
        () =>
          rounded(box(150, 150), 44, darken('#c9a06c', 0.2)) +
          rounded({ x: 0, y: 0, width: 150, height: 144 }, 44, vertical('#fff6e0', '#f6dfae')),
      ),
    ],
  },
  { bundle: 'loading_scene_backgrounds', images: [backdrop('background', 2200, 1334, firstView)] },
  {
    bundle: 'browser_resources',
    images: [backdrop('left_bg', 600, 1334, shoreless), backdrop('right_bg', 600, 1334, shoreless)],
  },
  { bundle: 'rotate_phone', images: [picture('rotate_png', 420, 400, phone)] },
  {
    bundle: 'game',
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
