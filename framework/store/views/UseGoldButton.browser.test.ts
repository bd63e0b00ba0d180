import { beforeAll, expect, test } from 'vitest';
import { director } from '../../../engine';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../../ui/testing/startToolkit';
import { UseGoldButton } from './UseGoldButton';

let log: string[];

/** Takes what is asked for, as long as there is enough. */
const purse = (currency: string, content: number) => (amount: number) => {
  if (amount > 0 && amount <= content) log.push(`${amount} ${currency}`);
  return amount <= content;
};

beforeAll(async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750 });
  Object.assign(quarvel, {
    user: { takeGold: purse('rubies', 20) },
    eventLogger: { logEvent: (name: string, { amount }: { amount: number }) => log.push(`${name} ${amount}`) },
    // Coins are in season.
    missionManager: { findByType: () => ({ isRunning: () => true }) },
  });
  Object.assign(levels, { currentGame: { takeCoins: purse('coins', 60) } });
});

test.each([
  { sale: 'rubies', options: { price: 10 }, result: ['10 rubies', 'buy_ruby 10', 'bought'] },
  { sale: 'coins', options: { price: 10, canCoins: true }, result: ['50 coins', 'buy_coins 50', 'bought'] },
  { sale: 'nothing', options: { price: 0, canCoins: true }, result: ['bought'] },
  { sale: 'more rubies than there are', options: { price: 30 }, result: [] },
  { sale: 'more coins than there are', options: { price: 20, canCoins: true }, result: [] },
  { sale: 'rubies, but not now', options: { price: 10, filter: () => false }, result: [] },
])('something is sold for $sale', ({ options, result }) => {
  log = [];
  new UseGoldButton({ ...options, eventName: 'buy_ruby', onClicked: () => log.push('bought') }).action();
  expect(log).toEqual(result);
});
