import type { Reward } from '../../data/rewards/Reward';
import type { MoneyProductRow } from '../MoneyProducts';
import { createRow, shopTexts, shopTextsWithNotice, tileTexts } from './createRow';

const moves = (storeId: string, mymailru: number, price: number, more: Partial<MoneyProductRow>) =>
  createRow(
    storeId,
    mymailru,
    price,
    {
      ...shopTexts(storeId.replace('addmoves', 'AddMoves')),
      boughtMessage: 'messages:Shop.AddMoves.BoughtMessage',
    },
    more,
  );

const piggyBank = (level: number, mymailru: number, price: number, gold: number) =>
  createRow(`piggybank${gold}`, mymailru, price, shopTexts(`PiggyBank${level}`), { reward: { gold } });

/** Images of the amounts of gold that the shop sells. */
const goldImages = {
  500: { image: '/res/fbproducts/gold2_200.png?v=2', icon: 'shop_gold2_png' },
  1800: { image: '/res/fbproducts/gold3_200.png?v=1', icon: 'shop_gold3_png' },
  3800: { image: '/res/fbproducts/heap_gold.png?v=1', icon: 'heap_gold_png' },
  6000: { image: '/res/fbproducts/gold4_200.png?v=1', icon: 'shop_gold4_png' },
  25000: { image: '/res/fbproducts/gold5_200.png?v=1', icon: 'shop_gold5_png' },
};

const gold = (mymailru: number, price: number, amount: keyof typeof goldImages, videos: [number, number], more = {}) =>
  createRow(`${amount}gold`, mymailru, price, shopTexts(`Gold${amount}`), {
    ids: { yandex: amount === 500 ? '500gold' : `gold${amount}` },
    ...goldImages[amount],
    rewardsIcon: 'shop_gold_png',
    reward: { gold: amount },
    videoPrice: videos[0],
    videoReward: { gold: videos[1] },
    ...more,
  });

const goldSale = (mymailru: number, price: number, oldPrice: number, amount: keyof typeof goldImages) =>
  createRow(`${amount}goldsale`, mymailru, price, shopTexts(`Gold${amount}`), {
    ...goldImages[amount],
    oldPrice,
    reward: { gold: amount },
    label: amount,
  });

/** `PackManager` writes the rewards. */
const starterPack = (yandex: string, mymailru: number, price: number, stage: number) =>
  createRow(
    yandex.toLowerCase(),
    mymailru,
    price,
    {
      title: `messages:StarterPack${stage}.Title`,
      description: `messages:StarterPack${stage}.Description`,
      boughtMessage: 'messages:StarterPack.Bought',
    },
    { ids: { yandex }, boughtMessageParams: { title: `messages:StarterPack${stage}.Title` } },
  );

const subscription = (storeId: string, mymailru: number, price: number, period: 'Week' | 'Month') =>
  createRow(storeId, mymailru, price, shopTextsWithNotice(`Subs${period}`), {
    ids: { instant: undefined, ok: storeId },
    type: 'subscription',
    ...(period === 'Week' ? { trial: '1 day', period: '2 weeks' } : { period: '1 month' }),
  });

interface Tile {
  reward: Reward;
  label: string | number;
  icon: string;
  /** Name in the keys of its texts, where it isn't the row's key. */
  texts?: string;
}
const tile = (key: string, mymailru: number, price: number, oldPrice: number, { texts = key, ...more }: Tile) =>
  createRow(key.toLowerCase(), mymailru, price, tileTexts(texts), { oldPrice, ...more });

const booster = (id: number, amount: number) => ({
  reward: { boosters: { [id]: amount } },
  label: amount,
  icon: ['cellbooster_png', 'linebooster_png', 'colorbooster_png'][id]!,
});
const lives = (amount: number): Tile => ({ reward: { lives: amount }, label: amount, icon: 'level_failed_heart_png' });
const exp = (amount: number): Tile => ({ reward: { exp: amount }, label: amount, icon: 'exp_png' });
const tileGold = (amount: number): Tile => ({
  reward: { gold: amount },
  label: String(amount),
  icon: 'boosters_sale_coin_png',
});

const endlessLives = (key: string, mymailru: number, price: number, days: number, more: Partial<MoneyProductRow>) =>
  createRow(
    key.toLowerCase(),
    mymailru,
    price,
    {
      title: 'messages:UnlimitedLives.Title',
      description: `messages:TileShop.${key}.Description`,
      boughtMessage: 'messages:UnlimitedLivesBought',
    },
    { reward: { unlimitedLives: `${days} days` }, ...more },
  );

const coins = (mymailru: number, price: number, amount: number, size: string) =>
  createRow(
    `${amount}coins`,
    mymailru,
    price,
    { ...shopTexts(`Coins${amount}`), boughtMessage: 'messages:Product.SoftCurrencyBought' },
    { reward: { coins: amount }, icon: `soft_currency_${size}_png`, rewardsIcon: 'shop_coin_png' },
  );

