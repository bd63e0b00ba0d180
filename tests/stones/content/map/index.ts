import { vertical } from '../../../../content/draw/gradients';
import { palette } from '../../../../content/draw/palette';
import { skeleton } from '../../../../content/skeletons/rig/skeleton';
import type { BundleSource } from '../../../../content/source';
import { levelButton } from './levelButton';

const ISLAND = 420;

/** An island that can be stretched to any size: its corners stay as they are. */
const island = () =>
  `<rect x="4" y="14" width="412" height="402" rx="112" fill="${palette.foam}" opacity=".5"/>` +
  `<rect x="14" y="24" width="392" height="382" rx="104" fill="${vertical(...palette.cliff)}"/>` +
  `<rect x="14" y="10" width="392" height="368" rx="104" fill="${palette.beach[0]}"/>` +
  `<rect x="24" y="18" width="372" height="348" rx="96" fill="${palette.grass[1]}"/>` +
  `<rect x="34" y="22" width="352" height="330" rx="88" fill="${palette.grass[0]}"/>`;

const wave = (x: number, y: number) =>
  `<path d="M${x} ${y}q14 -12 28 0t28 0t28 0" fill="none" stroke="${palette.foam}" stroke-width="4" stroke-linecap="round" opacity=".35"/>`;

const sea = () =>
  `<rect width="1400" height="1400" fill="${vertical('#41bfe0', '#2389c9')}"/>` +
  Array.from({ length: 28 }, (_, index) => wave((index * 389) % 1320, 40 + ((index * 241) % 1320))).join('');

const stone = () =>
  `<ellipse cx="17" cy="14" rx="16" ry="11" fill="#b98a4c"/><ellipse cx="17" cy="12" rx="16" ry="11" fill="${palette.beach[0]}"/>`;

/** The map of the levels. */
export const bundles: BundleSource[] = [
  { bundle: 'level', skeletons: [skeleton('level_json', levelButton)] },
  {
    bundle: 'episodes_resources',
    pictures: [
      { key: 'episode_bg_png', width: ISLAND, height: ISLAND, svg: island },
      { key: 'path_png', width: 34, height: 28, svg: stone },
    ],
    images: [{ key: 'episodes_bg_jpg_0', width: 1400, height: 1400, svg: sea, bleeds: true }],
  },
];
