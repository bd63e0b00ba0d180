/*
 * Limits how much a new player downloads before the first scene, measured on the packed files in
 * `res/packed`, so these must have been built before the test runs. It sets up just enough of the
 * framework to ask it for the probably needed bundles, turns those into file paths and adds up
 * their sizes.
 */
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { expect, test, vi } from 'vitest';
import { quarvel } from '../../framework/quarvel';
import { Bundle } from '../../framework/resources/Bundle';
import { BundleLoader } from '../../framework/resources/BundleLoader';
import type { FileItem } from '../../framework/resources/bundles';
import { ResourceProcessor } from '../../framework/resources/ResourceProcessor';
import { unminifyBundles } from '../../framework/resources/unminifyBundles';

const root = join(import.meta.dirname, '../..');
/** In bytes. On a phone's connection, 125,000 more take a tenth of a second. */
const MOST = 1_350_000;

test("the downloads before a new player's first scene stay small", async () => {
  // The stubs are only for importing the scene, which lists its bundles.
  vi.stubGlobal('navigator', { userAgent: '' });
  vi.stubGlobal('document', { createElement: () => ({ getContext: () => ({}) }) });
  // Imported here and not at the top, because static imports would run before the globals are
  // stubbed.
  const { MergeScene } = await import('../../merge/views/scene/MergeScene');
  const { bundles, buildConfig } = JSON.parse(readFileSync(join(root, 'res/packed/manifest.json'), 'utf8'));
  unminifyBundles(bundles);
  ResourceProcessor.selectResolution(Object.keys(buildConfig.resolutions)[0]!);
  const bundleLoader = new BundleLoader({} as never);
  Object.assign(quarvel, {
    bundleLoader,
    config: {},
    settings: { language: 'en' },
    skins: { getBundle: () => undefined },
    plot: { getFirstScene: () => ({ scene: MergeScene, options: [] }) },
  });
  bundleLoader.lateSheets.postpone();
  const files = ResourceProcessor.calcProbablyNeed().flatMap((name) => new Bundle(name).listUrls());
  const paths = files.flatMap((file: FileItem) => (typeof file === 'string' ? [file] : file.srcs));
  // Comes before the sizes are read, so that absent files are listed in the failure instead of
  // ending the test with a read error.
  expect(paths.filter((path) => !existsSync(join(root, path)))).toEqual([]);
  // Keyed by path, so a file that several bundles list counts once.
  const sizes = Object.fromEntries(paths.map((path) => [path, sizeOnTheWay(path)]));
  const sum = Object.values(sizes).reduce((sum, size) => sum + size, 0);
  // The sizes serve as the failure message and show which file has grown.
  expect(sum, JSON.stringify(sizes, undefined, 2)).toBeLessThan(MOST);
});

/** Returns the size of a download from a server that compresses texts. */
function sizeOnTheWay(path: string): number {
  // Only JSON files are counted at their gzipped size, others at their size on disk.
  const file = readFileSync(join(root, path));
  return path.endsWith('.json') ? gzipSync(file).length : file.length;
}
