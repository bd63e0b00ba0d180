import { emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { goldStar } from '../../skeletons/effects/lights';
import { art, makeSideIcons, small } from '../../skeletons/icons';
import { breathe, drift, wave } from '../../skeletons/rig/courses';
import type { Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { skeleton } from '../../skeletons/rig/skeleton';
import type { BundleSource } from '../../source';
import { buttonColours, roundButton, sign } from '../../ui/controls';
import { letter } from '../../ui/marks';
import { picture } from '../../ui/picture';
import { glow, rays } from '../../ui/things';

const SIZE = 1400;

/** Two cups on a meadow, under beams of light. */
const drawArena = () =>
  `<rect width="${SIZE}" height="${SIZE}" fill="${vertical('#4a63c8', '#59b3e6', '#bfe6f8')}"/>` +
  rays(700, 700, 1100, '#ffffff', { count: 18, opacity: 0.16 }) +
  glow(700, 700, 620, '#fff3b8', 0.55) +
  [190, 440, 960, 1210]
    .map((x, index) => emojiAt('cloud', { x, y: 420 + 90 * (index % 2), size: 200, opacity: 0.75 }))
    .join('') +
  '<path d="M0 900Q350 830 700 890T1400 870V1400H0Z" fill="#a9e05a"/>' +
  [190, 1210].map((x) => emojiAt('trophy', { x, y: 830, size: 260 })).join('') +
  '<path d="M0 1000Q400 930 800 1000T1400 980V1400H0Z" fill="#86cf45"/>';

/** A chest on a ribbon in the colour of its place. */
const banner = (place: number, [light, dark]: readonly [string, string]) =>
  picture(
    `prize_${place}`,
    96,
    84,
    () =>
      `<path d="M4 10H92L80 42L92 74H4L16 42Z" fill="${dark}"/>` +
      `<path d="M4 6H92L80 38L92 70H4L16 38Z" fill="${vertical(light, dark)}"/>` +
      emojiAt('wrapped-gift', { x: 48, y: 39, size: 66 - 6 * place }),
  );

/** A round badge with the number of a place. */
const badge = (place: number, [light, dark]: readonly [string, string]) =>
  `<circle cx="35" cy="37" r="31" fill="${dark}"/><circle cx="35" cy="33" r="31" fill="${vertical(light, dark)}"/>` +
  `<circle cx="35" cy="33" r="24" fill="none" stroke="#fff" stroke-opacity=".65" stroke-width="3"/>` +
  letter(35, 32, 36, String(place));

const medals = ['1st-place-medal', '2nd-place-medal', '3rd-place-medal'];

/** A cup with three medals, between a finish flag and the star for it. */
const rules = (): Figure => ({
  width: 560,
  height: 480,
  parts: [
    { name: 'light', at: [0, 0], draw: () => glow(0, 44, 200, '#ffe27a', 0.8), detail: 0.4 },
    { name: 'flag', at: [-180, 32], draw: art('chequered-flag', 140) },
    { name: 'cup', at: [0, 40], draw: art('trophy', 230) },
    ...medals.map((name, index) => ({
      name,
      at: [[0, -82, 82][index]!, [112, 120, 120][index]!] as const,
      draw: art(name, 90),
    })),
    { name: 'star', at: [180, 32], draw: goldStar, size: 2.4, detail: 2 },
  ],
  movements: {
    animation: movement(3, {
      light: { size: breathe(0.08) },
      cup: { size: breathe(0.03), turn: wave(2) },
      flag: { turn: wave(6) },
      star: { turn: wave(10, { late: 0.3 }), size: breathe(0.08) },
      ...Object.fromEntries(medals.map((name, index) => [name, { move: drift(0, 9, { late: index * 0.15 }) }])),
    }),
  },
});

export const cup: BundleSource[] = [
  {
    bundle: 'daily_cup',
    pictures: [
      banner(1, palette.gold),
      banner(2, palette.grey),
      banner(3, ['#f2c78a', '#b97a48']),
      picture('prize_4', 84, 84, () => emojiAt('wrapped-gift', { x: 42, y: 42, size: 60 })),
      ...[palette.gold, palette.grey, ['#f2c78a', '#b97a48'] as const].map((colours, index) =>
        picture(`place_badge_${index + 1}`, 70, 70, () => badge(index + 1, colours)),
      ),
      picture('star', 70, 70, () => emojiAt('star', { x: 35, y: 35, size: 66 })),
      picture('help', 120, 120, () =>
        roundButton(60, 60, 116, buttonColours.blue, sign('M46 46Q46 32 60 32T74 46Q74 56 60 62V70M60 86V86.5', 11)),
      ),
      picture('leaders', 120, 120, () =>
        roundButton(60, 60, 116, buttonColours.gold, emojiAt('crown', { x: 60, y: 58, size: 76 })),
      ),
    ],
    images: [{ key: 'background', width: SIZE, height: SIZE, svg: drawArena, bleeds: true }],
    skeletons: [skeleton('rules_json', rules)],
  },
  {
    bundle: 'mission_icons',
    skeletons: makeSideIcons({ dailycup_icon_json: [art('trophy', 108), small(goldStar, 28, 26, 0.9)] }),
  },
];
