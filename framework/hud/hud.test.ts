import { beforeEach, expect, test, vi } from 'vitest';
import { Lives } from '../data/Lives';
import { TempGoods } from '../data/TempGoods';
import { makeServices } from '../data/testing/makeServices';
import { Forces } from '../flow/forces/Forces';
import { Metha } from '../flow/Metha';
import { quarvel } from '../quarvel';
import { LivesMenuBarItem } from './LivesMenuBarItem';
import { MenuBar } from './MenuBar';
import { MenuBarItem } from './MenuBarItem';
import { SideBar } from './SideBar';
import { SideBarIcon } from './SideBarIcon';

const MINUTE = 60_000;
const windows = { isRegistered: (name: string) => name !== 'Unknown', open: vi.fn() };

beforeEach(() => {
  makeServices();
  const environment = { scene: 'game', isMainScene: () => true };
  Object.assign(quarvel, {
    environment,
    windows,
    tempGoods: new TempGoods(),
    metha: new Metha(),
    forces: new Forces(),
  });
  quarvel.metha.freeFocus('initialize');
  windows.open.mockClear();
});

const common = { icon: '', availableOnScenes: ['game'], value: () => 0 };

test("several changes within a short time are reported as one, and changes outside the scene aren't reported", () => {
  let coins = 100;
  let notifyChange = () => {};
  const item = new MenuBarItem({
    ...common,
    name: 'CoinsItem',
    value: () => coins,
    updater: (onChange) => {
      notifyChange = onChange;
    },
  });
  const bar = new MenuBar([item]);
  item.onChangeText = vi.fn();
  const change = (...deltas: number[]) => {
    for (const delta of deltas) {
      coins += delta;
      notifyChange();
    }
    vi.advanceTimersByTime(200);
  };
  expect(bar.getSceneItems()).toEqual([item]);
  change(5, 10, -3);
  expect(item.onChangeText).toHaveBeenCalledExactlyOnceWith(12);
  bar.stopItems();
  change(50);
  bar.getSceneItems();
  change(1);
  expect(item.onChangeText).toHaveBeenLastCalledWith(1);
  expect(item.onChangeText).toHaveBeenCalledTimes(2);
  quarvel.environment.scene = 'battle';
  expect(bar.getSceneItems()).toEqual([]);
});

test('the counter of windows shows a purchase between a lost level and the next attempt', () => {
  let [gold, notifyChange] = [100, () => {}];
  const updater = (onChange: () => void) => {
    notifyChange = onChange;
  };
  const item = new MenuBarItem({
    ...common,
    name: 'GoldItem',
    onlyWithWindowsOn: ['game'],
    value: () => gold,
    updater,
  });
  const bar = new MenuBar([item]);
  item.onChangeText = vi.fn();
  bar.getSceneItems();
  bar.stopItems();
  gold = 0;
  notifyChange();
  vi.advanceTimersByTime(200);
  expect(item.onChangeText).toHaveBeenCalledExactlyOnceWith(-100);
});

test('a counter opens its window only when the focus is free, the window exists and payments are possible', () => {
  const shop = new MenuBarItem({ ...common, name: 'CoinsItem', onClickWindow: 'Shop', keepOpenWithWindow: 'MenuBarX' });
  const unknown = new MenuBarItem({ ...common, name: 'GoldItem', onClickWindow: 'Unknown' });
  const forMoney = new MenuBarItem({ ...common, name: 'X', onClickWindow: 'Shop', needPayments: () => true });
  quarvel.flags.nopayments = true;
  expect([shop, unknown, forMoney].map((item) => item.canActionNow())).toEqual([true, false, false]);
  shop.action();
  expect(windows.open).toHaveBeenCalledWith('Shop');
  expect([quarvel.metha.controls, shop.canActionNow()]).toEqual([['MenuBarCoinsItem', 'MenuBarX'], false]);
  quarvel.metha.onceNoWindowsListener?.();
  expect(quarvel.metha.isFocused()).toBe(false);
});

test('after taps during the entrance of a scene, only the counter that was tapped last opens its window', () => {
  const create = (onClickWindow: string) => new MenuBarItem({ ...common, name: onClickWindow, onClickWindow });
  let endEntrance = () => {};
  const action = (next: () => void) => {
    endEntrance = next;
  };
  quarvel.metha.display({ focus: 'GameScene.intro', action });
  for (const name of ['Market', 'Shop']) create(name).tap();
  expect(windows.open).not.toHaveBeenCalled();
  endEntrance();
  vi.advanceTimersByTime(0);
  expect(windows.open).toHaveBeenCalledExactlyOnceWith('Shop');
  quarvel.metha.onceNoWindowsListener?.();
});

