import { expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import { TempGoods } from '../../../framework/data/TempGoods';
import type { User } from '../../../framework/data/User';
import { quarvel } from '../../../framework/quarvel';
import { startToolkit } from '../../../framework/ui/testing/startToolkit';
import { RewardsListComponent } from '../../../framework/windows/RewardsListComponent';
import { Game } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import type { UnitKind } from '../../model/UnitRecord';
import { gameReceiveRewards } from './gameReceiveRewards';

test('every reward of the list is paid, including a repeated unit and unlimited energy', async () => {
  director.pause();
  const scene = await startToolkit({ width: 1334, height: 750 });
  const addReward = vi.fn();
  const spawn = vi.fn();
  const buyGood = vi.fn();
  Game.currentGame = {
    addReward,
    spawn,
    createUnit: (kind: UnitKind) => kind,
    map: { getView: () => ({ animations: scene.scene }) },
  } as unknown as Merge;
  quarvel.user = { expAvailable: () => true } as User;
  Object.assign(quarvel, { tempGoods: { buyGood }, eventLogger: { logEvent: vi.fn() } });
  const wheat = { code: 'wheat', stage: 2 };
  const reward = { coins: 10, unit: [wheat, { ...wheat, amount: 3 }], unlimitedLives: '1 hour' };
  const list = new RewardsListComponent(reward);
  scene.scene.addChild(list);
  expect(gameReceiveRewards(list, 300)).toBe(1500);
  expect(addReward.mock.calls.map(([kind, amount]) => [kind, amount])).toEqual([['coins', 10]]);
  expect(spawn.mock.calls.map(([units]) => units)).toEqual([[wheat], [wheat, wheat, wheat]]);
  expect(buyGood).toHaveBeenCalledExactlyOnceWith(TempGoods.UNLIMITED_LIVES, 3_600_000);
});
