import { beforeEach, expect, test } from 'vitest';
import { missionSemaphores } from '../../data/missionSemaphores';
import { makeServices } from '../../data/testing/makeServices';
import type { Mission } from '../../missions/Mission';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';
import { restoreCollected } from './collectedRewards';
import { GameBase } from './GameBase';
import { type GameRecord, gameSaver } from './GameSaver';

class Words extends GameBase {
  readonly record: GameRecord;
  constructor() {
    super(level);
    this.record = this.loadSave();
  }
  getInfo = () => ({ board: 'abc' });
  getInitialInfo = () => ({});
}

const LETTERS = 3;
const isTrue = () => true;
const isFalse = () => false;
const level = {
  isRegular: isTrue,
  isNew: isTrue,
  isHard: isFalse,
  isTricky: isFalse,
  isCurrentLevel: isTrue,
  getStoreKey: () => 'level_0x4',
  content: {},
  episode: { isRegular: isTrue },
} as unknown as Level;

/** Opens the level on a page that has loaded only what is stored. The tournament began at `started`. */
function open(started?: number): Words {
  gameSaver.games.clear();
  const mission = started === undefined ? undefined : ({ type: LETTERS, started } as Mission);
  const getRunningMission = (semaphore: number) =>
    semaphore === missionSemaphores.SEMAPHORE_SECOND ? mission : undefined;
  Object.assign(quarvel.missionManager, { getRunningMission });
  return new Words();
}

beforeEach(() => {
  makeServices();
  Object.assign(quarvel.config, { type: 'board' });
  Object.assign(quarvel, {
    user: { incProgressCompare: () => {}, expAvailable: isFalse },
    metha: { getMainObject: () => ({}) },
    environment: { isSceneWithPreview: isFalse },
    piggyBank: { isActive: isFalse },
  });
  Object.assign(quarvel.missionManager, { dispatchEvent: () => {} });
});

test('a level that goes on after a reload keeps the collected gold, and the items of the tournament that runs', () => {
  const first = open(1000);
  const { gold: basic } = first.rewards;
  first.addGoldReward(4);
  first.addClover(LETTERS, 3);
  first.storeSave();
  for (const [started, clover] of [
    [1000, 3],
    [2000, 0],
    [undefined, undefined],
  ]) {
    const { record, rewards } = open(started);
    expect([record.board, rewards.gold, rewards.clover]).toEqual(['abc', basic! + 4, clover]);
  }
  const again = open(1000);
  again.storeSave();
  expect(open(1000).rewards).toMatchObject({ gold: basic! + 4, clover: 3 });
});

test('items without a tournament are dropped', () => {
  const game = open();
  restoreCollected(game, { items: 3 });
  expect(game.rewards.clover).toBeUndefined();
});

test("a cup's round begins with a new game, also on a level with a saved one", () => {
  open().storeSave();
  Object.assign(quarvel.metha, { getMainObject: () => ({ knockoutGame: { rumble: {} } }) });
  expect(open().record).toEqual({});
});
