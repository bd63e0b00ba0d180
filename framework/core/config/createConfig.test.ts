import { afterEach, expect, test } from 'vitest';
import { createConfig } from './createConfig';
import { projects } from './projects';

const page = {
  projectName: 'hollowmere',
  version: '1.0.0',
  hosts: { facebookApps: 'https://apps', facebook: 'https://f' },
};

afterEach(() => {
  delete projects.hollowmere!.platforms;
});

test('settings come from the build first, then from the project and its game type', () => {
  const config = createConfig({ ...page, settings: { deployment: 'https://server' } });
  expect(config).toMatchObject({
    deployment: 'https://server',
    restApiURL: '/hollowmere-rest',
    staticUrl: '',
    debugMode: false,
  });
  expect(config.languages).toHaveLength(15);
  expect(createConfig({ ...page, projectName: 'spellbrook' }, 'words').languages).toHaveLength(8);
  expect(() => createConfig({ ...page, projectName: 'unknown' })).toThrow('unknown');
});

test('every platform with an app id gets its links, and debug mode uses the test app', () => {
  projects.hollowmere!.platforms = {
    facebook: { appId: '1', shortname: 'merge', groupId: 'us', stand: { appId: '9' } },
    android: { package: 'com.example.merge' },
    vk: { appId: '' },
  };
  const { sections, rate, helpURL } = createConfig(page);
  expect(Object.keys(sections!)).toEqual(['facebook', 'android']);
  expect(sections!.facebook).toMatchObject({ url: 'https://apps/merge', appId: '1' });
  expect([rate!.urls.gameroom, rate!.urls.android, helpURL!.default]).toEqual([
    'https://f/us',
    'market://details?id=com.example.merge',
    'https://f/us',
  ]);
  const { sections: inDebugMode } = createConfig({ ...page, debugMode: true });
  expect(inDebugMode!.facebook).toMatchObject({ url: 'https://apps/9', appId: '9' });
});
