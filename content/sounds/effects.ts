import type { BundleSource, SoundSource } from '../source';
import { level, loudness, noise, note, play, run, type Voice } from './synth';

const click = () =>
  play(
    0.16,
    [note('marimba', 'G5', { gain: 0.7, length: 0.16 }), noise({ length: 0.02, from: 3200, gain: 0.25 })],
    0.05,
  );

let clickLoudness = 0;

/** Creates a sound effect, never louder than the button click; `fraction` makes it quieter than that. */
function effect(key: string, seconds: number, voices: () => Voice[], { fraction = 0.9, wet = 0.25 } = {}): SoundSource {
  return {
    key,
    samples: () => {
      clickLoudness ||= loudness(level(click(), 0.2));
      return level(play(seconds, voices(), wet), clickLoudness * fraction);
    },
  };
}

const whoosh = (length: number, from: number, to: number, at = 0) =>
  noise({ at, length, from, to, gain: 0.8, narrow: 1.6, attack: length * 0.35 });
const knock = (at: number, from = 700, gain = 0.9) =>
  noise({ at, length: 0.09, from, to: from * 0.6, narrow: 5, gain });
const thud = (at: number, name = 'C3') => note('bass', name, { at, length: 0.5, gain: 0.8, glide: 0.6 });
const clink = (at: number, name: string) => note('bell', name, { at, length: 0.5, gain: 0.35 });
const fanfare = (names: string, every = 0.11) => run('marimba', names, every, { gain: 0.45 });

/** Unlimited energy, or lives, is over. */
export const noLifeSound = effect('lives_effect', 1, () => [fanfare('G4 E4 C4', 0.2), whoosh(0.3, 1400, 500)]);

