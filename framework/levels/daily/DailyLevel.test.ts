import { beforeEach, expect, test, vi } from 'vitest';
import { ONE_DAY } from '../../core/time/durations';
import { DataLoader } from '../../data/DataLoader';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { makeServices } from '../../data/testing/makeServices';
import { Metha } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { Level } from '../episodes/Level';
import { DailyLevel } from './DailyLevel';

const AMOUNT = 10;
let storage: FakeStorage;
let opened: Level | undefined;

beforeEach(() => {
  storage = new FakeStorage();
  vi.useFakeTimers({ now: new Date(2024, 4, 1, 12) });
  vi.spyOn(Level.prototype, 'play').mockImplementation(function (this: Level) {
    opened = this;
  });
  bundles.episode_daily_levels = { urls: {}, frames: {}, jsons: {}, levelsAmount: AMOUNT };
});

function start(address = ''): DailyLevel {
  DataLoader.processSaveQueue();
  makeServices(storage).config.source = 'web_ok';
  vi.stubGlobal('location', { search: address, hash: '', hostname: 'ok' });
  Object.assign(quarvel, {
    metha: new Metha(),
    user: { checkAvailable: () => true },
    scenes: { isLoaderScene: () => true },
  });
  levels.episodes = { getAmountEpisodes: () => 9 } as never;
  return new DailyLevel();
}

test('each day has one level, which stays passed after a reload, also when it is won after midnight', () => {
  const daily = start();
  const first = daily.getLevelNo();
  daily.start(() => {});
  vi.setSystemTime(Date.now() + ONE_DAY);
  daily.onWin(opened!);
  expect([opened!.levelNo, daily.isActive(), daily.getLevelNo()]).toEqual([first, true, (first + 1) % AMOUNT]);
  daily.start(() => {});
  daily.onWin(opened!);
  expect([daily.isActive(), start().isActive()]).toEqual([false, false]);
  vi.setSystemTime(Date.now() + ONE_DAY);
  expect(start().isActive()).toBe(true);
});

test.each([
  ['191217', 0],
  ['191218', 1],
  ['191216', AMOUNT - 1],
])("the portal's link opens the level of its day: %s", (day, levelNo) => {
  const daily = start(`?event=dailylevel${day}`);
  expect([daily.isStartFromPortlet(), daily.getLevelNo()]).toEqual([true, levelNo]);
  expect(start().isStartFromPortlet()).toBe(false);
});
