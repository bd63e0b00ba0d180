import { beforeAll, expect, test, vi } from 'vitest';
import { quarvel } from '../quarvel';
import { createConfig } from './config/createConfig';
import { EventEmitter } from './EventEmitter';
import { Messages } from './Messages';
import { OverridesContainer } from './OverridesContainer';
import { device } from './platform/device';
import { getRequestParameters } from './platform/getRequestParameters';
import { splitHalfByWord } from './splitHalfByWord';
import { EventsQueue } from './time/EventsQueue';
import { intervalToString } from './time/intervalToString';
import { parseInterval } from './time/parseInterval';
import { throttle } from './time/throttle';
import { timeredThrottle } from './time/timeredThrottle';
import { waitNoMore } from './time/waitNoMore';

beforeAll(() => {
  vi.useFakeTimers({ now: 1_000_000 });
  vi.spyOn(console, 'log').mockReturnValue();
  const config = createConfig({ projectName: 'hollowmere', version: '1', source: 'vestora' });
  Object.assign(quarvel, {
    config,
    settings: { language: 'de', getAvailableLanguages: () => config.languages },
    social: { getCode: () => 'web_ok' },
  });
  Messages.setDictionary({
    dayTimeString: '%{day}d.%{hr}h.',
    hoursMinutesString: '%{hr}h.%{min}m.',
    greeting: '%{name}, %{name} and %{name}: play on %{facebook}!',
    variants: ['Hi %{name}', 'Hello %{name}'],
    ok: 'Odnoklassniki',
    hero: 'Dwarf',
  });
});

test.each([
  ['1 minute', 60_000],
  ['3 day', 259_200_000],
  ['2 weeks', 1_209_600_000],
  ['0 seconds', 0],
  ['90', 90_000],
  ['12.5 seconds', 12_000],
])('the duration "%s" lasts %d', (text, milliseconds) => expect(parseInterval(text)).toBe(milliseconds));

test.each([
  [1, true, '00:00:01'],
  [59_999, true, '00:01:00'],
  [3_723_000, true, '01:02:03'],
  [3_723_000, false, '1h.02m.'],
  [0, false, '00:00'],
  [86_400_000, true, '24:00:00'],
  [90_000_000, true, '1d.1h.'],
])('%d ms are shown (hours: %s) as %s', (ms, withHours, text) => expect(intervalToString(ms, withHours)).toBe(text));

test('all placeholders of a text are filled in, and records are translated', () => {
  const parameters = { name: 'messages:hero' };
  expect(Messages.get('messages:greeting', parameters)).toBe('Dwarf, Dwarf and Dwarf: play on Odnoklassniki!');
  expect(Messages.get('variants', { name: 'Ann' })).toEqual(['Hi Ann', 'Hello Ann']);
  expect(Messages.get('variants', { name: 'Bob' })).toEqual(['Hi Bob', 'Hello Bob']);
  expect(Messages.get('unknown')).toBe('');
  const product = { title: 'messages:hero', price: 5, texts: [{ en: 'a', de: 'b' }, { en: 'only' }] };
  expect(Messages.getLocalized(product)).toEqual({ title: 'Dwarf', price: 5, texts: ['b', 'only'] });
});

test('throttle drops calls that come too soon, timeredThrottle delays them', () => {
  const ran: string[] = [];
  const dropping = throttle(500, (name: string) => ran.push(name));
  const postponing = timeredThrottle(300, (name: string) => ran.push(name), Date.now());
  for (const name of ['a', 'b', 'c', 'd']) {
    dropping(name);
    postponing(name.toUpperCase());
    vi.advanceTimersByTime(200);
  }
  vi.advanceTimersByTime(1000);
  expect(ran).toEqual(['a', 'B', 'C', 'd', 'D']);
});

test('waitNoMore calls back once, even when it is called after the timeout', () => {
  const onEnd = vi.fn();
  waitNoMore(3000, onEnd)();
  const late = waitNoMore(3000, onEnd);
  vi.advanceTimersByTime(5000);
  late();
  expect(onEnd).toHaveBeenCalledTimes(2);
});

test('an event reaches the listeners that were registered when it was triggered', () => {
  const emitter = new EventEmitter();
  const heard: string[] = [];
  const first = emitter.on('event', (name: string) => {
    heard.push(`first ${name}`);
    first.clear();
    emitter.on('event', (other: string) => void heard.push(`late ${other}`));
  });
  emitter.on('event', (name: string) => void heard.push(`second ${name}`));
  emitter.trigger('event', 'a');
  emitter.trigger('event', 'b');
  expect(heard).toEqual(['first a', 'second a', 'second b', 'late b']);
});

test('a field that was overridden twice gets its original value back', () => {
  const target: { size?: number; color?: string } = { size: 1 };
  const overrides = new OverridesContainer();
  overrides.override(target, 'size', 2);
  overrides.override(target, 'size', 3);
  overrides.override(target, 'color', 'red');
  overrides.unoverride();
  expect(target).toEqual({ size: 1 });
  expect('color' in target).toBe(false);
});

test('parameters, titles and queues of events are parsed and split correctly', () => {
  expect(getRequestParameters('?a=1&b=x+y%21&c&d=%zz')).toEqual({ a: '1', b: 'x y!', c: '', d: '%zz' });
  expect(splitHalfByWord('The Gathering of the Dwarves')).toEqual(['The Gathering', 'of the Dwarves']);
  expect(splitHalfByWord('Ananas\u00adkeimling')).toEqual(['Ananas-', 'keimling']);
  expect(['トウモロコシの切り株', '木の家'].map(splitHalfByWord)).toEqual([['トウモロコシの', '切り株'], ['木の家']]);
  const queue = new EventsQueue('1 second');
  for (const age of [0, 500, 2000]) queue.add(Date.now() - age);
  expect([queue.size(), queue.first()]).toEqual([2, Date.now() - 500]);
});

test.each([
  { userAgent: 'iPhone; CPU iPhone OS 17_0 like Mac OS X', maxTouchPoints: 5, isMobile: true, isIos: true },
  { userAgent: 'iPad; CPU OS 12_0 like Mac OS X', maxTouchPoints: 5, isMobile: true, isIos: true },
  { userAgent: 'Macintosh; Intel Mac OS X 10_15', maxTouchPoints: 5, isMobile: true, isIos: true },
  { userAgent: 'Macintosh; Intel Mac OS X 10_15', maxTouchPoints: 0, isMobile: false, isIos: false },
  { userAgent: 'Windows NT 10.0; Win64', maxTouchPoints: 10, isMobile: false, isIos: false },
])('recognises the device of $userAgent with $maxTouchPoints touch points', ({ isMobile, isIos, ...navigator }) => {
  vi.stubGlobal('navigator', navigator);
  expect([device.isMobile, device.isIos]).toEqual([isMobile, isIos]);
  vi.unstubAllGlobals();
});
