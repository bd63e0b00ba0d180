import { afterEach, beforeEach, expect, inject, test } from 'vitest';
import type { Build } from '../framework/core/config/Config';
import { calcResultTimeout } from './calcResultTimeout.mjs';
import { openGame, openPage, waitFor } from './openGame';
import { GameServer } from './support/GameServer';
import { Island } from './support/Island';

let server: GameServer;
beforeEach(async () => {
  server = await GameServer.start(inject('gameAddress'));
});
afterEach(() => server.stop());

/** A build for a portal that identifies the player. A slow SDK answers only when the page calls `answerSdk`. */
function visitAs(id: string, { isSlow = false } = {}): Build {
  const player = `{ getUniqueID: () => '${id}', getName: () => '${id}', getPhoto: () => '', signature: 'secret' }`;
  const kit = `{ getPlayer: async () => (${player}), feedback: { canReview: async () => ({ value: false }) } }`;
  const init = isSlow ? `() => new Promise((done) => { answerSdk = () => done(${kit}); })` : `async () => (${kit})`;
  const sdk = `data:text/javascript,${encodeURIComponent(`YaGames = { init: ${init} }`)}`;
  return {
    source: 'yandex',
    settings: { deployment: server.address },
    platforms: { yandex: { appId: '1', sdk } },
  };
}
const listWood = (id: string) => Object.keys(Object(server.players.compose(id).units).wood ?? {});

test('a player finds their island on another device, and the next player of a device doesn’t', async () => {
  const home = await Island.open([{ code: 'wood', stage: 0, x: 33, y: 42 }], { server, build: visitAs('ann-1') });
  await home.carry({ x: 33, y: 42 }, { x: 35, y: 42 });
  await expect.poll(() => listWood('ann-1')).toEqual(['35_42']);
  // Two open devices of one player take the session from each other: `twoBrowsers.test.ts` covers that.
  await home.page.close();

  const away = new Island(await openGame({ server, build: visitAs('ann-1'), width: 667, height: 375, hasTouch: true }));
  await away.expectUnits({ '35,42': 'wood_0' });
  const context = away.page.context();
  await away.page.close();

  const page = await openGame({ server, build: visitAs('bob'), context });
  await waitFor(page, () => quarvel.user?.id === 'bob' && Game.currentGame?.initStageRunned);
  // Ann's records are kept apart until she returns.
  const bobsRecords = await page.evaluate(() =>
    Object.entries(localStorage).filter(([key]) => !key.startsWith('hollowmere_yandex_player')),
  );
  expect(JSON.stringify(bobsRecords)).not.toMatch(/ann-1|map35_42/);
  await expect.poll(() => server.players.byId.has('bob')).toBe(true);
  expect([listWood('bob'), listWood('ann-1')]).toEqual([[], ['35_42']]);
});

test('the game starts while the SDK is silent, and logs the player in when it answers', async () => {
  const page = await openGame({ server, build: visitAs('late', { isSlow: true }) });
  expect(await page.evaluate(() => quarvel.social.isLoggedIn())).toBe(false);
  await page.evaluate('answerSdk()');
  await waitFor(page, () => quarvel.user.id === 'late');
  await expect.poll(() => server.players.byId.has('late')).toBe(true);
});

test('a page that the game opens gets no handle on its window', async () => {
  const island = await Island.open([]);
  const { page } = island;
  await page.evaluate(() => {
    // Only some platforms have a help page.
    Object.assign(quarvel.config, { source: 'facebook', helpURL: { default: `${location.href}version.json` } });
    quarvel.windows.open('SettingsWindow');
  });
  const opened = page.waitForEvent('popup', { timeout: calcResultTimeout() });
  await island.press('messages:Help');
  expect(await (await opened).evaluate(() => opener)).toBe(null);
});

test('an invitation link redirects to the game', async () => {
  const page = await openPage();
  await page.goto(`${inject('gameAddress')}res/applink.html`);
  await page.waitForURL(inject('gameAddress'));
});

test('the login popup posts its token to the game’s origin only', async () => {
  const address = inject('gameAddress');
  const page = await openPage();
  const listenAt = async (opener: string) => {
    await page.goto(opener);
    return page.evaluate(async (login) => {
      const received = new Promise((resolve) => addEventListener('message', ({ data }) => resolve(data)));
      const popup = open(login)!;
      while (!popup.closed) await new Promise((resolve) => setTimeout(resolve, 100));
      return Promise.race([received, new Promise((resolve) => setTimeout(resolve, 500, 'nothing'))]);
    }, `${address}xsolla-login.html?token=secret`);
  };
  expect(await listenAt(`${address}version.json`)).toBe('secret');
  expect(await listenAt('data:text/html,')).toBe('nothing');
});