test('a tap on a counter during a forced hint continues the waiting flow', () => {
  const item = new MenuBarItem({ ...common, name: 'LivesItem', onClickWindow: 'Shop' });
  const goOn = vi.fn();
  windows.open.mockReturnValue({ isBundlesLoaded: true, close: () => {} });
  quarvel.metha.display({ focus: 'lesson', action: () => {} });
  expect(item.canActionNow()).toBe(false);
  quarvel.forces.create({ isRunningSafe: () => true } as never, {});
  quarvel.forces.onceForceClosed = goOn;
  expect(item.canActionNow()).toBe(true);
  item.action();
  expect([quarvel.forces.isRunningForce(), quarvel.metha.focus]).toEqual([false, 'lesson']);
  expect(goOn).toHaveBeenCalledOnce();
  expect(windows.open).not.toHaveBeenCalledWith('Shop');
  quarvel.metha.freeFocus('lesson');
});

test('the clock shows the time until the next unit of energy, or the end of unlimited energy', () => {
  quarvel.lives = new Lives();
  quarvel.lives.setMaxAmount(75);
  quarvel.lives.setAmount(75);
  const item = new LivesMenuBarItem({ ...common, name: 'LivesItem', value: () => quarvel.lives.amount });
  item.init();
  expect(item.timer).toBeUndefined();
  quarvel.lives.setAmount(73);
  expect(item.timer?.getTimeLeft()).toBe(3 * MINUTE);
  vi.advanceTimersByTime(4 * MINUTE);
  expect([quarvel.lives.amount, item.timer?.getTimeLeft()]).toEqual([74, 2 * MINUTE]);
  quarvel.tempGoods.buyGood(TempGoods.UNLIMITED_LIVES, 10 * MINUTE);
  quarvel.lives.onBuyUnlimitedLivesListener();
  expect([item.isUnlimited(), item.timer?.getTimeLeft()]).toEqual([true, 10 * MINUTE]);
  vi.advanceTimersByTime(10.5 * MINUTE);
  expect([item.isUnlimited(), item.timer]).toEqual([false, undefined]);
  quarvel.metha.freeFocus('TempGoodFinishWindow');
  item.stop();
  quarvel.lives.setAmount(50);
  expect(item.timer).toBeUndefined();
});

test('icons are sorted by priority, close gaps, and are limited to the slots', () => {
  let hasQuests = true;
  const create = (name: string, more = {}) =>
    new SideBarIcon({
      name,
      window: 'Some',
      focus: name,
      isAvailable: () => true,
      getState: () => ({ title: name }),
      ...more,
    });
  const quests = create('quests', { isAvailable: () => hasQuests });
  const bar = new SideBar([quests, create('orders'), create('library', { window: 'Unknown' })]);
  const list = () => bar.icons.map(({ config }) => config.name).join(' ');
  bar.refreshAllIcons();
  const mission = create('mission', { priority: SideBarIcon.PRIORITY_LOW });
  bar.addIcon(mission);
  bar.addIcon(create('pack'));
  expect(list()).toBe('quests orders pack mission');
  hasQuests = false;
  bar.refreshAllIcons();
  expect(list()).toBe('orders pack mission');
  for (let count = 0; count < 7; count++) bar.addIcon(create('more'));
  bar.addIcon(create('eleventh'));
  expect(() => vi.runOnlyPendingTimers()).toThrow('No vacant slot exists! icons - orders, pack, more');
  expect([bar.icons.length, bar.icons.at(-1)]).toEqual([10, mission]);
});

test('gains are shown for one icon at a time, and once', () => {
  const create = (name: string) =>
    new SideBarIcon({ name, window: 'Some', focus: name, isAvailable: () => true, getState: () => ({}) });
  const icons = ['none', 'first', 'second'].map(create);
  const shown: string[] = [];
  for (const icon of icons) icon.onShowProgress = (amount) => void shown.push(`${icon.config.name} +${amount}`);
  const bar = new SideBar(icons);
  bar.refreshAllIcons();
  icons[2]!.addProgress(7);
  icons[1]!.addProgress(2);
  icons[1]!.addProgress(3);
  for (let count = 0; count < 3; count++) bar.showProgress();
  expect(shown).toEqual(['first +5', 'second +7']);
});

test('an icon is pointed at once when it is unlocked, and a missing one once a scene', () => {
  quarvel.forces = new Forces();
  let locked = true;
  const icon = new SideBarIcon({
    name: 'Tasks',
    window: 'Tasks',
    focus: 'Tasks',
    isAvailable: () => true,
    getState: () => ({ locked }),
    force: Forces.DAILY_TASKS_FORCE,
  });
  const bar = new SideBar([icon]);
  const point = () => {
    bar.refreshAllIcons();
    bar.showAnyForce();
    vi.advanceTimersByTime(1200);
    return quarvel.metha.isFocused();
  };
  bar.onForceIcon = () => true;
  expect(point()).toBe(false);
  locked = false;
  expect(point()).toBe(true);
  quarvel.forces.onceForceClosed?.();
  expect(quarvel.metha.isFocused()).toBe(false);
  bar.onForceIcon = () => false;
  expect(point()).toBe(false);
  expect(bar.findIconWithForce()).toBeUndefined();
  Object.assign(quarvel.scenes, { runningScene: () => ({}) });
  expect(bar.findIconWithForce()).toBe(icon);
});
