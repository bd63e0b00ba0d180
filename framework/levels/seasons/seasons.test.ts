import { beforeEach, expect, test, vi } from 'vitest';
import type { ProjectName } from '../../core/config/projects';
import { ONE_DAY, ONE_HOUR, ONE_MINUTE } from '../../core/time/durations';
import { DataLoader } from '../../data/DataLoader';
import { missionEvents } from '../../data/missionEvents';
import { missionTypes } from '../../data/missionTypes';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { makeServices } from '../../data/testing/makeServices';
import type { Mission } from '../../missions/Mission';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';
import { GameBase } from '../game/GameBase';
import { payMission } from '../game/levelRewards';
import { EventPage } from '../testing/EventPage';
import { MissionGame } from './MissionGame';
import { wardrobePlacements } from './presentClothes';
import { StickersCollection } from './StickersCollection';
import { TreasureSearch } from './TreasureSearch';
import type { WardRobeMissionLogic } from './WardRobeMissionLogic';

const { TYPE_TREASURE_SEARCH, TYPE_STICKERS_COLLECTION, TYPE_LANTERN, TYPE_WARDROBE } = missionTypes;
const storage = new FakeStorage();
let page: EventPage;

/** Restarts the game. The former page ends after its last save. */
function openPage(
  windows: string,
  { eventStart = 0, ...game }: { eventStart?: number; name?: ProjectName; type?: 'board' } = {},
) {
  DataLoader.processSaveQueue();
  const event = { feature: 'wardrobe', start: eventStart, finish: eventStart + 3 * ONE_DAY };
  page = new EventPage(storage, { ...game, episode: 5, windows, event });
}
const word = { name: 'brothline', type: 'board' } as const;
const find = (type: number) => quarvel.missionManager.findByType(type)!;

/** Starts all missions that are available now. */
const startMissions = () => {
  for (let start = 0; start < 4; start++) quarvel.missionManager.run();
};

/** Advances the clock. Timers run only in the last two minutes. */
function wait(duration: number): void {
  vi.setSystemTime(Date.now() + duration - 2 * ONE_MINUTE);
  vi.advanceTimersByTime(2 * ONE_MINUTE);
}

/** Shows the end of a mission on three pages, each killed: before its prize is taken, right after it, and once more. */
function payOnKilledPages(type: number, open: () => void): number {
  let paid = 0;
  for (const isTaken of [false, true, true]) {
    const mission = quarvel.missionManager.findByType(type);
    if (mission) quarvel.missionManager.displayCompleted(mission);
    const [prize] = page.opened;
    if (prize && isTaken) {
      prize.onTaken();
      paid++;
    }
    open();
  }
  return paid;
}

beforeEach(() => {
  storage.clear();
  makeServices(storage);
  vi.useFakeTimers({ now: Date.UTC(2024, 4, 1, 12) });
});

test('a treasure search keeps its field after a reload, pays its prize once, and starts again after a pause', () => {
  const open = () => openPage('Treasure');
  open();
  startMissions();
  payMission(find(TYPE_TREASURE_SEARCH), 30);
  let digs = 0;
  for (let cell = 0; cell < TreasureSearch.WIDTH * TreasureSearch.HEIGHT; cell++) {
    const game = new TreasureSearch(find(TYPE_TREASURE_SEARCH));
    const [col, row] = [cell % TreasureSearch.WIDTH, Math.floor(cell / TreasureSearch.WIDTH)];
    if (game.isFinished()) break;
    expect(game.hasElement(col, row)).toBe(true);
    game.open(col, row);
    digs++;
    // A cell that is already open costs nothing.
    game.open(col, row);
    open();
  }
  // The page was killed before the window of the finished game had closed.
  const { result, currency } = find(TYPE_TREASURE_SEARCH);
  expect([result, find(TYPE_TREASURE_SEARCH).isCompleted()]).toEqual([4, true]);
  expect(currency).toBe(31 - digs);
  expect([payOnKilledPages(TYPE_TREASURE_SEARCH, open), find(TYPE_TREASURE_SEARCH)]).toEqual([1, undefined]);

  wait(2 * ONE_DAY);
  startMissions();
  expect(find(TYPE_TREASURE_SEARCH)).toBeUndefined();
  wait(ONE_DAY);
  startMissions();
  expect(find(TYPE_TREASURE_SEARCH)).toMatchObject({ result: 0, currency: 1, details: {} });
});

test('a new page reminds of a mini-game that can be played, until its window has been shown', () => {
  openPage('Treasure');
  startMissions();
  quarvel.missionManager.showStartWindow();
  expect(quarvel.missionManager.findMissionToNudge()).toBeUndefined();
  openPage('Treasure');
  expect(quarvel.missionManager.findMissionToNudge()).toBe(find(TYPE_TREASURE_SEARCH));
  quarvel.missionManager.showNudgeWindow();
  expect(quarvel.missionManager.findMissionToNudge()).toBeUndefined();
});

