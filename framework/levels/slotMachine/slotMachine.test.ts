import { beforeEach, expect, test, vi } from 'vitest';
import { slotMachine } from '../../../content/levels/events/slotMachine';
import { createConfig } from '../../core/config/createConfig';
import { ONE_DAY, ONE_HOUR, ONE_MINUTE } from '../../core/time/durations';
import { DataLoader } from '../../data/DataLoader';
import { missionTypes } from '../../data/missionTypes';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { makeServices } from '../../data/testing/makeServices';
import { quarvel } from '../../quarvel';
import { payMission } from '../game/levelRewards';
import { EventPage } from '../testing/EventPage';
import { SlotMachine } from './SlotMachine';
import type { SlotMachineMissionLogic } from './SlotMachineMissionLogic';
import { calcPrize, SYMBOLS } from './symbols';

const storage = new FakeStorage();
let start: number;

function openPage(): EventPage {
  DataLoader.processSaveQueue();
  const event = { feature: 'slotmachine', start, finish: start + 3 * ONE_DAY };
  const page = new EventPage(storage, { name: 'whiskertumble', type: 'board', windows: 'SlotMachine', event });
  Object.assign(quarvel, { boostersCounter: { add: vi.fn() } });
  quarvel.config.debugMode = true;
  quarvel.missionManager.run();
  return page;
}

const findMission = () => quarvel.missionManager.findByType(missionTypes.TYPE_SLOT_MACHINE);
const getMachine = () => (findMission()!.logic as SlotMachineMissionLogic).slotMachine;

beforeEach(() => {
  storage.clear();
  makeServices(storage);
  start = Date.now() - ONE_HOUR;
  SlotMachine.PREDEFINED_PAYLINE = ['coins', 'coins', 'coins'];
});

test('won levels pay spins, and a spin interrupted by closing the page pays its prize once', () => {
  openPage();
  payMission(findMission()!, 2);
  const { gold } = quarvel.user;
  const spin = getMachine().spin()!;
  expect([spin.reward, getMachine().getTickets(), quarvel.user.gold]).toEqual([{ gold: 500 }, 1, gold]);
  openPage();
  getMachine().payPrize();
  openPage();
  getMachine().payPrize();
  findMission()!.details = { prize: { gold: 'a lot' } };
  getMachine().payPrize();
  expect([getMachine().getTickets(), quarvel.user.gold]).toEqual([1, gold + 500]);
});

test('after the event tickets can still be spent, and the others are paid back once with the last prize', () => {
  openPage();
  getMachine().earnTickets(5);
  vi.advanceTimersByTime(3 * ONE_DAY);
  getMachine().earnTickets(3);
  getMachine().spin();
  expect([getMachine().isOpen(), getMachine().getTickets()]).toEqual([false, 4]);
  const page = openPage();
  quarvel.flags.doubleRewards = false;
  expect(findMission()!.getPrize()).toEqual({ gold: 540 });
  // Here, the reward window doubles the price of the tickets again.
  quarvel.flags.doubleRewards = true;
  expect(findMission()!.getPrize()).toEqual({ gold: 520 });
  expect([page.showEnd(), page.showEnd(), findMission()]).toEqual([1, 0, undefined]);
  start = Date.now() + 10 * ONE_MINUTE;
  vi.advanceTimersByTime(11 * ONE_MINUTE);
  openPage();
  expect([getMachine().isOpen(), getMachine().getTickets()]).toEqual([true, 0]);
});

test('each reel turns at least 20 steps and stops at the drawn symbol', () => {
  openPage();
  getMachine().earnTickets(30);
  for (const line of [
    ['coin', 'coins', 'booster_1'],
    ['booster_3', 'booster_2', 'coin'],
  ]) {
    SlotMachine.PREDEFINED_PAYLINE = line;
    const before = [...getMachine().reels];
    const { steps } = getMachine().spin()!;
    const stops = before.map((index, reel) => (index - steps[reel]! + 70) % 7);
    expect(stops.map((index) => SYMBOLS[index]!.type)).toEqual(line);
    expect([Math.min(...steps) >= 20, Math.max(...steps) <= 31]).toEqual([true, true]);
  }
});

test.each([
  ['coin coin coin', { gold: 100 }],
  ['coins coin booster_2', { gold: 60 }],
  ['coins coins coin', { gold: 110 }],
  ['booster_1 booster_1 booster_1', { boosters: { 5: 5 } }],
  ['booster_1 booster_2 booster_3', undefined],
])('%s pays %o', (line, prize) => {
  expect(calcPrize(line.split(' ').map((name) => SYMBOLS.find(({ type }) => type === name)!))).toEqual(prize);
});

test.each([
  { kind: 'match3', ids: [5, 6, 7] },
  { kind: 'solitaire', ids: [10, 11, 12] },
  { kind: 'stacks', ids: [13, 14, 15] },
] as const)('the reels of $kind have the boosters of such games, each with an image', ({ kind, ids }) => {
  quarvel.config = createConfig({ projectName: 'gumdrift', version: '1' }, kind);
  const symbols = SYMBOLS.filter(({ type }) => type.startsWith('booster'));
  expect(symbols.map(({ reward }) => reward)).toEqual(ids.map((id) => ({ boosters: { [id]: 5 } })));
  const images = slotMachine.pictures!.map(({ key }) => key);
  expect(images).toEqual(expect.arrayContaining(symbols.map(({ icon }) => icon)));
});
