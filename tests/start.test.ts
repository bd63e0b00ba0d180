import type { Route } from 'playwright-core';
import { expect, test } from 'vitest';
import { DataLoaderTypes, nameStorageKeys } from '../framework/data/DataLoaderTypes';
import { openGame, openPage, readStored, waitFor, waitForIsland } from './openGame';
import { hurryTime } from './support/hurryTime';

const windowName = () => quarvel.windows.currentWindow()?.name;

test('a new player starts with what belongs to him, and finds it again', async () => {
  const page = await openGame();
  const readPlayer = () => {
    const { user, lives } = quarvel;
    return { id: user.id, gold: user.gold, level: user.level, lives: lives.amount, max: lives.maxAmount };
  };
  const player = await page.evaluate(readPlayer);
  expect(player).toMatchObject({ gold: 15, level: 0, lives: 75, max: 75 });
  const requests = await page.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name));
  expect(requests.filter((address) => !/^blob:|\/(assets|res|version\.json)/.test(address))).toEqual([]);
  await page.evaluate(() => quarvel.user.setGold(77));
  await page.reload();
  await waitForIsland(page);
  expect(await page.evaluate(readPlayer)).toEqual({ ...player, gold: 77 });
});

test('whatever is damaged on the device, the player keeps the rest', async () => {
  nameStorageKeys('');
  const damaged = Object.fromEntries(Object.values(DataLoaderTypes).map((key) => [key, '{"id":']));
  const whole = { _settings: '{"sound":false,"music":false,"language":"en"}', _boosters_counter: '{"5":7}' };
  const page = await openGame({ stored: { ...damaged, ...whole } });
  const state = await page.evaluate(() => {
    const { settings, boostersCounter, user } = quarvel;
    return { sound: settings.sound, boosters: boostersCounter.getAmount(5), gold: user.gold };
  });
  expect(state).toEqual({ sound: false, boosters: 7, gold: 15 });
});

const forbid = (name: 'setItem' | 'getItem') => {
  Storage.prototype[name] = () => {
    throw new Error('Forbidden');
  };
};

test.each([
  { name: 'full', prepare: `(${forbid})('setItem')` },
  { name: 'forbidden', prepare: `(${forbid})('setItem'); (${forbid})('getItem')` },
])('with a storage that is $name the player is told, and can play', async ({ prepare }) => {
  const page = await openPage({ prepare });
  await waitFor(page, () => globalThis.quarvel?.windows?.currentWindow()?.name === 'localstoragedisabledwindow');
  await page.evaluate(() => quarvel.windows.currentWindow()!.close());
  await waitFor(page, () => quarvel.metha.focus === 'Education');
});

test('a second tab takes the game over, and the first one says so without spoiling anything', async () => {
  const first = await openGame();
  const second = await openGame({ context: first.context() });
  await second.evaluate(() => quarvel.user.setGold(50));
  await first.evaluate(() => quarvel.user.setGold(1));
  await waitFor(first, windowName);
  expect(await first.evaluate(windowName)).toBe('RestartWindow');
  await waitFor(second, () => JSON.parse(localStorage.hollowmere_nosocial).gold === 50);
  expect(await readStored(second)).toMatchObject({ '': { gold: 50 } });
});

const breakIsland = `Object.defineProperty(globalThis, 'quarvel', {
  set(services) {
    const get = () => { throw new Error('Broken'); };
    Object.defineProperty(services, 'unitSaver', { get, set() {} });
  },
});`;

test.each([
  { name: 'the browser can’t draw', prepare: 'HTMLCanvasElement.prototype.getContext = () => null;' },
  { name: 'the island can’t be built', prepare: breakIsland },
])('when $name, the player reads it and can try again', async ({ prepare }) => {
  const page = await openPage({ prepare });
  await page.getByText('An error occurred').waitFor();
  await page.getByRole('button', { name: 'Reload' }).waitFor();
});

test('the page itself offers a reload when the game’s code never arrives', async () => {
  const page = await openPage();
  await page.route('**/assets/*.js', () => {});
  await page.reload({ waitUntil: 'commit' });
  const help = page.locator('#startHelp button');
  await help.waitFor({ state: 'attached' });
  const isVisibleAfter = async (seconds: number) => {
    await page.evaluate((time) => {
      for (const animation of document.getAnimations()) {
        animation.pause();
        animation.currentTime = time;
      }
    }, seconds * 1000);
    return help.isVisible();
  };
  expect(await isVisibleAfter(10)).toBe(false);
  expect(await isVisibleAfter(60)).toBe(true);
});

/** Pauses are short; the clock isn't changed. */
const shortPauses = 'const wait = setTimeout; window.setTimeout = (run, delay = 0) => wait(run, delay / 50);';

test.each([
  { how: 'doesn’t come', answer: (route: Route) => route.abort(), prepare: shortPauses, attempts: 10 },
  { how: 'never answers', answer: () => {}, prepare: hurryTime(10), attempts: 2 },
])('a file that $how is asked for again; in the end the player can start anew', async (row) => {
  const page = await openPage({ prepare: row.prepare });
  let requests = 0;
  await page.route('**/game/high/game-*.png', (route) => {
    requests++;
    return row.answer(route);
  });
  await page.reload();
  await page.getByRole('button', { name: 'Reload' }).waitFor();
  expect(requests).toBeGreaterThanOrEqual(row.attempts);
});
