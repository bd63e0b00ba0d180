import { emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { badge, letter } from '../../ui/marks';
import { breathe, drift, wave } from '../rig/courses';
import type { Draw, Figure } from '../rig/figure';
import { movement } from '../rig/movement';

/** One path, so that the light is the same in the whole cloud. */
const puffs = [
  [-92, 26, 56],
  [-40, -18, 70],
  [42, -8, 64],
  [96, 30, 52],
  [0, 34, 62],
]
  .map(([x, y, r]) => `M${x! - r!} ${y}a${r} ${r} 0 1 0 ${2 * r!} 0a${r} ${r} 0 1 0 ${-2 * r!} 0Z`)
  .join('');

const cloud: Draw = () =>
  `<path d="${puffs}" transform="translate(0 9)" fill="#8fb2dc"/><path d="${puffs}" fill="${vertical('#ffffff', { at: 0.55, color: '#f1f8ff' }, '#c4dcf4')}"/>` +
  [-1, 1].map((side) => `<ellipse cx="${side * 74}" cy="44" rx="17" ry="11" fill="#ff9aa8" opacity=".6"/>`).join('');

const sad: Draw = () =>
  '<path d="M-24 64Q0 42 24 64" fill="none" stroke="#34416b" stroke-width="9" stroke-linecap="round"/>' +
  '<path d="M-70 -16L-38 -28M70 -16L38 -28" stroke="#34416b" stroke-width="8" stroke-linecap="round"/>';

const smile: Draw = () =>
  '<path d="M-26 46Q0 82 26 46Z" fill="#34416b" stroke="#34416b" stroke-width="9" stroke-linejoin="round"/>';

const eyes: Draw = () =>
  [-46, 46]
    .map(
      (x) => `<ellipse cx="${x}" rx="13" ry="18" fill="#34416b"/><circle cx="${x + 4}" cy="-7" r="5.5" fill="#fff"/>`,
    )
    .join('');

/** One of the bent lines of a radio signal. */
const signal =
  (radius: number): Draw =>
  () => {
    const side = radius * 0.72;
    return `<path d="M${-side} ${-side}A${radius} ${radius} 0 0 1 ${side} ${-side}" fill="none" stroke="#4f9fe0" stroke-width="17" stroke-linecap="round"/>`;
  };

const mark =
  (content: string): Draw =>
  () =>
    badge(0, 0, 96, palette.red, palette.redEdge, content);
const arrow =
  '<path d="M0 22V-16M-18 -2L0 -20L18 -2" fill="none" stroke="#ffffff" stroke-width="12" stroke-linecap="round" stroke-linejoin="round"/>';
const cross = '<path d="M-15 -15L15 15M15 -15L-15 15" stroke="#ffffff" stroke-width="12" stroke-linecap="round"/>';

const news: Draw = () => badge(0, 0, 96, palette.green, palette.greenEdge, arrow);

/** A cloud that cries while it looks for a network or reports an error, and smiles about good news. */
export function messageCloud(): Figure {
  const signals = [0, 1, 2].map((index) => ({
    name: `signal${index}`,
    on: 'all',
    at: [0, -62] as const,
    opacity: 0,
    draw: signal(30 + index * 32),
  }));
  const hidden = Object.fromEntries(signals.map(({ name }) => [name, { fade: '0:0' }]));
  const crying = {
    cloud: { move: drift(0, 5), size: breathe(0.015) },
    eyes: { size: '0:1,1 1.3:1,1 1.4:1,0.1 1.5:1,1 3:1,1' },
    tear: { move: '0:0,0 0.8:0,0 2:4,-66 3:4,-66', size: '0:0 0.8:1 2:1 3:1', fade: '0:1 1.7:1 2:0 3:0' },
    badge: { size: '0:1 1.6:1 1.75:1.2 1.9:1 3:1', turn: wave(5) },
  };
  return {
    width: 340,
    height: 340,
    parts: [
      { name: 'all', at: [0, 0] },
      ...signals,
      { name: 'cloud', on: 'all', at: [0, 60], draw: cloud },
      { name: 'mood', on: 'cloud', at: [0, 60], draw: sad, looks: { happy: smile } },
      { name: 'eyes', on: 'cloud', at: [0, 68], draw: eyes },
      { name: 'tear', on: 'cloud', at: [-52, 92], draw: () => emojiAt('droplet', { x: 0, y: 0, size: 36 }) },
      {
        name: 'badge',
        on: 'all',
        at: [112, -34],
        draw: mark(cross),
        looks: { error: mark(letter(0, 0, 62, '!')), news },
      },
    ],
    movements: {
      animation: movement(3, {
        ...crying,
        ...Object.fromEntries(
          signals.map(({ name }, index) => {
            const start = 0.2 + index * 0.35;
            return [name, { fade: `0:0.2 ${start}:0.2 ${start + 0.2}:1 1.7:1 1.9:0.2 3:0.2` }];
          }),
        ),
      }),
      error: movement(3, {
        ...crying,
        all: { move: '0:0,46' },
        badge: { ...crying.badge, show: '0:error' },
        ...hidden,
      }),
      news: movement(3, {
        ...crying,
        all: { move: '0:0,46' },
        mood: { show: '0:happy' },
        tear: { fade: '0:0' },
        badge: { ...crying.badge, show: '0:news' },
        ...hidden,
      }),
    },
  };
}
