import { Messages } from '../../core/Messages';
import { formatUnlimitedLives } from './formatUnlimitedLives';
import { keepPayable } from './payable';
import type { Duration, Reward } from './Reward';

/** Small icons of rewards, by kind and by booster id. */
export const rewardIcons: Record<string, string | undefined> = {
  unlimitedLives: 'life_unlim_small',
  gold: 'gold_small_png',
  stars: 'stars_small_png',
  exp: 'reward_exp_small_png',
  0: 'cellbooster',
  1: 'linebooster',
  2: 'colorbooster',
  3: 'gold_small_png',
  4: 'joker_png',
  5: 'combo_png',
  6: 'moves_png',
  7: 'multicolor_png',
  8: 'hat',
  9: 'pot',
  10: 'magnet_small_png',
  11: 'dice_small_png',
  12: 'joker_small_png',
  13: 'highlight',
  14: 'eye',
  15: 'hint',
};

interface TextOptions {
  /** Text before the amount of countable rewards. */
  itemsPrefix?: string;
  /** True for short durations, such as "1d". */
  short?: boolean;
}

export function textByRewardName(name: string, value: unknown, { itemsPrefix = '', short }: TextOptions = {}): string {
  if (name === 'unlimitedLives') return Messages.getLocalized(formatUnlimitedLives(value as Duration, short).title);
  const isCounted = ['stars', 'exp', 'gold'].includes(name) || /^\d+$/.test(name);
  return `${isCounted ? itemsPrefix : ''}${value}`;
}

/** Returns an icon and a short text for each kind of reward that the game pays, and each booster. */
export function getDisplayData(
  reward: Reward,
  options?: TextOptions,
): Record<string, { img: string | undefined; txt: string }> {
  const show = (name: string, value: unknown) => ({
    img: rewardIcons[name],
    txt: textByRewardName(name, value, options),
  });
  const entries = Object.entries(keepPayable(reward) ?? {}).flatMap(([name, value]) =>
    name === 'boosters'
      ? Object.entries(reward.boosters!).map(([id, amount]) => [`booster_${id}`, show(id, amount)] as const)
      : [[name, show(name, value)] as const],
  );
  return Object.fromEntries(entries);
}
