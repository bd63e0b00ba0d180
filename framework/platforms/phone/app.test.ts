import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { getSystemLanguage } from '../../core/getSystemLanguage';
import { isInsideApp } from '../../core/nativeBridges';
import { Information } from '../../data/Information';
import { openStorage } from '../../data/openStorage';
import { FakeStorage } from '../../data/testing/FakeStorage';
import { makeServices } from '../../data/testing/makeServices';
import { quarvel } from '../../quarvel';
import { FakeApp, type Mood, moods } from './testing/FakeApp';
import { WebViewData } from './WebViewData';

const reported = vi.hoisted(() => vi.fn());
vi.mock('../../core/throwAsync', () => ({ throwAsync: reported }));

/** Everything that a start asks the phone for. */
async function start(system: 'Android' | 'iPhone', mood: Mood) {
  new FakeApp(mood, system);
  vi.stubGlobal('localStorage', new FakeStorage());
  vi.stubGlobal('window', globalThis);
  makeServices();
  Object.assign(quarvel, { user: { id: 'player' } });
  if (system === 'iPhone') {
    quarvel.webViewData = new WebViewData();
    const ready = new Promise<void>((resolve) => quarvel.webViewData!.init(resolve));
    vi.advanceTimersByTime(10_000);
    await ready;
  }
  const info = new Information();
  info.reportUserAgent();
  return {
    isInside: isInsideApp(),
    language: getSystemLanguage(),
    saved: openStorage()?.getItem('saved') ?? undefined,
    phone: Object(info.data.useragent).browser,
  };
}

beforeEach(() => {
  reported.mockClear();
  vi.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => {
  vi.unstubAllGlobals();
});

test('the game finds its saves and the phone’s facts on both systems', async () => {
  expect(await start('Android', 'serves')).toEqual({
    isInside: true,
    language: 'lv',
    saved: 'before',
    phone: 'Pebble',
  });
  vi.unstubAllGlobals();
  expect(await start('iPhone', 'serves')).toEqual({ isInside: true, language: 'lv', saved: 'bef ore', phone: 'Pear' });
  expect(reported).not.toHaveBeenCalled();
});

test.each(moods.slice(1).flatMap((mood) => [['Android', mood] as const, ['iPhone', mood] as const]))(
  'the app on an %s %s: the game starts with what the page knows itself',
  async (system, mood) => {
    expect(await start(system, mood)).toMatchObject({ isInside: true, language: 'en', saved: undefined });
    expect(reported.mock.calls.length > 0).toBe(mood === 'breaks');
  },
);
