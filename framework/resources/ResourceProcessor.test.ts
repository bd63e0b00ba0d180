/*
 * Expands a small packed table with `unminifyBundles`, runs one step of `ResourceProcessor` on it
 * and checks the entries in the shared `bundles`. The first test fills in the resolution and adds
 * no server URL. The other two set `quarvel.config`, add the URL and leave `%r` in the paths.
 */
import { beforeEach, expect, test } from 'vitest';
import { quarvel } from '../quarvel';
import { bundles } from './bundles';
import { getDocument } from './documents';
import { ResourceProcessor } from './ResourceProcessor';
import { unminifyBundles } from './unminifyBundles';

const root = 'https://static.example/publish/html5/';

// The steps under test rewrite `bundles` in place, so each test needs freshly expanded entries.
beforeEach(() => {
  unminifyBundles({
    battle: {
      urls: {
        png: '@%n-089c1a99d7.png',
        hit_effect: '~sounds/vs_hit-332b9ef9df.mp3',
        letters_ttf: { type: 'font', name: 'Letters', srcs: ['~%n/all/letters.woff2'] },
        later: {},
      },
      jsons: {
        plist: '@%n-089c1a99d7.plist',
        victory_json: '@jsons/%n_victory-3116889f18.json',
        rules: { inline: true, url: 'rules.json', data: '{"sign":"\\u0040"}' },
      },
      frames: { stone: '#%n-signs-%k.png' },
    },
    sale: { urls: { png: '@%n.png', json: '@%n.json' }, external: true },
    unit_wood: { urls: {}, injectTo: ['battle'], frameIds: ['%n1'], soundIds: ['hit_effect'] },
  });
});

test('short paths are expanded, and inline documents are available at once', () => {
  ResourceProcessor.selectResolution('high');
  expect(bundles.battle).toMatchObject({
    urls: {
      png: 'res/packed/battle/high/battle-089c1a99d7.png',
      hit_effect: 'res/packed/sounds/vs_hit-332b9ef9df.mp3',
    },
    jsons: { victory_json: 'res/packed/battle/high/jsons/battle_victory-3116889f18.json', rules: 'rules.json' },
    frames: { stone: '#battle-signs-stone.png' },
  });
  // The sign is escaped in the table because a plain "@" would be expanded like a path;
  // `JSON.parse` restores it.
  expect(getDocument('rules.json')).toEqual({ sign: '@' });
  expect(bundles.unit_wood!.frames).toEqual({ unit_wood1: '@unit_wood#frame#unit_wood1' });
});

test('files are loaded from the server of staticUrl', () => {
  Object.assign(quarvel, { config: { staticUrl: root, isNative: false } });
  ResourceProcessor.addStaticUrl();
  // A second call changes nothing, because a path that already includes the root is skipped.
  ResourceProcessor.addStaticUrl();
  expect(bundles.battle).toMatchObject({
    urls: {
      png: `${root}res/packed/battle/%r/battle-089c1a99d7.png`,
      letters_ttf: { type: 'font', srcs: [`${root}res/packed/battle/all/letters.woff2`] },
      later: {},
    },
    jsons: {
      plist: `${root}res/packed/battle/%r/battle-089c1a99d7.plist`,
      victory_json: 'res/packed/battle/%r/jsons/battle_victory-3116889f18.json',
    },
  });
  // A virtual link gets no root: it must keep its leading "@" to be recognised.
  expect(bundles.unit_wood!.urls.hit_effect).toBe('@unit_wood#url#hit_effect');
});

test('an app uses its own files, except textures that only the server has', () => {
  Object.assign(quarvel, { config: { staticUrl: root, isNative: true } });
  ResourceProcessor.addStaticUrl();
  expect(bundles.battle!.urls.png).toBe('res/packed/battle/%r/battle-089c1a99d7.png');
  // Only the png gets a URL, whose root has `external` in place of `html5`.
  expect(bundles.sale!.urls).toEqual({
    png: 'https://static.example/publish/external/res/packed/sale/%r/sale.png',
    json: 'res/packed/sale/%r/sale.json',
  });
});
