import { expect, test, vi } from 'vitest';
import { ONE_DAY, ONE_HOUR } from '../core/time/durations';
import { parseInterval } from '../core/time/parseInterval';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { TempGoods } from './TempGoods';
import { makeServices } from './testing/makeServices';

const { UNLIMITED_LIVES } = TempGoods;

test('buying a good again extends it, a restart keeps it, and it is offered once after it ended', () => {
  makeServices();
  const display = vi.fn();
  Object.assign(quarvel, { metha: { display, showWindow: () => vi.fn() } });
  const goods = new TempGoods();
  goods.buyGood(UNLIMITED_LIVES, ONE_HOUR);
  vi.advanceTimersByTime(ONE_HOUR / 2);
  goods.buyGood(UNLIMITED_LIVES, 3 * ONE_HOUR);
  DataLoader.processSaveQueue();
  const later = new TempGoods();
  expect(later.goodLeftTime(UNLIMITED_LIVES)).toBe(3.5 * ONE_HOUR);
  later.displayPromotionOnFinish();
  expect(display).not.toHaveBeenCalled();

  vi.advanceTimersByTime(4 * ONE_HOUR);
  expect(later.checkGoodBuyed(UNLIMITED_LIVES)).toBe(false);
  display.mockImplementation(({ action }) => action(() => {}));
  later.displayPromotionOnFinish();
  later.displayPromotionOnFinish();
  expect(display).toHaveBeenCalledOnce();
});

test('a purchase while the clock is a year ahead keeps the time left of the previous one', () => {
  makeServices();
  const today = Date.now();
  new TempGoods().buyGood(UNLIMITED_LIVES, 5 * ONE_HOUR);
  vi.setSystemTime(today + parseInterval('365 days'));
  new TempGoods().buyGood(UNLIMITED_LIVES, ONE_HOUR);
  vi.setSystemTime(today + ONE_HOUR);
  expect(new TempGoods().goodLeftTime(UNLIMITED_LIVES)).toBe(5 * ONE_HOUR);
  expect(new TempGoods().goodLeftTime(UNLIMITED_LIVES)).toBe(5 * ONE_HOUR);
});

test.each([-30 * ONE_DAY, -2 * ONE_HOUR, 30 * ONE_DAY])(
  'a good survives one start with a clock that is wrong by %i ms',
  (error) => {
    makeServices();
    const today = Date.now();
    new TempGoods().buyGood(UNLIMITED_LIVES, ONE_DAY);
    vi.setSystemTime(today + error);
    new TempGoods();
    vi.setSystemTime(today + ONE_HOUR);
    expect(new TempGoods().goodLeftTime(UNLIMITED_LIVES)).toBe(ONE_DAY - ONE_HOUR);
  },
);