/** Everything that the family's games sell for money. Mobage numbers products by their place: only append rows. */
export const PRODUCTS: Record<string, MoneyProductRow> = {
  buyExp10: createRow('buyexp10', 1, 9.99, shopTextsWithNotice('BuyExp10'), { reward: { exp: 10 } }),
  buyExp150: createRow('buyexp150', 2, 99.99, shopTextsWithNotice('BuyExp150'), { reward: { exp: 150 } }),
  addMoves1: moves('addmoves1', 8, 0.99, { moves: 5, bonus: 1, compensateReward: { gold: 200 } }),
  addMoves2: moves('addmoves2', 9, 1.99, { moves: 10, bonus: 1, compensateReward: { gold: 400 } }),
  addMoves3: moves('addmoves3', 10, 2.99, { moves: 15, bonus: 1, compensateReward: { gold: 600 } }),
  addMoves5: moves('addmoves5', 11, 4.99, { moves: 15, bonus: 2, compensateReward: { gold: 1000 } }),
  piggybank500: piggyBank(1, 12, 2.99, 500),
  piggybank1800: piggyBank(2, 13, 9.99, 1800),
  piggybank6000: piggyBank(3, 14, 29.99, 6000),
  piggybank25000: piggyBank(4, 15, 99.99, 25_000),
  gunShot: createRow('gunshot', 16, 1.99, shopTextsWithNotice('GunShot'), {
    reward: { gun: 1 },
    compensateReward: { gold: 400 },
  }),
  addMoves: moves('addmoves', 20, 0.99, { compensateReward: { gold: 200 } }),
  gold500: gold(21, 2.99, 500, [10, 150]),
  gold1800: gold(22, 9.99, 1800, [30, 500], { oldPrice: 1.99, label: 1800 }),
  gold3800: gold(39, 19.99, 3800, [50, 1000]),
  gold6000: gold(23, 29.99, 6000, [100, 2500], { oldPrice: 5.99, label: 6000 }),
  gold25000: gold(24, 99.99, 25_000, [300, 10_000]),
  starterPack0: starterPack('StarterPack0', 25, 0.99, 0),
  starterPack: starterPack('starterPack', 26, 4.99, 1),
  starterPack2: starterPack('starterPack2', 27, 29.99, 2),
  subsWeek: subscription('subsweek', 31, 9.99, 'Week'),
  subsMonth: subscription('subsmonth', 32, 14.99, 'Month'),
  subsWeekTest: subscription('subsweektest', 33, 0.05, 'Week'),
  subsMonthTest: subscription('subsmonthtest', 34, 0.1, 'Month'),
  cellPack05: tile('cellPack05', 46, 0.49, 4.99, booster(0, 5)),
  linePack074: tile('linePack074', 47, 0.74, 7.49, booster(1, 5)),
  colorPack10: tile('colorPack10', 48, 0.99, 9.99, booster(2, 5)),
  cellPack2: tile('cellPack2', 49, 1.99, 19.99, { ...booster(0, 10), texts: 'cellPack10' }),
  linePack3: tile('linePack3', 50, 2.99, 29.99, { ...booster(1, 10), texts: 'linePack15' }),
  colorPack4: tile('colorPack4', 51, 3.99, 39.99, { ...booster(2, 10), texts: 'colorPack20' }),
  unlimitedLives05: endlessLives('unlimitedLives05', 52, 0.49, 3, {
    oldPrice: 2.99,
    label: 'messages:UnlimitedLives.3 day',
    icon: 'life_unlim',
  }),
  lives074: tile('lives074', 53, 0.74, 7.49, lives(50)),
  exp1: tile('exp1', 54, 0.99, 19.99, exp(25)),
  unlimitedLives2: endlessLives('unlimitedLives2', 55, 1.99, 5, {
    oldPrice: 4.99,
    label: 'messages:UnlimitedLives.5 day',
    icon: 'life_unlim',
  }),
  lives3: tile('lives3', 56, 2.99, 29.99, lives(100)),
  exp4: tile('exp4', 57, 3.99, 39.99, exp(50)),
  gold500sale: goldSale(65, 0.99, 2.99, 500),
  gold1800sale: goldSale(59, 2.99, 9.99, 1800),
  gold6000sale: goldSale(60, 5.99, 29.99, 6000),
  unlimitedLives: endlessLives('unlimitedLives', 64, 2.99, 3, {
    description: 'messages:UnlimitedLives.Description',
    icon: 'unlimitedLives_png',
    animation: 'animation',
  }),
  gold1: tile('gold1', 62, 0.99, 9.99, tileGold(1000)),
  gold4: tile('gold4', 63, 3.99, 39.99, tileGold(5000)),
  coins100: coins(69, 0.99, 100, 'very_small'),
  coins300: coins(70, 1.99, 300, 'small'),
  coins1000: coins(71, 4.99, 1000, 'medium'),
  coins3000: coins(72, 9.99, 3000, 'large'),
};
