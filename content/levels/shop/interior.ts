import { emoji } from '../../draw/emoji';
import { radial, vertical } from '../../draw/gradients';
import { contactShadow } from '../../draw/shadows';

const SIZE = 1400;
const PLANK = 100;
/** Height of the shelves' upper edges. */
const SHELVES = [430, 690, 950, 1210];

const wares = [
  ['honey-pot', 'candy', 'teapot', 'package', 'lollipop', 'crystal-ball'],
  ['wrapped-gift', 'doughnut', 'gem-stone', 'amphora', 'birthday-cake', 'magic-wand'],
  ['books', 'teddy-bear', 'potted-plant', 'crown', 'cupcake', 'artist-palette'],
  ['rocket', 'hammer', 'bouquet', 'sunflower', 'hourglass-done', 'trophy'],
];

const plank = (left: number) =>
  `<rect x="${left}" width="${PLANK}" height="${SIZE}" fill="${vertical('#8d5a3c', '#6b4034')}"/>` +
  `<rect x="${left}" width="4" height="${SIZE}" fill="#4b2a26" opacity=".55"/>` +
  `<rect x="${left + 4}" width="5" height="${SIZE}" fill="#b57b52" opacity=".35"/>`;

/** Leaves the middle free: there, the tiles would hide the wares. */
const shelf = (top: number, row: number) =>
  wares[row]!.map((art, index) => {
    const x = index < 3 ? 70 + 150 * index : SIZE - 70 - 150 * (5 - index);
    return contactShadow(x, top + 4, 110, { color: '#2b1512' }) + emoji(art, { x, y: top + 8, size: 118 });
  }).join('');

/** Draws the inside of the shop: shelves full of wares in warm light. */
export const drawInterior = (): string =>
  Array.from({ length: SIZE / PLANK }, (_, index) => plank(index * PLANK)).join('') +
  SHELVES.map(
    (top) =>
      `<rect y="${top + 26}" width="${SIZE}" height="26" fill="#2b1512" opacity=".3"/>` +
      `<rect y="${top}" width="${SIZE}" height="30" fill="${vertical('#c98a57', '#94603d')}"/>` +
      `<rect y="${top}" width="${SIZE}" height="5" fill="#e9b47d" opacity=".7"/>`,
  ).join('') +
  SHELVES.map(shelf).join('') +
  `<rect width="${SIZE}" height="${SIZE}" fill="#2a1630" opacity=".38"/>` +
  `<circle cx="700" cy="680" r="620" fill="${radial([
    { color: '#ffd98a', opacity: 0.6 },
    { at: 0.5, color: '#ffb45e', opacity: 0.24 },
    { color: '#ffb45e', opacity: 0 },
  ])}"/>`;
