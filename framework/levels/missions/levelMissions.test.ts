import { beforeEach, expect, test, vi } from 'vitest';
import { ONE_DAY, ONE_HOUR, ONE_MINUTE } from '../../core/time/durations';
import { DataLoader } from '../../data/DataLoader';
import { missionTypes } from '../../data/missionTypes';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { makeServices } from '../../data/testing/makeServices';
import { showRewards } from '../../flow/waitingRewards';
import type { Favorite } from '../../missions/sales/Favorite';
import type { Sale } from '../../missions/sales/Sale';
import { quarvel } from '../../quarvel';
import { Product } from '../../store/Product';
import { type OnAnswer, StorePayments } from '../../store/StorePayments';
import { EventPage } from '../testing/EventPage';
import { listMissionTypes } from './listMissionTypes';

class Shop extends StorePayments {
  /** False until the store has sent its prices, which takes some seconds on phones. */
  static hasPrices = true;

  override isProductExists(key: string): boolean {
    return Shop.hasPrices && super.isProductExists(key);
  }
  protected override async open(_product: unknown, onAnswer: OnAnswer): Promise<void> {
    onAnswer({ result: 'paid' });
  }
  protected override async validate(): Promise<boolean> {
    return true;
  }
}

const storage = new FakeStorage();
let page: EventPage;

/** Starts a match-3 game with a three-day event. Only missions with windows of this kind are offered. */
function open(feature: string, start: number, windows = 'Sale'): void {
  const event = { feature, start, finish: start + 3 * ONE_DAY };
  page = new EventPage(storage, { windows, event, createPayments: () => new Shop() });
}

/** Lets all pending promises settle. */
const settle = async () => {
  for (let turn = 0; turn < 50; turn++) await Promise.resolve();
};

async function buy(key: string): Promise<void> {
  quarvel.payments.buy(Product.Create(key) as never);
  await settle();
}

beforeEach(() => {
  Shop.hasPrices = true;
  storage.clear();
  makeServices(storage);
});

test.each([
  ['goes on', 0],
  ['ends', 5 * ONE_DAY],
])('the fifth purchase of a sale pays one prize, though the page is killed before and the sale %s', async (_, away) => {
  const start = Date.now() - ONE_HOUR;
  open('boosters', start);
  quarvel.missionManager.run();
  const find = () => quarvel.missionManager.findByType(missionTypes.TYPE_BOOSTERS_SALE);
  Shop.hasPrices = false;
  for (let purchase = 1; purchase <= 5; purchase++) {
    await buy('cellPack05');
    // The page is killed after the payment: the next start delivers the product, and it must count all the same.
    if (purchase === 2) {
      open('boosters', start);
      showRewards();
    }
    page.takeRewards();
    expect(find()!.result).toBe(purchase);
  }
  open('boosters', start - away);
  expect([page.showEnd(), find()]).toEqual([1, undefined]);
  open('boosters', start - away);
  expect(page.showEnd()).toBe(0);
});

test('a purchase in the window of the favourite sale earns one bonus, though the page is killed twice meanwhile', async () => {
  const start = Date.now() - ONE_HOUR;
  open('favorite', start);
  quarvel.missionManager.run();
  expect(quarvel.missionManager.listAvailableTypes()).toEqual([]);
  for (let purchase = 0; purchase < 2; purchase++) {
    await buy('gold1800');
    page.takeRewards();
    await settle();
  }
  quarvel.missionManager.run();
  const find = () => quarvel.missionManager.findByType(missionTypes.TYPE_FAVORITE_SALE)!;
  // A purchase in the usual shop.
  await buy('gold1800');
  page.takeRewards();
  expect(find().getPrize()).toBeUndefined();
  (find().logic as Favorite).beginPayment();
  // The platform confirms the payment after a restart.
  open('favorite', start);
  await buy('gold1800');
  page.takeRewards();
  open('favorite', start);
  expect(find().getPrize()).toEqual({ unlimitedLives: '1 day' });
  open('favorite', start - 5 * ONE_DAY);
  expect([page.showEnd(), page.showEnd()]).toEqual([1, 0]);
  await buy('gold1800');
  expect(page.takeRewards()).toBe(1);
  const sold = vi.mocked(quarvel.eventLogger.logEvent).mock.calls.filter(([name]) => name.startsWith('favorite_sale'));
  expect(sold).toHaveLength(0);
});

test.each([
  { feature: 'boosters', type: missionTypes.TYPE_BOOSTERS_SALE, product: 'cellPack05' },
  { feature: 'favorite', type: missionTypes.TYPE_FAVORITE_SALE, product: 'gold1800' },
])('a payment begun in the $feature sale earns its prize after the end, unless it is given up', async (sale) => {
  const { feature, type, product } = sale;
  const start = Date.now() - ONE_HOUR;
  const find = () => quarvel.missionManager.findByType(type);
  for (const isAnswered of [true, false]) {
    storage.clear();
    open(feature, start);
    quarvel.missionManager.run();
    for (let purchase = 1; purchase < 5; purchase++) {
      await buy(product);
      page.takeRewards();
    }
    // The first purchases have made the product a favourite.
    quarvel.missionManager.run();
    (find()!.logic as Sale).beginPayment();
    open(feature, start - 3 * ONE_DAY);
    expect([page.showEnd(), find()?.isWaiting()]).toEqual([0, true]);
    if (isAnswered) await buy(product);
    else vi.advanceTimersByTime(ONE_DAY);
    page.takeRewards();
    expect([page.showEnd(), find()]).toEqual([isAnswered ? 1 : 0, undefined]);
  }
});

test('a tournament pays its winner once, though the page is killed twice meanwhile, and comes again', () => {
  const openPage = () => open('none', 0, 'Mission');
  const find = () => [0, 1, 2].flatMap((type) => quarvel.missionManager.findByType(type) ?? []);
  openPage();
  quarvel.missionManager.run();
  find()[0]!.update(1_000_000);
  vi.advanceTimersByTime(ONE_DAY + ONE_HOUR);
  // The page is killed while the result is shown.
  quarvel.missionManager.displayCompleted(quarvel.missionManager.anyCompleted()!);
  openPage();
  quarvel.missionManager.displayCompleted(quarvel.missionManager.anyCompleted()!);
  expect(page.takeRewards()).toBe(0);
  // It is killed again in the moment in which the prize is paid.
  page.opened[0]!.onTaken!();
  DataLoader.processSaveQueue();
  openPage();
  expect([page.showEnd(), page.opened.length, find()]).toEqual([0, 0, []]);
  vi.advanceTimersByTime(2 * ONE_MINUTE);
  quarvel.missionManager.run();
  expect(find().map((mission) => mission.result)).toEqual([0]);
});

test.each([
  ['gumdrift', 'match3', [11, 13, 0, 1, 2, 9, 12, 7, 19, 15]],
  ['whiskertumble', 'board', [11, 13, 3, 14, 10, 12, 7, 19, 21]],
  ['spotwhistle', 'differences', [11, 13, 3, 12, 7]],
  ['spellbrook', 'board', [11, 13, 3, 14, 12, 18]],
  ['cardmarrow', 'solitaire', [11, 13, 3, 12, 7]],
  ['trumpetal', 'solitaire', []],
] as const)('project %s offers its missions in this order', (name, type, expected) => {
  expect(listMissionTypes({ name, type, lives: true, debugMode: false })).toEqual(expected);
});
