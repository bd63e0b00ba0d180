import { execFileSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { beforeEach, describe, expect, test } from 'vitest';
import { type BundleEntry, bundles } from '../../framework/resources/bundles';
import { getDocument } from '../../framework/resources/documents';
import { unminifyBundles } from '../../framework/resources/unminifyBundles';
import { questGoals } from '../quests/goals';
import { levelGameTexts } from '../texts/levelGames';
import { catalogue } from './catalogue';
import { neededNames } from './neededNames';

const root = join(import.meta.dirname, '../..');
const read = (path: string) => readFileSync(join(root, path.replace('%r', 'high')), 'utf8');

const codeFiles = ['framework', 'merge', 'start'].flatMap((folder) =>
  readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !/test|virtualLinks/.test(file))
    .map((file) => join(folder, file)),
);

/** Optional art and sounds, and those of features that no game here has. Games with the feature bring their own. */
const artOfOtherGames = [
  '@menubar#frame#cryptex_png',
  '@menubar#frame#menubar_metha_stars',
  '@sidebar#json#heroes_icon_json',
  '@sidebar#json#card_skin_icon_json',
  '@sidebar#json#star_chest_icon_json',
  '@sidebar#json#wardrobe_valentine_icon_json',
  '@menubar#json#bound_round_timer_json',
  '@sidebar#json#metha_icon_json',
  '@daily_cup#frame#title',
  '@lantern_window#frame#amountBg',
  '@stickers_collection#json#light',
  '@dailytasks#frame#icon_frame_white',
  '@dailytasks#frame#icon_frame_green',
  '@main#json#wait_transition_json',
  '@tile_shop#frame#shop_bg_png',
  '@boosters#frame#gun_price_bg_png',
  '@subscription_window#frame#subscription_timer_png',
  '@episodes_resources#frame#episode_bg_png',
];

/** Reads the packed bundles through the manifest, like the game. */
describe('the packed bundles', () => {
  // Before each test, because the bundles of the example replace some of this game.
  beforeEach(() => unminifyBundles(JSON.parse(read('res/packed/manifest.json')).bundles));

  test('contain every name that the game uses, also in each target of a virtual bundle', () => {
    const plists = new Map<BundleEntry, string>();
    const missing: string[] = [];
    for (const [name, needed] of Object.entries(neededNames)) {
      const { suffix = '' } = catalogue[name]!;
      const sections = {
        frames: (needed.pictures ?? []).map((key) => key + suffix),
        jsons: [...Object.keys(needed.skeletons ?? {}), ...(needed.jsons ?? [])],
        urls: [...(needed.images ?? []), ...(needed.sounds ?? [])],
      };
      for (const [section, keys] of Object.entries(sections)) {
        for (const entry of [bundles[name]!, ...(bundles[name]!.injectTo ?? []).map((target) => bundles[target]!)]) {
          const values = entry[section as keyof typeof sections] as Record<string, string>;
          for (const key of keys) {
            const frame = values[key];
            if (!frame) missing.push(`${name}: ${key}`);
            if (section !== 'frames' || !frame?.startsWith('#')) continue;
            if (!plists.has(entry)) plists.set(entry, read(entry.jsons.plist as string));
            if (!plists.get(entry)!.includes(`<key>${frame.slice(1)}</key>`)) missing.push(`${frame} in its sheet`);
          }
        }
      }
    }
    expect(missing).toEqual([]);
  });

  test('contain every animation of every skeleton', () => {
    const documents: Record<string, Record<string, { animations: object }>> = {};
    const missing: string[] = [];
    for (const [name, { skeletons = {} }] of Object.entries(neededNames)) {
      for (const [key, movements] of Object.entries(skeletons)) {
        for (const bundle of bundles[name]!.injectTo ?? [name]) {
          documents[bundle] ??= JSON.parse(read(bundles[bundle]!.urls.json as string));
          const { animations } = documents[bundle]![key]!;
          missing.push(...movements.filter((one) => !(one in animations)).map((one) => `${bundle}: ${key} ${one}`));
        }
      }
    }
    expect(missing).toEqual([]);
  });

  test('resolve every link in the code', () => {
    // The windows of games with levels use bundles of those games, here of the example game. Some replace the island's.
    const island = { ...bundles };
    execFileSync('node', ['tools/packGame.mjs', 'stones'], { cwd: root });
    unminifyBundles(JSON.parse(read('games/stones/packed/manifest.json')).bundles, 'games/stones/packed/');
    const sections = { frame: 'frames', json: 'jsons', url: 'urls' } as const;
    const links = codeFiles.flatMap((file) =>
      [...read(file).matchAll(/['"`]@(\w+)#(frame|json|url)#(\w+)['"`]/g)].map(([link, bundle, kind, id]) => {
        const section = sections[kind as keyof typeof sections];
        const isHere = Boolean((file.startsWith('merge/') ? island : bundles)[bundle!]?.[section][id!]);
        return { found: isHere || artOfOtherGames.includes(link.slice(1, -1)), where: `${link} in ${file}` };
      }),
    );
    expect(links.length).toBeGreaterThan(100);
    expect(links.filter(({ found }) => !found).map(({ where }) => where)).toEqual([]);
  });

  test('have a text for every key in the code', () => {
    const texts = Object.assign(
      {},
      levelGameTexts,
      ...Object.values(JSON.parse(read(bundles.language_en!.urls.json as string))),
    );
    // A text that ends with a dot is only the prefix of keys.
    const keys = codeFiles.flatMap((file) =>
      [...read(file).matchAll(/(?:['"`]messages:|Messages\.get\(\s*['"])([\w.]*\w)['"`]/g)].map(([, key]) => key!),
    );
    expect(keys.length).toBeGreaterThan(50);
    expect(keys.filter((key) => texts[key] === undefined)).toEqual([]);
  });

  test('name only existing files', () => {
    const paths = (value: unknown): string[] => {
      if (typeof value === 'string') return value.startsWith('@') ? [] : [value];
      return typeof value === 'object' && value ? paths((value as { srcs?: string[] }).srcs?.join('\n')) : [];
    };
    const all = Object.values(bundles).flatMap((entry) => Object.values(entry!.urls).flatMap(paths));
    const files = all.flatMap((path) => path.split('\n'));
    expect(files.length).toBeGreaterThan(90);
    expect(files.filter((path) => !existsSync(join(root, path.replace('%r', 'high'))))).toEqual([]);
  });

  test('include the quests in the manifest', () => {
    const quests = getDocument<{ quests: object }>(bundles.main!.jsons.quests_data_json as string);
    expect(Object.keys(quests!.quests)).toEqual(Object.keys(questGoals));
  });
});
