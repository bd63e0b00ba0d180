import { emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { skeleton } from '../../skeletons/rig/skeleton';
import { noLife } from '../../skeletons/windows/noLife';
import { noLifeSound } from '../../sounds/effects';
import { level, noise, note, play, run } from '../../sounds/synth';
import type { BundleSource, Picture } from '../../source';
import { sign } from '../../ui/controls';
import { face } from '../../ui/face';
import { picture } from '../../ui/picture';
import { settingIcon } from '../../ui/settingIcon';
import { paperCard } from '../../ui/windows';
import { sticker } from '../seasons/stickersCollection';
import { hero, smilingStones } from './hero';
import { clover, medallion, scoreLight, shovels, token } from './medallion';
import { sadStone } from './sadStone';
import { confetti, victory } from './victory';

const emojiPicture = (key: string, size: number, name: string, opacity = 1): Picture => ({
  key,
  width: size,
  height: size,
  svg: () => `<g opacity="${opacity}">${emojiAt(name, { x: size / 2, y: size / 2, size: 0.94 * size })}</g>`,
});

const hollow = (key: string, size: number, path: string): Picture => ({
  key,
  width: size,
  height: size,
  svg: () => `<path d="${path}" fill="#d9b981" stroke="#b98a4c" stroke-width="5" stroke-linejoin="round"/>`,
});

const shakingPhone = () => {
  const shade = palette.greenEdge;
  return sign('M34 18H58V74H34ZM43 65H49', 8, { shade }) + sign('M20 32V60M8 40V52M72 32V60M84 40V52', 7, { shade });
};

/** A dark head with a plus on a green avatar. */
const inviteFace = () =>
  `<clipPath id="face"><rect width="120" height="120" rx="20"/></clipPath><g clip-path="url(#face)">` +
  `<rect width="120" height="120" fill="${vertical('#d8f5b0', '#8fd05a')}"/>` +
  '<g fill="#3f8a24" opacity=".55"><circle cx="56" cy="48" r="25"/><path d="M10 124Q12 80 56 80T102 124Z"/></g></g>' +
  `<circle cx="92" cy="92" r="23" fill="${palette.greenEdge}"/><circle cx="92" cy="90" r="21" fill="${vertical(...palette.green)}"/>` +
  '<path d="M92 78V102M80 90H104" stroke="#fff" stroke-width="7" stroke-linecap="round"/>';

const heartPath =
  'M48 86C20 64 10 50 10 34C10 20 20 12 31 12C39 12 45 16 48 24C51 16 57 12 65 12C76 12 86 20 86 34C86 50 76 64 48 86Z';
const starPath = 'M70 12L87 49L127 54L97 81L105 121L70 101L35 121L43 81L13 54L53 49Z';

/** Images and animations of the windows before and after a level. */
export const bundles: BundleSource[] = [
  {
    bundle: 'levelwindows',
    pictures: [
      emojiPicture('levelstart_star_png', 140, 'star'),
      hollow('levelstart_star_empty_png', 140, starPath),
      picture('avatar_invite_friend', 120, 120, inviteFace),
      picture('bot_avatar_1', 120, 120, () => face('cowboy-hat-face', ['#ffd0c2', '#ef8d6a'])),
      picture('bot_avatar_2', 120, 120, () => face('nerd-face', ['#fff3a6', '#e6c23a'])),
      picture('bot_avatar_3', 120, 120, () => face('face-savoring-food', ['#e3ccff', '#a27ae0'])),
      settingIcon('vibro_on_png', shakingPhone, { isOff: false }),
      settingIcon('vibro_off_png', shakingPhone, { isOff: true }),
    ],
    skeletons: [skeleton('score_animation_json', scoreLight), skeleton('levelstart_json', smilingStones)],
    sounds: [
      ...['C6 F6', 'E6 A6', 'G6 C7'].map((tones, index) => ({
        key: `star_${index + 1}_effect`,
        samples: () => level(play(0.6, [run('bell', tones, 0.07, { gain: 0.3 })]), 0.1),
      })),
      {
        key: 'perfect_effect',
        samples: () => level(play(1.5, [run('harp', 'C5 E5 G5 C6 E6 G6', 0.08, { gain: 0.4 })]), 0.12),
      },
      {
        key: 'show_score_effect',
        samples: () => level(play(1.8, [run('marimba', 'C5 D5 E5 F5 G5 A5 B5 C6', 0.18, { gain: 0.4 })]), 0.12),
      },
    ],
  },
  { bundle: 'hero', skeletons: [skeleton('hero_json', hero)] },
  {
    bundle: 'lose_window',
    pictures: [
      emojiPicture('level_failed_heart_png', 96, 'red-heart'),
      hollow('level_failed_heart_empty_png', 96, heartPath),
    ],
    skeletons: [skeleton('lose_json', sadStone)],
    sounds: [
      {
        key: 'lose_window_effect',
        samples: () =>
          level(play(1.3, [run('marimba', 'E5 C5 A4', 0.18, { gain: 0.45 }), note('bass', 'A2', { at: 0.4 })]), 0.14),
      },
    ],
  },
  {
    bundle: 'temp_good_finish_window',
    skeletons: [skeleton('lives_json', () => noLife(() => emojiAt('red-heart', { x: 0, y: 0, size: 250 })))],
    sounds: [noLifeSound],
  },
  { bundle: 'confirmexit_window', skeletons: [skeleton('confirmexit_window_json', sadStone)] },
  {
    bundle: 'victorywindow',
    pictures: [
      emojiPicture('daily_cup_icon', 130, 'trophy'),
      {
        key: 'level_victory_reward_line',
        width: 110,
        height: 14,
        svg: () =>
          `<path d="M4 7H44M66 7H106" stroke="${palette.line}" stroke-width="4" stroke-linecap="round" opacity=".45"/>` +
          `<path d="M55 1L61 7L55 13L49 7Z" fill="${palette.line}" opacity=".6"/>`,
      },
      {
        key: 'level_victory_reward_bg_png',
        width: 210,
        height: 230,
        svg: () => paperCard({ x: 3, y: 3, width: 204, height: 224 }, 32),
      },
    ],
    skeletons: [
      skeleton('victory_json', victory),
      skeleton('confetti_json', confetti),
      skeleton('medallion_json', medallion),
      skeleton('shovel_json', shovels),
      skeleton('sticker_json', token(sticker('teddy-bear'))),
      skeleton('star_json', token('star')),
      skeleton('marks_json', clover),
      skeleton('slot_machine_ticket_json', token('ticket')),
      skeleton('victory_star', token('glowing-star')),
    ],
    sounds: [
      ...['G5', 'E5', 'C5'].map((tone, index) => ({
        key: `countdown_effect_${index + 1}`,
        samples: () => level(play(0.5, [note('bell', tone, { gain: 0.4 })]), 0.1),
      })),
      {
        key: 'tournament_player_lose_effect',
        samples: () => level(play(1.2, [run('marimba', 'C5 A4 F4 D4', 0.16, { gain: 0.45 })]), 0.12),
      },
      {
        key: 'rocket_effect',
        samples: () => level(play(0.9, [noise({ length: 0.8, from: 500, to: 3200, gain: 0.3 })]), 0.05),
      },
      {
        key: 'win_effect_2',
        samples: () => level(play(1.6, [run('bell', 'E7 G7 C8 G7 E7 C7', 0.11, { at: 0.9, gain: 0.2 })]), 0.06),
      },
      {
        key: 'round_win_effect',
        samples: () => level(play(1.4, [run('marimba', 'G4 C5 E5 G5', 0.12, { gain: 0.45 })]), 0.15),
      },
      {
        key: 'win_effect',
        samples: () =>
          level(
            play(2, [
              run('marimba', 'C5 E5 G5 C6 E6', 0.1, { gain: 0.45 }),
              run('bell', 'G6 C7', 0.14, { at: 0.55, gain: 0.25 }),
            ]),
            0.16,
          ),
      },
    ],
  },
];
