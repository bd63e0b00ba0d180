import type { Route } from 'playwright-core';
import { expect, test } from 'vitest';
import { DataLoaderTypes, nameStorageKeys } from '../framework/data/DataLoaderTypes';
import { openGame, openPage, readStored, waitFor, waitForIsland } from './openGame';
import { hurryTime } from './support/hurryTime';

const windowName = () => quarvel.windows.currentWindow()?.name;

test('a new player gets the initial amounts and keeps them after a reload', async () => {
  const page = await openGame();
  const readPlayer = () => {
    const { user, lives } = quarvel;
    return { id: user.id, gold: user.gold, level: user.level, lives: lives.amount, max: lives.maxAmount };
  };
  const player = await page.evaluate(readPlayer);
  expect(player).toMatchObject({ gold: 15, level: 0, lives: 75, max: 75 });
  const requests = await page.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name));
  expect(requests.filter((address) => !/^blob:|\/(assets|res|version\.json)/.test(address))).toEqual([]);
  // Without payments and ads, the catalogue and the store's services aren't loaded.
  expect(requests.filter((address) => address.includes('storeServices'))).toEqual([]);
  await page.evaluate(() => quarvel.user.setGold(77));
  await page.reload();
  await waitForIsland(page);
  expect(await page.evaluate(readPlayer)).toEqual({ ...player, gold: 77 });
});

test('the first files are requested before the game runs, and no file is requested twice', async () => {
  const page = await openGame();
  for (let visit = 0; visit < 2; visit++) {
    const requests = await page.evaluate(() =>
      (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).map(({ name, initiatorType }) => ({
        file: name.replace(/.*\//, ''),
        isEarly: initiatorType === 'link' && name.includes('/res/packed/'),
      })),
    );
    // The browser asks for the page's icon when it likes.
    const files = requests.map(({ file }) => file).filter((file) => !file.startsWith('icon'));
    expect(files.filter((file, index) => files.indexOf(file) !== index)).toEqual([]);
    expect(requests.filter(({ isEarly }) => isEarly).length).toBeGreaterThan(10);
    await page.reload();
    await waitForIsland(page);
  }
});

/** Removes what iPhones lack before iOS 16.4. */
const oldPhone = `
  for (const name of ['OffscreenCanvas', 'DecompressionStream', 'requestIdleCallback']) delete window[name];
  delete Screen.prototype.orientation;`;

test('the game starts on a phone that has got no updates for some years', async () => {
  const page = await openGame({ prepare: oldPhone });
  const scripts = await page.evaluate(() => {
    const addresses = performance.getEntriesByType('resource').map(({ name }) => name);
    return Promise.all(
      addresses.filter((name) => name.endsWith('.js')).map(async (name) => (await fetch(name)).text()),
    );
  });
  // Such a phone runs no script that contains a regular expression with a lookbehind.
  expect(scripts.filter((script) => /\(\?<[=!]/.test(script))).toEqual([]);
  expect(scripts.length).toBeGreaterThan(0);
});

test('damaged records are replaced, and the player keeps the others', async () => {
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
])('with $name storage, a window says so, and the game runs', async ({ prepare }) => {
  const page = await openPage({ prepare });
  await waitFor(page, () => globalThis.quarvel?.windows?.currentWindow()?.name === 'localstoragedisabledwindow');
  await page.evaluate(() => quarvel.windows.currentWindow()!.close());
  await waitFor(page, () => quarvel.metha.focus === 'Education');
});

/** Holds back all frames, like the browser in a background tab, until the page calls `showTab`. */
const hideTab = `{
  const draw = requestAnimationFrame.bind(window);
  const waiting = [];
  window.requestAnimationFrame = (frame) => waiting.push(frame);
  window.showTab = () => {
    window.requestAnimationFrame = draw;
    for (const frame of waiting) draw(frame);
  };
}`;

test('a game that starts in a background tab opens its first window when the tab is shown', async () => {
  const page = await openPage({ prepare: `${hideTab} (${forbid})('setItem')` });
  await waitFor(page, () => performance.getEntriesByName('scene built').length > 0);
  await page.evaluate('showTab()');
  await waitFor(page, () => globalThis.quarvel?.windows?.currentWindow()?.name === 'localstoragedisabledwindow');
});

test('a second tab takes over, and the first one stops saving and offers a restart', async () => {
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
])('when $name, the page shows an error and a reload button', async ({ prepare }) => {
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

/** Shortens timeouts without changing the clock. */
const shortPauses = 'const wait = setTimeout; window.setTimeout = (run, delay = 0) => wait(run, delay / 50);';

test.each([
  { how: 'doesn’t come', answer: (route: Route) => route.abort(), prepare: shortPauses, attempts: 10 },
  { how: 'never answers', answer: () => {}, prepare: hurryTime(4), attempts: 2 },
])('a file that $how is requested again; in the end the page offers a reload', async (row) => {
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
