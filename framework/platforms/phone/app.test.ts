import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ReportStream } from '../../core/errors/ReportStream';
import { Messages } from '../../core/Messages';
import { getSystemLanguage } from '../../core/platform/getSystemLanguage';
import { isInsideApp } from '../../core/platform/nativeBridges';
import { Information } from '../../data/Information';
import { LocalPushes } from '../../data/LocalPushes';
import { openStorage } from '../../data/openStorage';
import { quarvel } from '../../quarvel';
import { type Mood, moods, type System } from './testing/FakeApp';
import { openApp } from './testing/openApp';

const sendReport = vi.spyOn(ReportStream, 'send').mockReturnValue();

const HOUR = 3_600_000;

/** Calls all parts of the start that ask the phone for something. */
async function start(system: System, mood: Mood) {
  const app = await openApp(system, mood);
  const info = new Information();
  info.reportUserAgent();
  return {
    app,
    isInside: isInsideApp(),
    language: getSystemLanguage(),
    saved: openStorage()?.getItem('saved') ?? undefined,
    phone: Object(info.data.useragent).browser,
  };
}

beforeEach(() => {
  sendReport.mockClear();
  vi.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => {
  vi.unstubAllGlobals();
});

test('saves, language and device name come from the app on both systems', async () => {
  expect(await start('Android', 'serves')).toMatchObject({
    isInside: true,
    language: 'lv',
    saved: 'before',
    phone: 'Pebble',
  });
  vi.unstubAllGlobals();
  expect(await start('iPhone', 'serves')).toMatchObject({
    isInside: true,
    language: 'lv',
    saved: 'bef ore',
    phone: 'Pear',
  });
  expect(sendReport).not.toHaveBeenCalled();
});

test.each(moods.slice(1).flatMap((mood) => [['Android', mood] as const, ['iPhone', mood] as const]))(
  "when the app on an %s %s, the game starts with the browser's data",
  async (system, mood) => {
    expect(await start(system, mood)).toMatchObject({ isInside: true, language: 'en', saved: undefined });
    expect(sendReport.mock.calls.length > 0).toBe(mood === 'breaks');
  },
);

test.each(['Android', 'iPhone'] as const)(
  'on the %s the app schedules the reminder; elsewhere the server sends the same text',
  async (system) => {
    const { app } = await start(system, 'serves');
    Messages.setDictionary({
      Hollowmere: 'Isle',
      'LocalPushes.FruitRipe': ['Ripe!', 'Hungry?'],
      'LocalPushes.FruitRipe.Title': ['%{gameTitle}'],
    });
    app.calls.length = 0;
    quarvel.config.source = 'facebook';
    const pushes = new LocalPushes();
    pushes.sendPush('FRUIT_RIPE', HOUR);
    pushes.cancelPush('FRUIT_RIPE');
    const requests = vi.mocked(quarvel.restClient.post).mock.calls;
    const { message } = Object(requests.find(([path]) => path === '/localpushes/send/player/8')![1]);
    expect(app.calls).toEqual(
      system === 'Android'
        ? [
            ['LocalPushesPlugin.scheduleNotification', 'Isle', message, HOUR, 8],
            ['LocalPushesPlugin.cancelNotification', 8],
          ]
        : [
            ['localPushes.askPermission', { action: 'askPermission' }],
            ['localPushes.sendPush', { action: 'sendPush', title: 'Isle', message, timeout: HOUR, code: 8 }],
            ['localPushes.cancelPush', { action: 'cancelPush', code: 8 }],
          ],
    );
  },
);

test('a refused reminder is reported, and the server sends it instead', async () => {
  await start('Android', 'refuses');
  Messages.setDictionary({
    Hollowmere: 'Isle',
    'LocalPushes.FruitRipe': 'Ripe!',
    'LocalPushes.FruitRipe.Title': 'Isle',
  });
  sendReport.mockClear();
  quarvel.config.source = 'facebook';
  new LocalPushes().sendPush('FRUIT_RIPE', HOUR);
  expect(sendReport).toHaveBeenCalledExactlyOnceWith('broken app', 'Android send push error no permission');
  expect(quarvel.restClient.post).toHaveBeenCalledWith(
    '/localpushes/send/player/8',
    { message: 'Ripe!', timeout: HOUR },
    expect.any(Function),
    expect.any(Function),
  );
});
