import { expect, test } from 'vitest';
import { Forces } from '../../flow/forces/Forces';
import { FakeEpisodes } from '../../levels/episodes/FakeEpisodes';
import { GameSyncer } from '../../levels/game/GameSyncer';
import { levels } from '../../levelsNamespace';
import { PeriodicBonus } from '../../minigames/PeriodicBonus';
import { DailyTasks } from '../../missions/DailyTasks';
import { quarvel } from '../../quarvel';
import { NoSocial } from '../../social/NoSocial';
import { ABTest } from '../ABTest';
import { BoostersCounter } from '../BoostersCounter';
import { Gun } from '../Gun';
import { Lives } from '../Lives';
import { ServerFlags } from '../ServerFlags';
import { TempGoods } from '../TempGoods';
import { makeServices } from '../testing/makeServices';
import { User } from '../User';
import { findSynced, type SyncTask } from './syncTasks';

function openDevice() {
  const { synchronizer } = makeServices();
  quarvel.social = new NoSocial();
  levels.episodes = new FakeEpisodes();
  levels.gameSyncer = GameSyncer;
  quarvel.user = new User();
  quarvel.abTest = new ABTest(undefined);
  quarvel.serverFlags = new ServerFlags();
  quarvel.boostersCounter = new BoostersCounter();
  quarvel.gun = new Gun();
  quarvel.tempGoods = new TempGoods();
  quarvel.lives = new Lives();
  quarvel.dailyTasks = new DailyTasks();
  quarvel.forces = new Forces();
  quarvel.periodicBonus = new PeriodicBonus();
  synchronizer.addUpdateTask.mockClear();
  return synchronizer;
}

test('a device that receives all tasks has the same state and does not upload it again', () => {
  const changes = {
    users: () => quarvel.user.setGold(77),
    serverflags: () => quarvel.serverFlags.setFlag(ServerFlags.PAYER),
    boosters: () => quarvel.boostersCounter.add(3, 4),
    gun: () => quarvel.gun.addAmount(2),
    tempgoods: () => quarvel.tempGoods.buyGood(TempGoods.UNLIMITED_LIVES, 1000),
    lives: () => quarvel.lives.setAmount(2),
    dailytasks: () => quarvel.dailyTasks.startNew(),
    forces: () => quarvel.forces.saveForce(36),
    bonuses: () => quarvel.periodicBonus.open(),
  } satisfies Partial<Record<SyncTask, () => void>>;
  const names = Object.keys(changes);
  const { addUpdateTask } = openDevice();
  for (const [name, change] of Object.entries(changes)) {
    change();
    expect(addUpdateTask).toHaveBeenCalledWith(name);
  }
  const sent = structuredClone(names.map((name) => findSynced(name)!.getInfo()));
  const other = openDevice();
  for (const [index, name] of names.entries()) findSynced(name)!.updateInfo(sent[index], true);
  expect(names.map((name) => findSynced(name)!.getInfo())).toEqual(sent);
  expect(other.addUpdateTask).not.toHaveBeenCalled();
  expect(findSynced('constructor')).toBeUndefined();
});

test('unreadable values from the server change nothing', () => {
  openDevice();
  quarvel.user.setId('ann');
  quarvel.user.setGold(77);
  quarvel.boostersCounter.add(3, 4);
  quarvel.forces.saveForce(2);
  quarvel.lives.setAmount(2);
  const names = ['users', 'serverflags', 'boosters', 'tempgoods', 'lives', 'dailytasks', 'forces', 'bonuses', 'games'];
  const describe = () => JSON.stringify(names.map((name) => findSynced(name)!.getInfo()));
  const before = describe();
  for (const name of names) for (const rubbish of [null, 'x', 5, [null]]) findSynced(name)!.updateInfo(rubbish, true);
  findSynced('users')!.updateInfo({ gold: '9', level: -1, id: '__1' }, true);
  expect(describe()).toBe(before);
});
