import { beforeEach, expect, test, vi } from 'vitest';
import { ONE_DAY, ONE_HOUR, ONE_MINUTE } from '../../core/time/durations';
import { DataLoader } from '../../data/DataLoader';
import { missionEvents } from '../../data/missionEvents';
import { missionTypes } from '../../data/missionTypes';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { makeServices } from '../../data/testing/makeServices';
import { quarvel } from '../../quarvel';
import { EventPage } from '../testing/EventPage';
import { BonusWorldLockedIcon } from './BonusWorldLockedIcon';
import type { BonusWorldMissionLogic } from './BonusWorldMissionLogic';

const storage = new FakeStorage();
let start: number;

function openPage(): EventPage {
  DataLoader.processSaveQueue();
  const event = { feature: 'bonusworld', start, finish: start + 5 * ONE_DAY, options: { bonusWorldType: 'easter' } };
  const page = new EventPage(storage, { name: 'whiskertumble', type: 'board', windows: 'BonusWorld', event });
  quarvel.eventManager.setCurrentFeatures();
  quarvel.missionManager.run();
  return page;
}

const findMission = () => quarvel.missionManager.findByType(missionTypes.TYPE_BONUS_WORLD);
const getWorld = () => (findMission()!.logic as BonusWorldMissionLogic).bonusWorld;

/** Wins levels of the world, as the end of a level reports them. */
function win(...levels: number[]): void {
  for (const levelNo of levels) {
    const level = getWorld().getLevel(levelNo);
    quarvel.missionManager.dispatchEvent(missionEvents.EVENT_LEVEL_FINISH, { level });
  }
}

beforeEach(() => {
  storage.clear();
  makeServices(storage);
  start = Date.now() - ONE_HOUR;
});

test('levels count only in order, and a chest pays once, also when the page is closed before its payment', () => {
  openPage();
  win(0, 1, 0, 5, 2);
  expect([getWorld().getProgress(), getWorld().getShownProgress()]).toEqual([3, 2]);
  quarvel.metha.display({ focus: 'chest', action: getWorld().giveReward });
  const page = openPage();
  expect([getWorld().type, getWorld().getShownProgress()]).toEqual(['easter', 3]);
  quarvel.metha.display({ focus: 'chest', action: getWorld().giveReward });
  expect([page.takeRewards(), getWorld().getAvailableReward()]).toEqual([1, undefined]);
  openPage();
  expect(getWorld().getAvailableReward()).toBeUndefined();
});

test('a chest that is still closed at the end of the event is paid then, and the next event starts from 0', () => {
  openPage();
  win(0, 1, 2);
  DataLoader.processSaveQueue();
  vi.advanceTimersByTime(4 * ONE_DAY);
  openPage();
  vi.advanceTimersByTime(2 * ONE_DAY);
  const page = openPage();
  expect([page.showEnd(), page.showEnd(), findMission()]).toEqual([1, 0, undefined]);
  start = Date.now() - ONE_MINUTE;
  vi.advanceTimersByTime(2 * ONE_MINUTE);
  openPage();
  expect([getWorld().getProgress(), getWorld().isFinished()]).toEqual([0, false]);
});

test('a world that was finished early starts again only in the next event', () => {
  const page = openPage();
  findMission()!.complete();
  page.showEnd();
  for (let visit = 0; visit < 3; visit++) {
    vi.advanceTimersByTime(2 * ONE_MINUTE);
    quarvel.missionManager.run();
    expect(findMission()).toBeUndefined();
    openPage();
  }
  vi.advanceTimersByTime(30 * ONE_DAY);
  start = Date.now() - ONE_MINUTE;
  openPage();
  expect(getWorld().getProgress()).toBe(0);
});

test('a locked icon announces the world for seven days and opens it', () => {
  start = Date.now() + 8 * ONE_DAY;
  openPage();
  const icon = new BonusWorldLockedIcon();
  const read = () => {
    icon.resetState();
    return icon.available && [icon.state.locked, icon.state.leftTime];
  };
  expect(read()).toBe(false);
  vi.advanceTimersByTime(2 * ONE_DAY);
  expect(read()).toEqual([true, 6 * ONE_DAY]);
  vi.advanceTimersByTime(6 * ONE_DAY);
  expect(read()).toEqual([false, 0]);
  openPage();
  expect([read(), getWorld().getProgress()]).toEqual([false, 0]);
  vi.advanceTimersByTime(30 * ONE_DAY);
  expect(read()).toBe(false);
});
