import { beforeAll, expect, test } from 'vitest';
import { director } from '../../engine';
import type { Reward } from '../data/rewards/Reward';
import type { User } from '../data/User';
import { quarvel } from '../quarvel';
import { HORIZONTAL } from '../ui/layout/arrangeWithMargins';
import { startToolkit } from '../ui/testing/startToolkit';
import { RewardsListComponent, type RewardsListOptions } from './RewardsListComponent';

beforeAll(async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750 });
  quarvel.user = { expAvailable: () => true } as User;
});

/** Returns the number of entries in each row, from the top. */
function countRows(reward: Reward, options?: RewardsListOptions): number[] {
  const [content] = new RewardsListComponent(reward, options).children;
  const rows = [...content!.children].sort((a, b) => b.y - a.y);
  return rows.map(({ children }) => children.length);
}

test('rewards are arranged in rows in their own order, including amounts of 0 and repeated units', () => {
  const wheat = { code: 'wheat', stage: 2 };
  const reward: Reward = {
    lives: 1,
    unit: [wheat, { ...wheat, amount: 3 }],
    wands: 0,
    gold: 5,
    exp: 2,
    worker: '1 day',
    boosters: { 98: 0, 99: 2 },
  };
  const list = new RewardsListComponent(reward);
  expect(list.list.map(({ key }) => key)).toEqual([
    'boosters_99',
    'gold',
    'exp',
    'wands',
    'worker',
    'unit_wheat_2',
    'unit_wheat_2',
    'lives',
  ]);
  expect(list.targets.unit_wheat_2?.reward).toEqual({ ...wheat, amount: 3 });
  expect(countRows(reward)).toEqual([3, 3, 2]);
  expect(countRows(reward, { amountInRow: 0 })).toEqual([3, 3, 2]);
  expect(countRows(reward, { amountInRow: 6, title: { text: 'Prize', direction: HORIZONTAL } })).toEqual([6, 3]);
});

test('with equal columns, rewards are equally far apart whatever the width of their amounts', () => {
  const { list } = new RewardsListComponent({ gold: 1, coins: 10_000, energy: 1 }, { hasEqualColumns: true });
  const [left, middle, right] = list.map((entry) => {
    const { x, width } = entry.getGlobalBoundingBox();
    return x + width / 2;
  });
  expect(middle! - left!).toBeCloseTo(right! - middle!, 0);
});
