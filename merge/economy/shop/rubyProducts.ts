import type { MoneyProductRow } from '../../../framework/store/MoneyProducts';

const rubies = (picture: string, price: number, gold: number, ads: [count: number, gold: number]) => ({
  icon: `${picture}_png`,
  rewardsIcon: 'shop_gold_png',
  price,
  reward: { gold },
  videoPrice: ads[0],
  videoReward: { gold: ads[1] },
});

/** Gold for money (US dollars), or less of it for a number of ads. */
export const rubyProducts: Record<string, MoneyProductRow> = {
  gold500: rubies('shop_gold2', 2.99, 200, [10, 50]),
  gold1800: rubies('shop_gold3', 9.99, 900, [30, 200]),
  gold3800: rubies('heap_gold', 19.99, 2100, [50, 600]),
  gold6000: rubies('shop_gold4', 29.99, 3500, [100, 1000]),
  gold25000: rubies('shop_gold5', 99.99, 14000, [300, 4000]),
};
