import { vertical } from '../../draw/gradients';
import { palette, type Shade } from '../../draw/palette';
import { plate } from '../../draw/plates';
import { skeleton } from '../../skeletons/rig/skeleton';
import { level, noise, play, run } from '../../sounds/synth';
import type { BundleSource } from '../../source';
import { picture } from '../../ui/picture';
import { fireworks } from './fireworks';
import { lantern } from './lantern';
import { messageVictory } from './messageVictory';

/** A ribbon across the screen. */
const band = (key: string, shade: Shade, edge: string) =>
  picture(key, 90, 180, () => {
    const stripe = (y: number, height: number, fill: string) =>
      `<rect y="${y}" width="90" height="${height}" fill="${fill}"/>`;
    return (
      stripe(0, 180, edge) +
      stripe(0, 170, vertical(...shade)) +
      stripe(12, 6, palette.gold[0]) +
      stripe(152, 6, palette.gold[0])
    );
  });

const title = (key: string, shade: Shade, edge: string) =>
  picture(key, 260, 70, () =>
    plate({ x: 2, y: 2, width: 256, height: 66 }, { radius: 30, shade, edge, edgeHeight: 7, gloss: 0.3 }),
  );

const card = { x: 1, y: 1, width: 94, height: 94 };
const mark = (key: string, shade: Shade, edge: string) =>
  picture(key, 54, 54, () => plate({ x: 1, y: 1, width: 52, height: 52 }, { radius: 26, shade, edge, edgeHeight: 4 }));

/** Effects and messages over the field of a level. */
export const bundles: BundleSource[] = [
  {
    bundle: 'gamemessage',
    pictures: [
      band('gamemessage_bg_png', palette.violet, palette.violetEdge),
      band('gamemessage_bg_hard_png', palette.red, palette.redEdge),
      band('tricky_level_msg_bg', palette.gold, palette.goldEdge),
      band('bonus_round_level_msg_bg', palette.green, palette.greenEdge),
      title('title_bg_png', palette.blue, palette.blueEdge),
      title('title_bg_hard_png', palette.counter, '#161d38'),
    ],
    skeletons: [skeleton('game_message_victory_json', messageVictory)],
    sounds: [
      {
        key: 'game_message_effect',
        samples: () => level(play(0.5, [run('marimba', 'C5 G5', 0.08, { gain: 0.4 })]), 0.1),
      },
      {
        key: 'goal_inc_effect',
        samples: () => level(play(0.25, [run('marimba', 'E6 A6', 0.05, { gain: 0.3 })]), 0.05),
      },
      {
        key: 'tournament_element_collected',
        samples: () => level(play(0.3, [run('marimba', 'E5 G6', 0.06, { gain: 0.4 })]), 0.08),
      },
      {
        key: 'congratulate_sfx',
        samples: () => level(play(1.6, [run('bell', 'C6 E6 G6 C7', 0.1, { gain: 0.3 })]), 0.12),
      },
    ],
  },
  {
    bundle: 'tournament',
    pictures: [
      picture('amount_png', 120, 54, () =>
        plate(
          { x: 0, y: 0, width: 120, height: 54 },
          { radius: 27, shade: palette.counter, line: palette.counterLine },
        ),
      ),
      picture('tournament_bg_png', 96, 96, () =>
        plate(card, { radius: 24, shade: palette.counter, line: palette.counterLine }),
      ),
      picture('tournament_card_png', 96, 96, () =>
        plate(card, { radius: 22, shade: ['#ffffff', '#ead9b8'], edge: '#b99b66', edgeHeight: 5 }),
      ),
      mark('tournament_mark_0_png', palette.grey, palette.greyEdge),
      mark('tournament_mark_1_png', palette.gold, palette.goldEdge),
    ],
  },
  {
    bundle: 'fireworks',
    skeletons: [skeleton('fireworks_json', fireworks)],
    sounds: [
      {
        key: 'fireworks_effect',
        samples: () => level(play(0.9, [noise({ length: 0.6, gain: 0.6, from: 900, to: 120 })], 0.5), 0.06),
      },
    ],
  },
  {
    bundle: 'lantern',
    skeletons: [skeleton('lantern_game_json', lantern)],
    sounds: [
      {
        key: 'lanternshow_effect',
        samples: () => level(play(0.6, [run('bell', 'E5 G5 C6', 0.09, { gain: 0.3 })]), 0.1),
      },
      {
        key: 'lanterngivebonus_effect',
        samples: () => level(play(0.8, [run('bell', 'G5 B5 D6 G6', 0.07, { gain: 0.35 })]), 0.12),
      },
      {
        key: 'lanternhide_effect',
        samples: () => level(play(0.6, [run('bell', 'C6 G5 E5', 0.09, { gain: 0.3 })]), 0.1),
      },
    ],
  },
];
