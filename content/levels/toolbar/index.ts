import { emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { inset, rounded } from '../../draw/plates';
import { skeleton } from '../../skeletons/rig/skeleton';
import { level, play, run } from '../../sounds/synth';
import type { BundleSource, Picture } from '../../source';
import { groove } from '../../ui/bars';
import { type Thing, things } from '../../ui/things';
import { helper, runningShoe } from './help';

const ICON = 124;
/** Size of the icons in the counters at the top of the screen. */
const COUNTER_ICON = 112;
const BAR = { x: 0, y: 0, width: 200, height: 130 };

const icon = (name: string, thing: string): Picture => ({
  key: `toolbar_${name}_icon_png`,
  width: ICON,
  height: ICON,
  svg: () => emojiAt(thing, { x: ICON / 2, y: ICON / 2, size: 0.8 * ICON }),
});

const help = (name: string, thing: string | Thing): Picture => ({
  key: `help_${name}`,
  width: 220,
  height: 220,
  svg: () => (typeof thing === 'string' ? emojiAt(thing, { x: 110, y: 110, size: 200 }) : thing(110, 110, 200)),
});

const drawBar = () =>
  rounded(BAR, 44, '#8a5a33') +
  rounded(inset(BAR, 4), 40, vertical('#ffd98a', '#c98f3e')) +
  rounded(inset(BAR, 12), 32, vertical(...palette.panel));

/** Images of the buttons below the map, and of the help in a level. */
export const bundles: BundleSource[] = [
  {
    bundle: 'toolbar_items',
    pictures: [
      { key: 'toolbar_bg_png', width: BAR.width, height: BAR.height, svg: drawBar },
      icon('mail', 'love-letter'),
      icon('bonusround', 'game-die'),
      icon('dailybonus', 'wrapped-gift'),
      icon('leader_board', 'trophy'),
      icon('daily_tasks', 'bullseye'),
      icon('rewarded_video', 'clapper-board'),
      { key: 'timer_bg_png', width: 170, height: 56, svg: () => groove({ x: 0, y: 0, width: 170, height: 56 }, 27) },
      {
        key: 'life_png',
        width: COUNTER_ICON,
        height: COUNTER_ICON,
        svg: () => emojiAt('red-heart', { x: COUNTER_ICON / 2, y: COUNTER_ICON / 2, size: 106 }),
      },
    ],
    sounds: [
      {
        key: 'icon_jump_effect',
        samples: () => level(play(0.4, [run('marimba', 'C5 G5', 0.08, { gain: 0.25 })]), 0.05),
      },
    ],
  },
  {
    bundle: 'help_from_friends',
    skeletons: [skeleton('moves_json', runningShoe), skeleton('helper_json', helper)],
    pictures: [
      help('hint', 'light-bulb'),
      help('moves', 'running-shoe'),
      help('lives', 'red-heart'),
      help('coins', things.ruby),
    ],
  },
];
