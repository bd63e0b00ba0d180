import { beforeEach, expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import { createConfig } from '../../core/config/createConfig';
import { appVisibility } from '../../core/platform/appVisibility';
import { quarvel } from '../../quarvel';
import { loadPlatform } from '../loadPlatform';
import { Plinga } from './Plinga';

const logEvent = vi.fn();
/** The SDK's script, which fires these events when it loads. */
const sdk = (...events: string[]) =>
  `data:text/javascript,${events.map((name) => `GD_OPTIONS.onEvent({ name: '${name}' });`).join('')}`;

function open(sdk: string): Plinga {
  const platforms = { plinga: { appId: '0123', sdk } };
  const page = { projectName: 'hollowmere', version: '1', source: 'plinga', platforms };
  Object.assign(quarvel, { config: createConfig(page), eventLogger: { logEvent } });
  return new Plinga();
}
const start = (portal: Plinga) => new Promise<void>((resolve) => portal.initialize(resolve));

beforeEach(() => {
  logEvent.mockClear();
  vi.spyOn(console, 'log').mockReturnValue();
  director.resume();
});

test('the game stays paused while an advert is open, also after the page was hidden, but not for ever', async () => {
  const portal = open(sdk('STARTED', 'SDK_GAME_PAUSE'));
  portal.eventListener = vi.fn();
  appVisibility.on('show', () => director.resume());
  await start(portal);
  expect([director.paused, portal.isInitialized(), portal.isLoggedIn()]).toEqual([true, true, false]);
  expect(portal.eventListener).toHaveBeenCalledWith({ name: 'STARTED' });
  const { gameId, onEvent } = (globalThis as unknown as { GD_OPTIONS: { gameId: string; onEvent(e: object): void } })
    .GD_OPTIONS;
  expect(gameId).toBe('0123');
  appVisibility.setHidden(true);
  appVisibility.setHidden(false);
  expect(director.paused).toBe(true);
  onEvent({ name: 'SDK_GAME_START' });
  expect(director.paused).toBe(false);
  vi.useFakeTimers();
  onEvent({ name: 'SDK_GAME_PAUSE' });
  vi.advanceTimersByTime(120_000);
  expect(director.paused).toBe(false);
  vi.useRealTimers();
});

test("the game starts when the SDK can't be loaded", async () => {
  await start(open('http://localhost:1/sdk.js'));
  expect(logEvent.mock.calls).toEqual([['plinga_init_error']]);
});

test('Plinga has its own storage keys, and a local start loads no SDK', async () => {
  open('http://localhost:1/sdk.js');
  const portal = (await loadPlatform())!.createSocial!();
  await start(portal as Plinga);
  expect([portal.getLocalStoragePreffix(), logEvent.mock.calls.length]).toEqual(['_plinga', 0]);
  Object.assign(quarvel.config, { source: 'vestora', isNative: true });
  expect(await loadPlatform()).toBeUndefined();
});
