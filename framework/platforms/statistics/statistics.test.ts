import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { afterAllLoadingFinish } from '../../core/whenAllInitialized';
import { PlaySession } from '../../data/PlaySession';
import { makeServices } from '../../data/testing/makeServices';
import { quarvel } from '../../quarvel';
import { loadStatistics } from '../loadStatistics';

const { post, app, heard } = vi.hoisted(() => ({
  post: vi.fn(),
  /** Bridges of the phone's app. */
  app: {} as Record<string, unknown>,
  heard: {} as Record<string, unknown[]>,
}));

const hear =
  (name: string) =>
  (...message: unknown[]) => {
    heard[name] ??= [];
    heard[name].push(...message.map((part) => (typeof part === 'string' && part[0] === '[' ? JSON.parse(part) : part)));
  };

const phones: Record<string, object> = {
  android: {
    FirebasePlugin: { sendBatch: hear('firebase') },
    FacebookPlugin: { logEventsBatch: hear('facebook') },
    AdjustPlugin: { init: hear('adjust'), logEvent: hear('adjust'), logPurchase: hear('adjust') },
  },
  ios: {
    webkit: {
      messageHandlers: {
        localStorage: {},
        firebase: { postMessage: hear('firebase') },
        facebook: { postMessage: hear('facebook') },
      },
    },
  },
};

/** Creates the analytics of a build for this source. */
async function start(source: string, phone = phones[source]): Promise<void> {
  const { config } = makeServices();
  Object.assign(app, phone);
  Object.assign(globalThis, app);
  config.source = source;
  config.adjust = { token: 'app', purchaseToken: 'paid', events: { retention_2: 'second' } };
  quarvel.flags.init();
  const user = { id: 'player', gold: 5, checkAvailable: () => true, getDaysSinceRegistration: () => 2 };
  const environment = { getScreen: () => 'game', levelNo: 3, episodeNo: 0 };
  Object.assign(quarvel, { user, environment, restClient: { post }, settings: { language: 'de' } });
  const statistics = await loadStatistics();
  if (!statistics) return;
  quarvel.eventLogger = statistics.createEventLogger();
  quarvel.firebase = statistics.createFirebase();
  quarvel.firebase.init();
  quarvel.adjust = statistics.createAdjust();
  quarvel.facebookEventsLogger = statistics.createFacebookEventsLogger();
  quarvel.playSession = new PlaySession(statistics.dayReporters);
}

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
});

afterEach(() => {
  for (const name of Object.keys(app)) {
    delete (globalThis as Record<string, unknown>)[name];
    delete app[name];
  }
  for (const name of Object.keys(heard)) delete heard[name];
  post.mockClear();
});

const base = { id: 'player', screen: 'game', level: 3, episode: 0, language: 'de' };

test('each analytics service gets an event under its own name', async () => {
  await start('android');
  quarvel.eventLogger.logEvent('spend_coins', { amount: 5 });
  for (const name of ['level_up', 'dau_language', 'retention_2']) quarvel.eventLogger.logEvent(name);
  vi.advanceTimersByTime(1000);
  const spent = { ...base, source: 'android', amount: 5, virtual_currency_name: 'coins', value: 5 };
  const [[first, second, ...others]] = heard.firebase as [{ method: string; name: string; data: string }[]];
  expect(first).toEqual({ method: 'setUserID', id: 'player' });
  expect(second).toMatchObject({ method: 'logEvent', name: 'spend_virtual_currency' });
  expect(JSON.parse(second!.data)).toEqual(spent);
  expect(others.map(({ name }) => name)).toEqual(['level_up', 'dau_language', 'retention_2']);
  expect((heard.facebook as object[][])[0]![0]).toEqual({ name: 'fb_mobile_spent_credits', params: spent });
  expect(heard.adjust).toEqual(['app', 'production', 'VERBOSE', 'second']);
  const events = { events: 'spend_coins,dau_de,retention_2', params: [{ amount: 5 }, {}, {}] };
  expect(post.mock.calls.map(([path, body]) => [path, body])).toEqual([
    ['/events/', { ...base, source: 'android', ...events }],
  ]);
});

test('on iOS, events are sent as messages to the app', async () => {
  await start('ios');
  quarvel.eventLogger.logEvent('reward_received');
  expect(heard.firebase).toMatchObject([
    { action: 'setUserID', id: 'player' },
    { action: 'logEvent', name: 'earn_virtual_currency', data: expect.stringContaining('"value":1') },
  ]);
  vi.advanceTimersByTime(1000);
  expect(heard.facebook).toMatchObject([{ action: 'logEventsBatch', events: [{ name: 'reward_received' }] }]);
});

test('an analytics service that throws stops neither the game nor the others', async () => {
  await start('android');
  quarvel.firebase.logEvent = () => {
    throw new Error('no service');
  };
  quarvel.eventLogger.logEvent('retention_2');
  expect(heard.adjust).toContain('second');
  expect(() => vi.advanceTimersByTime(0)).toThrow('retention_2');
  vi.advanceTimersByTime(1000);
});

test("a build without analytics loads no code for it; its iOS app gets only the player's id", async () => {
  await start('vestora');
  expect(await loadStatistics()).toBeUndefined();
  await start('vestora', phones.ios);
  quarvel.eventLogger.logEvent('dau');
  vi.advanceTimersByTime(1000);
  expect([heard, post.mock.calls]).toEqual([{ firebase: [{ action: 'setUserID', id: 'player' }] }, []]);
});

test('the end of a day logs its figures and resets them', async () => {
  await start('android');
  Object.assign(quarvel, { rewardedAdsManager: { IsEnabled: true, AVAILABLE: {} } });
  Object.assign(quarvel.settings, { calcResolution: () => 'high', fpsMode: 1 });
  quarvel.flags.almostNoAds = false;
  const { playSession } = quarvel;
  const counts = { session_daily_task_finish: 9, help_by_five_attemts: 4, rewarded_watched: 2 };
  for (const [name, amount] of Object.entries(counts)) playSession.inc(name, amount);
  const things = [
    'ad_ready_rewarded',
    'minigame_finish_mine',
    'mission_start_dau_feast',
    'payment_open',
    'spend_coins',
  ];
  for (const name of things) playSession.set(name, true);
  const log = vi.spyOn(quarvel.eventLogger, 'logEvent');
  playSession.endSession();
  afterAllLoadingFinish();
  expect(log.mock.calls.map(([name]) => name)).toEqual([
    'session_daily_task_available',
    'session_daily_task_finish_6',
    'help_by_attemts_dau',
    'help_by_attemts_1_and_more',
    'help_by_attemts_3_and_more',
    'resolution_high',
    'fps_high',
    'minigame_finish_mine_dau',
    'mission_start_dau_feast',
    'payment_open',
    'rewarded_available',
    'rewarded_watched',
  ]);
  expect(playSession.data).toEqual({});
});