test.each([
  [24, 0],
  [25, 1],
])('a sticker book with %i stickers pays %i prizes when it ends while the player is away', (stickers, prizes) => {
  const open = () => openPage('Stickers', word);
  open();
  startMissions();
  payMission(find(TYPE_STICKERS_COLLECTION), stickers);
  new StickersCollection(find(TYPE_STICKERS_COLLECTION)).open();
  expect(find(TYPE_STICKERS_COLLECTION)).toMatchObject({ currency: 0, result: stickers });
  DataLoader.processSaveQueue();
  vi.setSystemTime(Date.now() + 3 * ONE_DAY);
  open();
  expect([payOnKilledPages(TYPE_STICKERS_COLLECTION, open), find(TYPE_STICKERS_COLLECTION)]).toEqual([
    prizes,
    undefined,
  ]);
  wait(3 * ONE_DAY + ONE_MINUTE);
  startMissions();
  expect(find(TYPE_STICKERS_COLLECTION)).toMatchObject({ currency: 0, result: 0 });
});

const createLevel = (facts: { isNew?: boolean; isCup?: boolean }) =>
  ({
    isRegular: () => !facts.isCup,
    isNew: () => Boolean(facts.isNew),
    episode: { isDailyCup: () => Boolean(facts.isCup) },
  }) as Level;

test('the wardrobe counts new levels and those of the cup, and keeps the gold of its stages until it is taken', () => {
  const start = Date.now() - ONE_HOUR;
  const open = (eventStart = start) => openPage('Wardrobe', { ...word, eventStart });
  const win = (level: Level) => quarvel.missionManager.dispatchEvent(missionEvents.EVENT_LEVEL_FINISH, { level });
  const getLogic = () => find(TYPE_WARDROBE).logic as WardRobeMissionLogic;
  open(start + ONE_DAY);
  startMissions();
  expect(find(TYPE_WARDROBE)).toBeUndefined();
  open();
  startMissions();
  win(createLevel({}));
  for (let level = 0; level < 9; level++) win(createLevel(level % 2 ? { isCup: true } : { isNew: true }));
  expect(getLogic().getCurrentStage()).toEqual({ stage: 3, progress: 3 });
  expect([getLogic().stagesToShow, getLogic().getPrize(), quarvel.missionManager.skipNext()]).toEqual([
    [1, 2, 3],
    undefined,
    true,
  ]);
  win(createLevel({ isNew: true }));
  // A reward completes several stages, but pays only for the last one.
  getLogic().reachStage(12);
  open();
  expect([getLogic().getCurrentStage().stage, getLogic().getPrize()]).toEqual([12, { gold: 600 }]);
  open(start - 5 * ONE_DAY);
  expect([payOnKilledPages(TYPE_WARDROBE, () => open(start - 5 * ONE_DAY)), find(TYPE_WARDROBE)]).toEqual([
    1,
    undefined,
  ]);
  open();
  vi.advanceTimersByTime(2 * ONE_MINUTE);
  startMissions();
  expect(getLogic().getCurrentStage()).toEqual({ stage: 0, progress: 0 });
});

test('new clothes are presented until their gold is taken, and pay it once though the page is killed', () => {
  const event = { ...word, eventStart: Date.now() - ONE_HOUR };
  const [present] = wardrobePlacements();
  openPage('Wardrobe', event);
  startMissions();
  (find(TYPE_WARDROBE).logic as WardRobeMissionLogic).reachStage(4);
  for (const isTaken of [false, true]) {
    expect(present!.filter!()).toBe(true);
    present!.action();
    // Closes the window with the clothes. The reward follows.
    page.takeRewards();
    const [prize] = page.opened;
    expect(prize!.reward).toEqual({ gold: 100 });
    if (isTaken) prize!.onTaken();
    openPage('Wardrobe', event);
  }
  expect(present!.filter!()).toBe(false);
});

test('a lantern ends without a window, and the next one starts after five days', () => {
  const open = () => openPage('Lantern');
  open();
  startMissions();
  expect(find(TYPE_LANTERN).result).toBe(1);
  // The streak's boosters have been given when the page is killed, so the streak is lost. A victory counts at once.
  const level = { isCurrentLevel: () => true } as Level;
  quarvel.missionManager.dispatchEvent(missionEvents.EVENT_LEVEL_START, { level });
  open();
  expect(find(TYPE_LANTERN).result).toBe(0);
  quarvel.missionManager.dispatchEvent(missionEvents.EVENT_LEVEL_START, { level });
  find(TYPE_LANTERN).logic!.onLevelOutcome!(level, GameBase.OUTCOME_VICTORY);
  open();
  expect(find(TYPE_LANTERN).result).toBe(1);
  vi.setSystemTime(Date.now() + 2 * ONE_DAY);
  open();
  expect([page.showEnd(), find(TYPE_LANTERN)]).toEqual([0, undefined]);
  wait(4 * ONE_DAY);
  startMissions();
  expect(find(TYPE_LANTERN)).toBeUndefined();
  wait(ONE_DAY + ONE_MINUTE);
  startMissions();
  expect(find(TYPE_LANTERN).result).toBe(1);
});

test("a game's own reward counts in its mission once", () => {
  class Hunt extends MissionGame {
    protected override reward = 5;
  }
  openPage('Treasure');
  const update = vi.fn();
  const game = new Hunt({ update } as Partial<Mission> as Mission);
  game.finish();
  game.finish();
  expect(update.mock.calls).toEqual([[5]]);
});
