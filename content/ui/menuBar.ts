import { emojiAt } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import { inset, rounded } from '../draw/plates';
import type { BundleSource, Picture } from '../source';
import { fill, groove } from './bars';
import { buttonColours, roundButton, sign } from './controls';
import { attention, letter } from './marks';
import { picture } from './picture';
import { type Thing, things } from './things';

/** The dark background of a counter. */
function capsule(width: number, height: number): string {
  const box = { x: 0, y: 0, width, height };
  const radius = height / 2;
  return (
    rounded(box, radius, '#141b38', 'opacity=".55"') +
    rounded(inset(box, 2, 5), radius, palette.counterLine) +
    rounded(inset(box, 5, 8), radius, vertical(...palette.counter)) +
    rounded(
      { x: radius * 0.7, y: 9, width: width - radius * 1.4, height: height * 0.2 },
      height * 0.1,
      '#ffffff',
      'opacity=".1"',
    )
  );
}

/** Creates the normal and the pressed image of a small round button. */
const roundPair = (key: string, colour: (typeof buttonColours)[keyof typeof buttonColours], mark: string): Picture[] =>
  [false, true].map((pressed) =>
    picture(`${key}${pressed ? '_on' : ''}_png`, 58, 58, () => roundButton(29, 29, 56, colour, mark, pressed)),
  );

const icon = (key: string, thing: Thing) => picture(key, 112, 112, () => thing(56, 56, 106));

/** A golden sticker across a corner. */
const sticker = () =>
  rounded({ x: 0, y: 0, width: 190, height: 46 }, 14, palette.goldEdge) +
  rounded({ x: 3, y: 3, width: 184, height: 37 }, 12, vertical(...palette.gold));

/** Draws a lottery ticket. `sign` is a short text on it. */
const ticket = (key: string, sign = ''): Picture =>
  picture(
    key,
    96,
    80,
    () =>
      emojiAt('admission-tickets', { x: 48, y: 40, size: 92 }) +
      (sign && `<rect x="20" y="44" width="56" height="32" rx="12" fill="#ee8208"/>${letter(48, 70, 26, sign)}`),
  );

/** Keeps bright things on the map from shining between the counters. */
const shade = () =>
  `<rect width="16" height="128" fill="${vertical({ color: '#17264d', opacity: 0.6 }, { color: '#17264d', opacity: 0 })}"/>`;

export const menuBarPictures: BundleSource[] = [
  {
    bundle: 'menubar',
    pictures: [
      picture('menubar_bg_png', 150, 91, () => capsule(150, 91)),
      picture('menubar_progress_bg_png', 120, 65, () => capsule(120, 65)),
      picture('menubar_progress_png', 60, 48, () => fill({ x: 0, y: 0, width: 60, height: 48 }, 24, palette.green)),
      picture('bar_timer_png', 120, 59, () =>
        groove({ x: 0, y: 0, width: 120, height: 59 }, 29, ['#2b6fae', '#3f8fd6']),
      ),
      picture('top_shade', 16, 128, shade),
      picture('menubar_attention_png', 52, 52, () => attention(26, 26, 51)),
      picture('small_timer_icon_png', 44, 44, () => things.clock(22, 22, 44)),
      picture('premium_sticker', 190, 46, sticker),
      picture('unlim_png', 84, 48, () => infinity(42, 24, 74)),
      ...roundPair('plus_button', buttonColours.green, sign('M29 15V41M16 28H42', 9)),
      ...roundPair('menubar_help_button', buttonColours.blue, letter(29, 28, 38, '?')),
      icon('coin_png', things.ruby),
      icon('life_png', things.energy),
      // Without the free border of the source art, the star is visible behind the level's two digits.
      icon('exp_png', (x, y, size) => things.exp(x, y - 1, size * 1.14)),
      icon('merge_coin_png', things.coin),
      icon('merge_wand_png', things.wand),
      icon('merge_worker_png', things.worker),
    ],
  },
  {
    bundle: 'lottery',
    pictures: [
      ticket('lottery_en'),
      ticket('ok_lottery', 'OK'),
      ticket('ok_lottery_10k', '10K'),
      picture('vk_lottery', 96, 80, () => emojiAt('shopping-bags', { x: 48, y: 40, size: 84 })),
    ],
  },
];

/** The infinity sign. */
export function infinity(x: number, y: number, width: number): string {
  const [a, b] = [width * 0.44, width * 0.3];
  const path =
    `M${x} ${y}C${x + a * 0.4} ${y - b} ${x + a} ${y - b} ${x + a} ${y}S${x + a * 0.4} ${y + b} ${x} ${y}` +
    `S${x - a} ${y - b} ${x - a} ${y}S${x - a * 0.4} ${y + b} ${x} ${y}Z`;
  const line = (color: string, fraction: number) =>
    `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width * fraction}" stroke-linejoin="round"/>`;
  return line(palette.counter[1], 0.19) + line('#ffffff', 0.1);
}
