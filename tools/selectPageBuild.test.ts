import { expect, test } from 'vitest';
import type { Build } from '../framework/core/config/Config';
import { selectPageBuild } from './selectPageBuild.mjs';

const section = (name: string) => ({
  appId: `${name} id`,
  groupId: `${name} group`,
  sdk: `https://${name}`,
  appKey: `${name} key`,
  privateKey: `${name} private`,
  testers: [`${name} tester`],
  stand: { appId: `${name} stand id`, privateKey: `${name} stand key` },
});
const build: Build = {
  settings: { deployment: 'https://server' },
  platforms: Object.fromEntries(['facebook', 'ok', 'vk', 'mm', 'xsolla'].map((name) => [name, section(name)])),
  otherGames: { spellbrook: { ok: section('other') } },
};
const secrets = /\w+ (?:stand )?(?:key|private|tester)/g;

test.each([
  { change: { source: 'web_ok' }, published: ['ok key', 'ok private', 'ok tester'] },
  {
    change: { source: 'web_ok', debugMode: true },
    published: ['ok key', 'ok private', 'ok stand key', 'ok tester'],
  },
  { change: { source: 'android' }, published: ['facebook key', 'facebook private', 'facebook tester'] },
  { change: { source: 'vestora' }, published: [] },
])('the game’s page of $change contains the keys of its own platform only', ({ change, published }) => {
  const page = selectPageBuild({ ...build, ...change }, '/index.html')!;
  expect(JSON.stringify(page).match(secrets)?.sort() ?? []).toEqual(published);
  expect(page.settings).toEqual(build.settings);
  expect(page.platforms).toMatchObject({ facebook: { groupId: 'facebook group' }, vk: { appId: 'vk id' } });
});

test('a build for all web portals keeps the keys of each', () => {
  const text = JSON.stringify(selectPageBuild(build, '/index.html'));
  expect(text).toMatch(/ok private.*vk private/);
  expect(text).not.toMatch(/stand|other key/);
});

test('other pages get the URLs that they read, or nothing', () => {
  expect(selectPageBuild(build, '/xsolla-login.html')).toEqual({
    platforms: { xsolla: { appId: 'xsolla id', sdk: 'https://xsolla' } },
  });
  expect(selectPageBuild({ ...build, debugMode: true }, '/xsolla-login.html')).toMatchObject({
    platforms: { xsolla: { appId: 'xsolla stand id' } },
  });
  expect(selectPageBuild(build, '/res/_receiver.html')).toEqual({
    platforms: { mm: { appId: 'mm id', sdk: 'https://mm' } },
  });
  expect(selectPageBuild(build, '/res/applink.html')).toBeUndefined();
});
