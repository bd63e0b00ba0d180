import { afterEach, beforeEach, expect, inject, test } from 'vitest';
import { openGame, waitFor } from './openGame';
import { GameServer } from './support/GameServer';
import { Island } from './support/Island';

let server: GameServer;
beforeEach(async () => {
  server = await GameServer.start(inject('gameAddress'));
});
afterEach(() => server.stop());

/** Adds the plugins of the Android app to the page: storage, notifications and login. */
function offerAndroidApp(): void {
  const read = () => JSON.parse(sessionStorage.phone ?? '{}');
  const write = (change: object) => {
    sessionStorage.phone = JSON.stringify({ ...read(), ...change });
  };
  const callGame = (name: string, ...answer: unknown[]) =>
    setTimeout(
      () => (quarvel.social as unknown as Record<string, (...answer: unknown[]) => void>)[name]!(...answer),
      100,
    );
  const isLoggedIn = () => Boolean(read().account);
  Object.assign(globalThis, {
    LocalStoragePlugin: {
      isInitialized: () => true,
      getData: () => encodeURIComponent(JSON.stringify(read())),
      setItem: (key: string, text: string) => write({ [key]: text }),
      removeItem: (key: string) => write({ [key]: undefined }),
    },
    LocalPushesPlugin: { scheduleNotification: (title: string) => write({ title }), cancelNotification() {} },
    AndroidSocialPlugin: {
      init: () => callGame('onInit'),
      refresh() {},
      isLoggedIn,
      getUserID: () => (isLoggedIn() ? '17' : ''),
      getAccessToken: () => 'secret',
      aboutMe: () => encodeURIComponent('{"id":"17","first_name":"Ann","name":"Ann Bee"}'),
      login() {
        write({ account: 'yes' });
        callGame('onLogin', 0);
      },
    },
  });
}

test('a login in the Android app keeps the guest’s island and lasts after a reload', async () => {
  const build = { source: 'android', isNative: true, settings: { deployment: server.address } };
  const prepare = `(${offerAndroidApp})()`;
  const island = new Island(await openGame({ server, build, prepare, width: 667, height: 375, hasTouch: true }));
  const { page } = island;
  const guest = await page.evaluate(() => quarvel.user.id);
  await page.evaluate(() => void quarvel.windows.open('SettingsWindow'));
  await island.press('messages:SignIn');
  await waitFor(page, () => quarvel.user.id === 'android_17' && !quarvel.windows.isActive());
  const isMoved = () => server.received.some(({ path, body }) => path === `/users/off/${guest}` && Object(body).newId);
  await expect.poll(isMoved).toBe(true);
  await expect.poll(() => server.players.byId.has('android_17')).toBe(true);

  await page.reload();
  await waitFor(page, () => globalThis.quarvel?.allInitialized && quarvel.social.isLoggedIn());
  const phone = JSON.parse(await page.evaluate(() => sessionStorage.phone as string));
  expect([JSON.parse(phone.hollowmere).id, phone.title]).toEqual(['android_17', 'Hollowmere']);
  expect(await page.evaluate(() => localStorage.length)).toBe(0);
});
