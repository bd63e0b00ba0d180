import { join, relative } from 'node:path';
import { gzipSync } from 'node:zlib';

/** The merge game's page, and the folders whose code its first script may contain. */
const page = 'index.html';
const ownFolders = ['engine/', 'framework/', 'merge/', 'start/', 'res/', 'node_modules/', 'package.json', page];
/** Code of a single platform, which is imported on demand. */
const onePlatform = /^framework\/platforms\/.+\//;

/** Code of other games, also imported on demand. The other folders of `framework/levels` are shared by all games. */
const otherGames =
  /^framework\/(data\/rewards\/tables\/(?!merge)|levels\/(play|windows|boosters|bonusWorld|cup|effects|map|seasons|slotMachine)\/|levels\/levelServices)/;

/** Everything that only builds with payments or ads need. */
const store = /^(start\/storeServices|framework\/store\/(catalogue\/|StorePayments))/;

const isForeign = (file) =>
  onePlatform.test(file) ||
  store.test(file) ||
  otherGames.test(file) ||
  !ownFolders.some((folder) => file.startsWith(folder));

/** Returns the chunks that load with an entry: the entry and its static imports. */
function listFirstChunks(entry, bundle) {
  const first = new Set([entry]);
  for (const chunk of first) for (const name of chunk.imports) if (bundle[name]) first.add(bundle[name]);
  return [...first];
}

/**
 * Prints the size of the first script, and fails the build when it contains code of a platform, of the store or of
 * another type of game. Import such code on demand, like `import('./plinga')`.
 *
 * @returns {import('vite').Plugin}
 */
export function keepFirstPageSmall() {
  let root = '';
  return {
    name: 'keep-first-page-small',
    apply: 'build',
    configResolved(config) {
      root = config.root;
    },
    generateBundle(_options, bundle) {
      const entry = Object.values(bundle).find((chunk) => chunk.isEntry && chunk.facadeModuleId === join(root, page));
      if (!entry) this.error(`There is no ${page}`);
      const chunks = listFirstChunks(entry, bundle);
      const files = chunks.flatMap(({ moduleIds }) => moduleIds).filter((id) => id.startsWith(root));
      const foreign = files.map((id) => relative(root, id)).filter(isForeign);
      if (foreign.length > 0)
        this.error(`The first script contains code that must load on demand: ${foreign.join(', ')}`);
      const size = chunks.reduce((sum, { code }) => sum + gzipSync(code).length, 0);
      this.info(`First script: ${Math.round(size / 1000)} kB compressed`);
    },
  };
}
