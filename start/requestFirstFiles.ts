import { isInsideApp } from '../framework/core/platform/nativeBridges';
import { Bundle } from '../framework/resources/Bundle';
import { bundles } from '../framework/resources/bundles';
import { unminifyBundles } from '../framework/resources/unminifyBundles';
import { manifest } from './manifest';
import { pageConfig } from './pageConfig';
import { isReturnLeg } from './returnLeg';

/** Bundles that every start of the merge game loads, in all languages. The loading screen's comes first. */
const FIRST_BUNDLES = ['loading_scene_backgrounds', 'main', 'game', 'dialogues_minimal', 'episode_0', 'tiles'];

/**
 * Requests the first files as soon as the script has arrived. The entry imports this module before all others: until
 * the rest of the code has run and the loader asks for the same files, a phone needs a second. Links in the page's
 * HTML would do it too early: the files would share the connection with the script.
 */
const [resolution, ...others] = Object.keys(manifest.buildConfig.resolutions);
// An app has the files in its package. With several resolutions the settings choose one later.
if (!isInsideApp() && !isReturnLeg() && others.length === 0) requestFiles();

function requestFiles(): void {
  const names = [...FIRST_BUNDLES, 'first'];
  unminifyBundles(Object.fromEntries(names.map((name) => [name, manifest.bundles[name]!])));
  // New players get these atlases after the first tutorial has started.
  const late = bundles.first!.standsInFor!.map((name) => bundles[name]!.urls.png);
  const files = FIRST_BUNDLES.flatMap((name) => new Bundle(name).listUrls()).filter((file) => !late.includes(file));
  const root = pageConfig.isNative ? '' : (pageConfig.staticUrl ?? '');
  for (const path of files.flatMap((file) => (typeof file === 'string' ? [file] : file.srcs)))
    preload(root + path.replace('/%r/', `/${resolution}/`));
}

/** The attributes match the loader's requests, which then use the same response. */
function preload(href: string): void {
  const link = document.createElement('link');
  Object.assign(link, { rel: 'preload', as: 'fetch', crossOrigin: 'anonymous', href });
  document.head.append(link);
}
