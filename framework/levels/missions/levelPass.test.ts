import { beforeEach, expect, test, vi } from 'vitest';
import { ONE_DAY } from '../../core/time/durations';
import { DataLoader } from '../../data/DataLoader';
import { missionTypes } from '../../data/missionTypes';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { makeServices } from '../../data/testing/makeServices';
import type { BattlePassMissionLogic } from '../../missions/BattlePassMissionLogic';
import { quarvel } from '../../quarvel';
import { payMission } from '../game/levelRewards';
import { EventPage } from '../testing/EventPage';

const storage = new FakeStorage();

function openPage(): EventPage {
  DataLoader.processSaveQueue();
  const event = { feature: 'none', start: 0, finish: 1 };
  const page = new EventPage(storage, { windows: 'BattlePass', event });
  quarvel.user.episode = 7;
  quarvel.missionManager.run();
  return page;
}

const findMission = () => quarvel.missionManager.findByType(missionTypes.TYPE_BATTLEPASS);
const getPass = () => (findMission()!.logic as BattlePassMissionLogic).battlePass;

beforeEach(() => {
  storage.clear();
  makeServices(storage);
});

test('a stored prize that the game cannot pay does not keep the pass after its end', () => {
  openPage();
  getPass().levels[5]!.reward = { exp: 20 };
  getPass().addProgress(88);
  expect(getPass().countAvailableRewards()).toBe(6);
});

test('won levels advance the pass, prizes can be taken after its end, and the next one starts a month later', () => {
  openPage();
  const [normal, hard] = findMission()!.getLevelReward();
  for (const stars of [normal, hard, normal]) payMission(findMission()!, stars);
  expect(getPass().progress).toEqual({ level: 2, progress: 4 });
  openPage();
  vi.advanceTimersByTime(8 * ONE_DAY);
  payMission(findMission()!, 3);
  expect(getPass().progress).toEqual({ level: 2, progress: 4 });
  const page = openPage();
  expect([page.showEnd(), getPass().countAvailableRewards()]).toEqual([0, 2]);
  for (const level of [0, 1]) getPass().take(level, false);
  const last = openPage();
  last.showEnd();
  // The offer of a last chance follows.
  last.takeRewards();
  expect(findMission()).toBeUndefined();
  vi.advanceTimersByTime(25 * ONE_DAY);
  openPage();
  expect(findMission()).toBeUndefined();
  vi.advanceTimersByTime(6 * ONE_DAY);
  openPage();
  expect(getPass().progress).toEqual({ level: 0, progress: 0 });
});
