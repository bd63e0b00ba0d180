import { emojiAt } from '../draw/emoji';
import type { BundleSource } from '../source';
import { infinity } from './menuBar';
import { picture } from './picture';
import { glow, heap, type Thing, things } from './things';

const box = (key: string, size: number, thing: Thing) =>
  picture(key, size, size, () => thing(size / 2, size / 2, size * 0.94));

/** Unlimited energy for a limited time. */
const endless =
  (energy: Thing): Thing =>
  (x, y, size) =>
    glow(x, y, size * 0.5, '#ffd75e', 0.7) +
    energy(x, y - size * 0.06, size * 0.84) +
    infinity(x, y + size * 0.14, size * 0.6);

const pile =
  (thing: Thing): Thing =>
  (x, y, size) =>
    heap(thing, [
      [x - size * 0.2, y + size * 0.06, size * 0.56],
      [x + size * 0.21, y + size * 0.03, size * 0.56],
      [x, y - size * 0.18, size * 0.56],
      [x + size * 0.02, y + size * 0.2, size * 0.6],
    ]);

/** Images of the boosters in level games, by the name of their reward icon. */
export const boosterEmojis: Record<string, string> = {
  cellbooster: 'hammer',
  linebooster: 'rocket',
  colorbooster: 'artist-palette',
  joker_png: 'joker',
  combo_png: 'paintbrush',
  moves_png: 'running-shoe',
  multicolor_png: 'rainbow',
  hat: 'top-hat',
  pot: 'pot-of-food',
  magnet_small_png: 'magnet',
  dice_small_png: 'game-die',
  joker_small_png: 'joker',
  highlight: 'flashlight',
  eye: 'eye',
  hint: 'light-bulb',
};

/** Creates the images of all rewards. `energy` differs between games: those with levels have lives. */
export const makeRewardIcons = (energy: Thing, { energyWidth = 140 } = {}): BundleSource => ({
  bundle: 'reward_icons',
  pictures: [
    box('reward_gold_png', 140, pile(things.ruby)),
    box('reward_exp_png', 140, things.exp),
    box('reward_coin_png', 140, pile(things.coin)),
    // Without free space beside the narrow flash, an amount stands as close to it as to other icons.
    picture('reward_energy_png', energyWidth, 140, () => energy(energyWidth / 2, 70, 131.6)),
    box('reward_wand_png', 140, things.wand),
    box('reward_worker_png', 140, things.gnome),
    box('life_unlim', 140, endless(energy)),
    box('life_unlim_small', 70, endless(energy)),
    box('stars_png', 70, things.exp),
    box('stars_small_png', 62, things.exp),
    box('reward_exp_small_png', 62, things.exp),
    box('checkmark_png', 80, things.whiteCheck),
    picture(
      'checkmark_stroke_png',
      90,
      90,
      () => `<circle cx="45" cy="45" r="43" fill="#ffffff" opacity=".92"/>${things.check(45, 45, 62)}`,
    ),
    box('gun_icon', 110, (x, y, size) => emojiAt('water-pistol', { x, y, size })),
    box('shop_gold_png', 110, things.ruby),
    box('shop_coin_png', 110, things.coin),
    box('shop_energy_png', 110, energy),
    box('gold_small_png', 62, things.ruby),
    box('hint_icon_png', 110, (x, y, size) => emojiAt(boosterEmojis.hint!, { x, y, size })),
    ...Object.entries(boosterEmojis).map(([key, name]) => box(key, 62, (x, y, size) => emojiAt(name, { x, y, size }))),
  ],
});

export const rewardPictures: BundleSource[] = [
  makeRewardIcons(things.energy, { energyWidth: 96 }),
  {
    bundle: 'flying',
    pictures: [
      box('flying_coin_png', 110, things.coin),
      box('flying_energy_png', 110, things.energy),
      box('flying_wand_png', 110, things.wand),
      box('flying_ruby_png', 110, things.ruby),
      box('flying_exp_png', 110, things.exp),
    ],
  },
];
