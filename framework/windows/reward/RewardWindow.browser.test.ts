import { beforeAll, expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import type { Flags } from '../../data/Flags';
import type { Lives } from '../../data/Lives';
import type { User } from '../../data/User';
import { quarvel } from '../../quarvel';
import { startToolkit } from '../../ui/testing/startToolkit';
import { RewardWindow } from './RewardWindow';

const setGold = vi.fn();
const give = vi.fn();

beforeAll(async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750 });
  quarvel.user = { gold: 100, setGold, expAvailable: () => true } as unknown as User;
  quarvel.lives = { give } as unknown as Lives;
  quarvel.flags = { doubleRewards: true } as Flags;
  Object.assign(quarvel, { eventLogger: { logEvent: vi.fn() } });
});

test('without a running game, the reward is paid to the account on closing, and the source table stays unchanged', () => {
  const reward = { gold: 10, energy: 50 };
  const callback = vi.fn(() => expect(setGold).toHaveBeenCalledOnce());
  const window = quarvel.windows.open(RewardWindow, { reward, callback });
  expect(window.rewardsList.list.map((entry) => entry.reward)).toEqual([20, 50]);
  expect(setGold).not.toHaveBeenCalled();
  window.close();
  expect(setGold).toHaveBeenCalledExactlyOnceWith(120);
  expect(give).toHaveBeenCalledExactlyOnceWith(50);
  expect(callback).toHaveBeenCalledOnce();
  expect(reward).toEqual({ gold: 10, energy: 50 });

  quarvel.windows.open(RewardWindow, { reward, isPaid: true }).close();
  expect(setGold).toHaveBeenCalledOnce();
});

test('a reward is paid when the window below is shown again', () => {
  setGold.mockClear();
  const payments: number[] = [];
  class ListWindow extends RewardWindow {
    protected override onShow(): void {
      payments.push(setGold.mock.calls.length);
    }
  }
  quarvel.windows.open(ListWindow, { reward: { gold: 1 }, isPaid: true });
  quarvel.windows.open(RewardWindow, { reward: { gold: 10 } }).close();
  expect(payments).toEqual([0, 1]);
});
