import { beforeEach, expect, test, vi } from 'vitest';
import { director, type Node } from '../../../engine';
import { finger, play } from '../../../engine/testing/startEngine';
import { missionTypes } from '../../../framework/data/missionTypes';
import { Table } from '../../../framework/missions/competition/Table';
import type { Mission } from '../../../framework/missions/Mission';
import { quarvel } from '../../../framework/quarvel';
import { UseGoldButton } from '../../../framework/store/views/UseGoldButton';
import { startToolkit } from '../../../framework/ui/testing/startToolkit';
import { Row } from '../../../framework/windows/table/Row';
import { Game } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import { dressGame } from '../../styles/dressGame';
import { EnergyFeastMissionWindow } from './EnergyFeastMissionWindow';

const addReward = vi.fn();
const takeGold = vi.fn(() => true);
const amounts: Record<string, number> = { a: 50, b: 40, c: 30, me: 20, d: 10 };
const mission = {
  type: missionTypes.TYPE_ENERGY_FEAST,
  entry: { icon: '@reward_icons#frame#reward_energy_png' },
  isRunning: () => true,
  getTimeLeft: () => 60_000,
  getResults: () =>
    Object.entries(amounts)
      .map(([id, amount]) => ({ id, name: id, amount, player: id === 'me' }))
      .sort((a, b) => b.amount - a.amount),
} as unknown as Mission;

function findAll<T>(root: Node, Kind: abstract new (...args: never[]) => T): T[] {
  const found: T[] = [];
  root.runForAllChildren((node) => {
    if (node instanceof Kind) found.push(node);
  });
  return found;
}

async function openFeast(): Promise<EnergyFeastMissionWindow> {
  director.pause();
  await startToolkit({ width: 1334, height: 750, bundles: ['game', 'energy_feast'], dress: dressGame });
  Object.assign(quarvel, {
    user: { takeGold },
    eventLogger: { logEvent: () => {} },
    friends: { getPlayer: () => ({ name: 'You' }) },
    missionManager: { table: new Table(), findByType: () => undefined },
  });
  Game.currentGame = { addReward } as unknown as Merge;
  const window = quarvel.windows.open(EnergyFeastMissionWindow, mission);
  play(2);
  return window;
}

beforeEach(() => vi.clearAllMocks());

test('spending moves the player up the leaderboard row by row, and opponents join and leave', async () => {
  const window = await openFeast();
  amounts.me = 100;
  delete amounts.d;
  amounts.e = 45;
  mission.onChangeResults();
  play(4);
  const rows = findAll(window, Row).sort((a, b) => a.currentPlace - b.currentPlace);
  expect(rows.map(({ record }) => record.id)).toEqual(['me', 'a', 'e', 'b', 'c']);
  expect(rows.map(({ y }) => y)).toEqual(rows.map(({ y }) => y).sort((a, b) => b - a));
});

test('buying the pack pays, delivers and shows it in one step, and a second tap does nothing', async () => {
  const window = await openFeast();
  const open = vi.spyOn(quarvel.windows, 'open').mockReturnValue(window);
  const [button] = findAll(window, UseGoldButton);
  const clock = vi.spyOn(Event.prototype, 'timeStamp', 'get').mockReturnValue(performance.now() + 1000);
  const { x, y } = button!.parent!.convertToWorldSpace(button!.getPosition());
  for (let tap = 0; tap < 2; tap++) {
    finger('down', x, y);
    finger('up', x, y);
  }
  clock.mockRestore();
  expect(takeGold.mock.calls).toEqual([[250]]);
  expect(addReward.mock.calls.map(([kind, prize]) => [kind, prize.interval ?? prize])).toEqual([
    ['energy', 250],
    ['worker', '1 day'],
  ]);
  const reward = expect.objectContaining({ energy: 250, worker: expect.objectContaining({ interval: '1 day' }) });
  expect(open.mock.calls).toEqual([['RewardWindow', { reward, isPaid: true }]]);
  expect(window.closed).toBe(true);
});