/** All effects are in C major, without dissonant notes, so that simultaneous sounds fit together. */
export const effects: BundleSource[] = [
  {
    bundle: 'main',
    sounds: [
      { key: 'click_effect', samples: () => level(click(), 0.2) },
      effect('tab_click_effect', 0.18, () => [note('marimba', 'E5', { length: 0.18 }), knock(0, 1800, 0.2)], {
        fraction: 0.8,
      }),
      effect('coins_effect', 0.8, () => [clink(0, 'C6'), clink(0.07, 'E6'), clink(0.13, 'G6'), clink(0.22, 'C7')], {
        fraction: 0.7,
      }),
      effect(
        'collect_coins_effect',
        0.9,
        () => [clink(0, 'G5'), clink(0.06, 'C6'), clink(0.12, 'E6'), clink(0.18, 'G6'), clink(0.24, 'C7')],
        { fraction: 0.7 },
      ),
      effect(
        'shop_buy_effect',
        1.1,
        () => [clink(0, 'E6'), clink(0.09, 'A6'), run('harp', 'C5 E5 G5 C6', 0.05, { at: 0.1, gain: 0.4 })],
        { fraction: 0.8 },
      ),
      effect('notification_effect', 0.9, () => [note('marimba', 'G5'), note('marimba', 'C6', { at: 0.12 })]),
      effect(
        'window_effect',
        0.7,
        () => [whoosh(0.25, 500, 1600), run('harp', 'C5 G5', 0.06, { at: 0.06, gain: 0.4 })],
        { fraction: 0.7 },
      ),
      effect('close_window_effect', 0.5, () => [whoosh(0.22, 1400, 500), note('harp', 'C5', { at: 0.04, gain: 0.3 })], {
        fraction: 0.6,
      }),
      effect(
        'reward_window_effect',
        1.8,
        () => [fanfare('C5 E5 G5 C6 E6', 0.09), run('bell', 'G6 C7', 0.14, { at: 0.42, gain: 0.2 })],
        { fraction: 0.85 },
      ),
      effect(
        'badge_appear_effect',
        0.4,
        () => [note('marimba', 'A5', { length: 0.4, glide: 1.06 }), knock(0, 2000, 0.2)],
        { fraction: 0.7 },
      ),
      effect('transition_close_effect', 0.7, () => [whoosh(0.55, 1800, 350)], { fraction: 0.6 }),
      effect('transition_open_effect', 0.7, () => [whoosh(0.55, 350, 1800)], { fraction: 0.6 }),
    ],
  },
  {
    bundle: 'startquest',
    sounds: [
      effect(
        'quest_new_effect',
        1.3,
        () => [run('harp', 'G4 C5 E5', 0.1), note('flute', 'G5', { at: 0.3, length: 0.7, gain: 0.22 })],
        { fraction: 0.8 },
      ),
      effect(
        'quest_completed_effect',
        1.7,
        () => [fanfare('E5 G5 C6', 0.12), run('bell', 'E6 G6 C7', 0.08, { at: 0.36, gain: 0.22 })],
        { fraction: 0.9 },
      ),
    ],
  },
  {
    bundle: 'game',
    sounds: [
      effect(
        'start_game',
        2.2,
        () => [
          run('harp', 'C4 G4 C5 E5 G5 C6', 0.09, { gain: 0.4, length: 1.8 }),
          note('flute', 'E5', { at: 0.6, length: 1.3, gain: 0.14 }),
        ],
        { fraction: 0.7 },
      ),
    ],
  },
  {
    bundle: 'starter_pack',
    sounds: [
      effect(
        'starter_pack_effect',
        1.9,
        () => [
          whoosh(0.3, 500, 1800),
          fanfare('G4 C5 E5 G5', 0.1),
          run('bell', 'E6 G6 C7', 0.1, { at: 0.5, gain: 0.2 }),
        ],
        { fraction: 0.8 },
      ),
    ],
  },
  {
    bundle: 'dialogues_minimal',
    sounds: [
      effect(
        'dialogue_effect',
        0.4,
        () => [whoosh(0.16, 700, 1300), note('marimba', 'D5', { at: 0.05, length: 0.3, gain: 0.35 })],
        { fraction: 0.6 },
      ),
    ],
  },
  {
    bundle: 'merge',
    sounds: [
      effect(
        'merge_effect',
        0.9,
        () => [
          note('marimba', 'C5', { gain: 0.5 }),
          note('marimba', 'G5', { at: 0.07, gain: 0.5 }),
          note('bell', 'E6', { at: 0.14, gain: 0.2 }),
          whoosh(0.2, 600, 2200),
        ],
        { fraction: 0.85 },
      ),
      effect(
        'coins_drop_effect',
        0.7,
        () => [clink(0, 'G6'), clink(0.08, 'E6'), clink(0.17, 'G6'), clink(0.24, 'C6')],
        { fraction: 0.6 },
      ),
      effect(
        'spawn_start_effect',
        0.4,
        () => [whoosh(0.22, 500, 1900), note('marimba', 'E5', { length: 0.3, glide: 1.25, gain: 0.4 })],
        { fraction: 0.7 },
      ),
      effect('spawn_landing_effect', 0.3, () => [note('marimba', 'C4', { length: 0.28 }), knock(0, 420, 0.5)], {
        fraction: 0.7,
      }),
      effect(
        'spawn_fail_effect',
        0.5,
        () => [note('marimba', 'E4', { length: 0.25 }), note('marimba', 'C4', { at: 0.13, length: 0.35 })],
        { fraction: 0.75 },
      ),
      effect(
        'spawn_beetle_effect',
        0.6,
        () => [
          note('flute', 'A5', { length: 0.5, gain: 0.3, glide: 1.2 }),
          note('flute', 'C6', { at: 0.12, length: 0.4, gain: 0.2, glide: 0.92 }),
        ],
        { fraction: 0.5 },
      ),
      effect('pixel_spawn_effect', 0.5, () => [run('bell', 'E6 A6', 0.06, { gain: 0.3, length: 0.4 })], {
        fraction: 0.5,
      }),
      effect(
        'pixel_fly_effect',
        0.7,
        () => [whoosh(0.6, 700, 2600), run('bell', 'C6 E6 G6 C7', 0.08, { gain: 0.15 })],
        { fraction: 0.55 },
      ),
      effect(
        'unit_desturction_effect',
        0.6,
        () => [knock(0, 900), knock(0.05, 600), knock(0.1, 420), whoosh(0.4, 900, 250, 0.04)],
        { fraction: 0.75 },
      ),
      effect(
        'prize_view_created_effect',
        0.6,
        () => [note('marimba', 'G5', { glide: 1.05, length: 0.4 }), note('bell', 'C6', { at: 0.08, gain: 0.2 })],
        { fraction: 0.6 },
      ),
      effect('new_order_effect', 0.9, () => [run('bell', 'E6 C6', 0.16, { gain: 0.35 })], { fraction: 0.65 }),
      effect(
        'upgradable_build_effect',
        1.5,
        () => [
          knock(0, 620),
          knock(0.14, 700),
          knock(0.28, 620),
          fanfare('C5 G5 C6 E6', 0.09),
          run('harp', 'C4 G4', 0.1, { at: 0.3 }),
        ],
        { fraction: 0.85 },
      ),
      effect(
        'instantworker_build_effect',
        1,
        () => [...[0, 0.09, 0.18, 0.27, 0.36].map((at) => knock(at, 900)), note('marimba', 'C6', { at: 0.45 })],
        { fraction: 0.75 },
      ),
      effect(
        'specialoffer_appearance_effect',
        1.2,
        () => [whoosh(0.5, 400, 1500), run('harp', 'D5 F5 A5 D6', 0.08, { at: 0.2, gain: 0.35 })],
        { fraction: 0.7 },
      ),
      effect('specialoffer_window_effect', 1.2, () => [run('harp', 'F5 A5 C6 F6', 0.07, { gain: 0.4 })], {
        fraction: 0.7,
      }),
      effect(
        'specialoffer_helicopter_effect',
        1.6,
        () => Array.from({ length: 15 }, (_, index) => knock(index * 0.095, 260, 0.9 - index * 0.045)),
        { fraction: 0.55 },
      ),
      effect('specialoffer_buying_effect', 1.3, () => [clink(0, 'E6'), clink(0.08, 'G6'), fanfare('G5 C6 E6', 0.1)], {
        fraction: 0.8,
      }),
      effect(
        'specialoffer_destruction_effect',
        0.7,
        () => [whoosh(0.5, 1500, 300), note('marimba', 'A4', { glide: 0.8, length: 0.5, gain: 0.3 })],
        { fraction: 0.6 },
      ),
    ],
  },
  {
    bundle: 'adsbarrel',
    sounds: [
      effect(
        'barrel_appear_sfx',
        0.8,
        () => [whoosh(0.5, 300, 700), knock(0.3, 380), note('marimba', 'G4', { at: 0.3 })],
        { fraction: 0.6 },
      ),
    ],
  },
  {
    bundle: 'buildable',
    sounds: [
      effect('build_start_effect', 0.7, () => [knock(0, 700), knock(0.18, 820), knock(0.36, 700)], { fraction: 0.75 }),
      effect(
        'build_finish_effect',
        1.4,
        () => [knock(0, 760, 0.5), fanfare('G4 C5 E5 G5', 0.08), note('bell', 'C6', { at: 0.34, gain: 0.25 })],
        { fraction: 0.85 },
      ),
    ],
  },
  {
    bundle: 'mineable',
    sounds: [
      effect('mining_start_effect', 0.5, () => [knock(0, 980), knock(0.2, 860)], { fraction: 0.7 }),
      effect('mining_wood_start_effect', 0.6, () => [knock(0, 520), knock(0.02, 320), knock(0.24, 560)], {
        fraction: 0.75,
      }),
      effect(
        'mining_stone_start_effect',
        0.6,
        () => [knock(0, 1900, 0.7), clink(0.005, 'D6'), knock(0.24, 1700, 0.7)],
        { fraction: 0.65 },
      ),
      effect(
        'mining_wagon_start_effect',
        0.7,
        () => [clink(0, 'A5'), knock(0, 1300), clink(0.2, 'F5'), knock(0.2, 1200)],
        { fraction: 0.65 },
      ),
    ],
  },
  {
    bundle: 'collectible',
    sounds: [
      effect('fruit_fly_finish_effect', 0.35, () => [note('marimba', 'E5', { length: 0.3 }), knock(0, 1000, 0.2)], {
        fraction: 0.65,
      }),
      effect('coins_fly_finish_effect', 0.5, () => [clink(0, 'E6'), clink(0.05, 'G6')], { fraction: 0.6 }),
      effect(
        'wand_fly_finish_effect',
        0.6,
        () => [
          note('horn', 'G4', { length: 0.22, gain: 0.3 }),
          note('horn', 'C5', { at: 0.12, length: 0.35, gain: 0.3 }),
        ],
        { fraction: 0.6 },
      ),
      effect('exp_fly_finish_effect', 0.7, () => [run('bell', 'G6 C7', 0.06, { gain: 0.3 })], { fraction: 0.55 }),
    ],
  },
  { bundle: 'temp_good_finish_window', sounds: [noLifeSound] },
  {
    bundle: 'levelupwindow',
    sounds: [
      effect(
        'levelup_effect',
        2.8,
        () => [
          run('horn', 'C5 C5 G5', 0.14, { length: 0.3, gain: 0.26 }),
          note('horn', 'E5', { at: 0.44, length: 1.2, gain: 0.2 }),
          run('harp', 'C4 G4 C5 E5 G5 C6 E6', 0.06, { at: 0.44, gain: 0.34, length: 2 }),
        ],
        { fraction: 1 },
      ),
    ],
  },
  {
    bundle: 'energylotterywindow',
    sounds: [
      effect(
        'open_lot_effect',
        1.2,
        () => [knock(0, 480), knock(0.06, 700), run('bell', 'C6 E6 G6', 0.07, { at: 0.12, gain: 0.25 })],
        { fraction: 0.8 },
      ),
    ],
  },
  {
    bundle: 'battle',
    sounds: [
      effect(
        'battle_start_effect',
        2,
        () => [
          run('horn', 'G4 G4 C5', 0.16, { length: 0.35, gain: 0.3 }),
          note('horn', 'G4', { at: 0.5, length: 1, gain: 0.22 }),
          thud(0, 'C3'),
          thud(0.5, 'C3'),
        ],
        { fraction: 0.95 },
      ),
      effect(
        'battle_win_effect',
        3,
        () => [
          run('horn', 'C5 E5 G5', 0.15, { length: 0.4, gain: 0.26 }),
          note('horn', 'C6', { at: 0.45, length: 1.4, gain: 0.2 }),
          run('harp', 'C4 E4 G4 C5 E5 G5 C6', 0.07, { at: 0.45, gain: 0.3, length: 2 }),
        ],
        { fraction: 1 },
      ),
      effect('battle_attack_effect', 0.5, () => [whoosh(0.16, 900, 3000), clink(0.13, 'A5'), knock(0.13, 1500)], {
        fraction: 0.7,
      }),
      effect('battle_ent_attack_effect', 0.6, () => [whoosh(0.2, 300, 900), knock(0.18, 420), thud(0.18, 'E3')], {
        fraction: 0.8,
      }),
    ],
  },
  {
    bundle: 'minesweeper',
    sounds: [
      effect('pickaxe_effect', 0.4, () => [knock(0, 1800, 0.8), knock(0.03, 900), clink(0, 'F6')], { fraction: 0.65 }),
      effect(
        'bomb_effect',
        1.2,
        () => [noise({ length: 0.9, from: 700, to: 90, gain: 1, narrow: 1.2 }), thud(0, 'A2')],
        { fraction: 1 },
      ),
      effect('prize_effect', 0.6, () => [run('bell', 'E6 A6', 0.07, { gain: 0.3 })], { fraction: 0.6 }),
      effect('miner_good_effect', 0.7, () => [run('marimba', 'E5 G5', 0.09, { gain: 0.4 })], { fraction: 0.6 }),
      effect('miner_fail_effect', 0.9, () => [run('marimba', 'E5 C5 A4', 0.13, { gain: 0.4 })], { fraction: 0.7 }),
      effect('continue_effect', 0.9, () => [run('harp', 'G4 C5 E5', 0.08, { gain: 0.4 })], { fraction: 0.7 }),
      effect(
        'victory_effect',
        2.4,
        () => [
          fanfare('C5 E5 G5 C6', 0.12),
          note('flute', 'E6', { at: 0.5, length: 1.2, gain: 0.15 }),
          run('harp', 'C4 G4 E5', 0.1, { at: 0.4 }),
        ],
        { fraction: 0.95 },
      ),
    ],
  },
  {
    // Missions of games with levels. The island never loads this bundle.
    bundle: 'missions',
    sounds: [
      effect(
        'mission_finish_effect',
        2.2,
        () => [
          fanfare('G4 C5 E5 G5', 0.14),
          note('horn', 'C5', { at: 0.56, length: 1.3, gain: 0.2 }),
          run('bell', 'E6 G6 C7', 0.1, { at: 0.7, gain: 0.2 }),
        ],
        { fraction: 0.95 },
      ),
      effect('sale_window_effect', 1.2, () => [
        whoosh(0.25, 500, 1600),
        clink(0.1, 'E6'),
        clink(0.2, 'G6'),
        run('harp', 'C5 E5 G5', 0.06, { at: 0.2, gain: 0.4 }),
      ]),
      effect('boom_effect', 0.5, () => [noise({ length: 0.2, from: 900, to: 200, gain: 0.7 }), clink(0.04, 'C6')], {
        fraction: 0.6,
      }),
      effect('cell_collect_effect', 0.5, () => [note('marimba', 'E5', { gain: 0.5 }), clink(0.06, 'G6')], {
        fraction: 0.6,
      }),
    ],
  },
];
