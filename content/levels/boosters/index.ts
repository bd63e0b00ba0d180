import { rewardIcons } from '../../../framework/data/rewards/getDisplayData';
import { BoostersBeforeConfig } from '../../../framework/levels/boosters/BoostersBeforeConfig';
import { emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { level, play, run } from '../../sounds/synth';
import type { BundleSource } from '../../source';
import { picture } from '../../ui/picture';
import { boosterEmojis } from '../../ui/rewards';

const square = (key: string, size: number, draw: () => string) => picture(key, size, size, draw);

/** A rounded tile with a thick lower edge. */
const tile = (key: string, [light, dark, edge]: readonly [string, string, string]) =>
  square(
    key,
    186,
    () =>
      `<rect x="3" y="8" width="180" height="176" rx="34" fill="${edge}"/>` +
      `<rect x="3" y="3" width="180" height="172" rx="34" fill="${vertical(light, dark)}"/>`,
  );

const badge = (key: string, [light, dark, edge]: readonly [string, string, string], sign = '') =>
  square(
    key,
    68,
    () =>
      `<circle cx="34" cy="36" r="31" fill="${edge}"/><circle cx="34" cy="32" r="30" fill="${vertical(light, dark)}"/>` +
      `<path d="${sign}" stroke="#fff" stroke-width="8" stroke-linecap="round" stroke-linejoin="round" fill="none"/>`,
  );

const emoji = (key: string, size: number, name: string) =>
  square(key, size, () => emojiAt(name, { x: size / 2, y: size / 2, size: 0.94 * size }));

const green = ['#9be15d', '#55b52c', '#2f7a17'] as const;
const blue = ['#62c3ff', '#2a86d8', '#1f5f9e'] as const;

/** Images of the boosters before a level. */
export const bundles: BundleSource[] = [
  {
    bundle: 'boosters_before',
    pictures: [
      tile('tile', ['#fffaf0', '#f2d9a6', '#c98f3e']),
      tile('tile_on', ['#e4ffc4', '#a9e05a', '#55b52c']),
      tile('tile_off', ['#e8dcc6', '#cdbd9f', '#a08f70']),
      badge('badge_amount', blue),
      badge('badge_plus', blue, 'M34 19V45M21 32H47'),
      badge('badge_check', green, 'M21 33L31 43L48 23'),
      ...Object.keys(BoostersBeforeConfig).map((id) => emoji(`booster_${id}`, 120, boosterEmojis[rewardIcons[id]!]!)),
      emoji('lock', 120, 'locked'),
      emoji('lantern', 72, 'red-paper-lantern'),
    ],
    sounds: [
      { key: 'appear_sfx', samples: () => level(play(0.3, [run('marimba', 'G5 C6', 0.06, { gain: 0.4 })]), 0.08) },
      { key: 'select_effect', samples: () => level(play(0.3, [run('marimba', 'C5 E5', 0.05, { gain: 0.4 })]), 0.12) },
      { key: 'cancel_effect', samples: () => level(play(0.3, [run('marimba', 'E5 C5', 0.05, { gain: 0.4 })]), 0.12) },
    ],
  },
];
