import { beforeEach, expect, test, vi } from 'vitest';
import { createConfig } from '../../core/config/createConfig';
import { Messages } from '../../core/Messages';
import { quarvel } from '../../quarvel';
import { addUpRewards, unlimitedToHours } from './addUpRewards';
import { formatUnlimitedLives } from './formatUnlimitedLives';
import { getDisplayData } from './getDisplayData';
import { getRewardsConfig } from './getRewardsConfig';
import { keepPayable } from './payable';
import type { Reward } from './Reward';
import { receiveReward } from './receiveReward';

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  quarvel.config = createConfig({ projectName: 'hollowmere', version: '1' });
});

test('each type of game has its own rewards, and single projects override them', () => {
  const merge = getRewardsConfig({ type: 'merge', name: 'hollowmere' });
  expect(merge.Packs).toHaveLength(3);
  expect(merge.CoinsFeast?.places?.[0]).toEqual({ unit: { code: 'coinsplantchest', stage: 2, amount: 1 } });
  expect(merge.DailyCup.places).toBeUndefined();

  const cards = getRewardsConfig({ type: 'solitaire', name: 'cardmarrow' });
  expect(cards.DailyCup.places).toHaveLength(10);
  expect(cards.BonusWorld).toBe(merge.BonusWorld);
  expect(getRewardsConfig({ type: 'match3', name: 'ashgrove' }).BonusWorld[0]?.reward).toEqual({
    unlimitedLives: '1 hour',
  });

  const cats = getRewardsConfig({ type: 'board', name: 'whiskertumble' });
  expect(cats.Sale).toEqual({ gold: 500 });
  expect(Object.keys(cats.Favorite!)).toHaveLength(9);
});

test.each([
  ['5 days', 'UnlimitedLives.5 day'],
  ['36 hours', 'UnlimitedLives.1 day'],
  ['2 hours', 'UnlimitedLives.TwoHours'],
])('%s is shown as %s', (duration, key) => {
  const formatted = formatUnlimitedLives(duration);
  expect(formatted).toEqual({ title: `messages:${key}`, interval: duration });
  expect(formatUnlimitedLives(formatted)).toBe(formatted);
});

test('getDisplayData returns one entry for each kind of reward and each booster', () => {
  Messages.setDictionary({ 'UnlimitedLivesShort.1 day': '1d' });
  const reward = { unlimitedLives: '1 day', boosters: { 5: 1, 6: 2 }, gold: 50, coins: 100 };
  const lines = Object.entries(getDisplayData(reward, { itemsPrefix: 'x', short: true }));
  expect(lines.map(([name, { txt }]) => [name, txt])).toEqual([
    ['unlimitedLives', '1d'],
    ['booster_5', 'x1'],
    ['booster_6', 'x2'],
    ['gold', 'x50'],
    ['coins', '100'],
  ]);
});

test('a sum of rewards shows its unlimited lives in hours', () => {
  Messages.setDictionary({ AMOUNT_HOURS: '%{amount} hours' });
  const sum = addUpRewards({ unlimitedLives: '12 hours' }, addUpRewards({ unlimitedLives: '1 day' }));
  expect(getDisplayData(unlimitedToHours(sum)).unlimitedLives!.txt).toBe('36 hours');
});

test('only rewards that the running game pays are kept', () => {
  const reward = { gold: 50, exp: 1, stars: 4, coins: 10 };
  expect(keepPayable(reward)).toEqual({ gold: 50, exp: 1, coins: 10 });
  quarvel.config = createConfig({ projectName: 'gumdrift', version: '1' }, 'match3');
  expect(keepPayable(reward)).toEqual({ gold: 50 });
  expect(keepPayable({ stars: 3, exp: 1 })).toBeUndefined();
});

test('a reward is added to the account, and its value is reported unless it is silent', () => {
  const user = { gold: 10, exp: 0, expAvailable: () => true, setGold: vi.fn(), setExp: vi.fn() };
  const services = {
    user,
    lives: { give: vi.fn(), onBuyUnlimitedLivesListener: vi.fn() },
    tempGoods: { buyGood: vi.fn() },
    boostersCounter: { add: vi.fn() },
    heroes: { setLevel: vi.fn() },
    eventLogger: { logEvent: vi.fn() },
    audio: { playSound: vi.fn() },
  };
  Object.assign(quarvel, services);
  const items = {
    boosters: { 3: 0, 5: 2 },
    unlimitedLives: '1 day',
    herolevels: [['7', 2]] satisfies [[string, number]],
  };
  const reward: Reward = { gold: 5, exp: 3, lives: 5, energy: 30, ...items };
  receiveReward(reward);
  expect(user.setGold).toHaveBeenCalledExactlyOnceWith(15);
  expect(user.setExp).toHaveBeenCalledExactlyOnceWith(3);
  expect(services.lives.give).toHaveBeenCalledExactlyOnceWith(5);
  expect(services.boostersCounter.add).toHaveBeenCalledExactlyOnceWith(5, 2);
  expect(services.tempGoods.buyGood).toHaveBeenCalledExactlyOnceWith(1, 86_400_000);
  expect(services.heroes.setLevel).toHaveBeenCalledExactlyOnceWith('7', 2);
  expect(services.eventLogger.logEvent).toHaveBeenCalledExactlyOnceWith('reward_received', { amount: 105 });
  receiveReward(reward, { silent: true });
  expect(services.eventLogger.logEvent).toHaveBeenCalledOnce();
});
