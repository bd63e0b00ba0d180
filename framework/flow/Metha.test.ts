import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createConfig } from '../core/config/createConfig';
import { quarvel } from '../quarvel';
import type { TaggedError } from './FocusError';
import { Metha, type Step } from './Metha';

let metha: Metha;
let ran: string[];
const log = (name: string): Step => {
  return (next) => {
    ran.push(name);
    next();
  };
};
const hold: Step = () => {};

// All tests share one ticker, so the clock is never reset.
vi.useFakeTimers();

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  const config = createConfig({ projectName: 'hollowmere', version: '1', debugMode: true });
  Object.assign(quarvel, { config });
  metha = new Metha();
  ran = [];
});

afterEach(() => {
  if (metha.focus) metha.freeFocus(metha.focus);
});

/** Ends the start, which holds the focus initially. */
function free(): void {
  metha.freeFocus('initialize');
  vi.advanceTimersByTime(100);
}

test('flows get the focus one after the other in the order of their requests, after the start', () => {
  metha.onFocusLostListenerPlacements = () => ran.push('nobody');
  metha.display({ focus: 'too early', action: log('too early') });
  metha.displayWhenFreeFocus({ focus: 'a', actions: [log('a1'), log('a2')] });
  metha.displayWhenFreeFocus({ focus: 'b', action: log('b'), filter: () => ran.includes('a2') });
  metha.displayWhenFreeFocus({ focus: 'c', action: log('c'), filter: () => false });
  metha.whenFreeFocus(() => ran.push('d'));
  free();
  expect(ran.slice(0, 5)).toEqual(['a1', 'a2', 'b', 'd', 'nobody']);
  expect(metha.isFocused()).toBe(false);
});

test("an interrupted flow runs no further step and doesn't free the new flow's focus", () => {
  free();
  let goOn = () => {};
  const waiting: Step = (next) => {
    goOn = next;
  };
  metha.display({ focus: 'old', actions: [waiting, log('old')] });
  metha.distract({ focus: 'new', action: hold });
  goOn();
  expect([ran, metha.focus]).toEqual([[], 'new']);
  expect(() => metha.distract({ focus: 'new', action: log('again') })).toThrow('Distract same focus!new');
  expect(() => metha.grabFocus('third')).toThrow('Want to grab focus: third focus is already given: new');
});

test('an error names its flow and step, and the focus stays held', () => {
  free();
  const broken: Step = () => {
    throw new Error('broken');
  };
  let thrown: TaggedError | undefined;
  try {
    metha.display({ focus: 'flow', actions: [log('fine'), broken] });
  } catch (error) {
    thrown = error as TaggedError;
  }
  expect(thrown).toMatchObject({ indexes: [1, 0], focuses: ['flow', 'flow'], actionsLength: [2, 2] });
  expect(metha.focus).toBe('flow');
});

test("a step that doesn't continue is reported, unless it waits for the player", () => {
  free();
  Object.assign(quarvel, { windows: { isActive: () => false } });
  metha.compound(() => {}, [hold]);
  vi.advanceTimersByTime(62_000);
  metha.display({ focus: 'forgetful', actions: [log('fine'), hold] });
  expect(() => vi.advanceTimersByTime(62_000)).toThrow(/"forgetful" is held .* step 2 of 2/);

  metha.distract({ focus: 'window', action: hold });
  Object.assign(quarvel, { windows: { isActive: () => true } });
  vi.advanceTimersByTime(300_000);
});

test('only the controls that a flow allows are visible, and those of two successive flows stay', () => {
  free();
  const gold = vi.fn();
  const side = vi.fn();
  metha.registerControl('gold', gold);
  metha.registerControl('side', side);
  gold.mockClear();
  side.mockClear();
  metha.display({ focus: 'shop', control: 'gold', action: hold });
  vi.advanceTimersByTime(100);
  expect([gold.mock.calls, side.mock.calls]).toEqual([[], [[false]]]);
  expect([metha.isControlEnabled('gold'), metha.isControlEnabled('side'), metha.isControlEnabled()]).toEqual([
    true,
    false,
    false,
  ]);
  metha.freeFocus('shop');
  metha.display({ focus: 'next', control: ['gold'], action: hold });
  vi.advanceTimersByTime(1000);
  expect([gold.mock.calls.length, side.mock.calls.length]).toEqual([0, 1]);
  metha.showControlsWhileFocused('side');
  expect(side).toHaveBeenLastCalledWith(true, false);
});

test('a control for windows is visible only while a flow with an open window allows it', () => {
  free();
  const windows = { isActive: () => false };
  Object.assign(quarvel, { windows });
  const gold = vi.fn();
  const register = () => metha.registerControl('gold', gold, { isForWindows: true });
  register();
  // The flow that opens a level.
  metha.display({ focus: 'play', control: 'gold', action: hold });
  register();
  metha.freeFocus('play');
  vi.advanceTimersByTime(1000);
  expect(gold.mock.calls.every(([isVisible]) => !isVisible)).toBe(true);

  metha.display({ focus: 'moves', control: 'gold', action: hold });
  vi.advanceTimersByTime(1000);
  expect(gold).toHaveBeenLastCalledWith(true);
  // The device is turned.
  windows.isActive = () => true;
  register();
  expect(gold).toHaveBeenLastCalledWith(true);
  metha.freeFocus('moves');
  vi.advanceTimersByTime(1000);
  expect(gold).toHaveBeenLastCalledWith(false);
});
