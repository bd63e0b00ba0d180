import { join, relative } from 'node:path';
import { gzipSync } from 'node:zlib';

/** The merge game's page, and where the code may come from that it loads before the player does anything. */
const page = 'index.html';
const ownFolders = ['engine/', 'framework/', 'merge/', 'start/', 'res/', 'node_modules/', 'package.json', page];
/** Each platform is loaded where its players are. */
const onePlatform = /^framework\/platforms\/.+\//;

/** Code of games with levels: only what every game shares lies in the other folders of `framework/levels`. */
const otherGames =
  /^framework\/(data\/rewards\/tables\/(?!merge)|levels\/(play|windows|boosters|effects|map)\/|levels\/levelServices)/;

const isForeign = (file) =>
  onePlatform.test(file) || otherGames.test(file) || !ownFolders.some((folder) => file.startsWith(folder));

/** What the browser loads with an entry: the entry itself, and whatever that imports at once. */
function listFirstChunks(entry, bundle) {
  const first = new Set([entry]);
  for (const chunk of first) for (const name of chunk.imports) if (bundle[name]) first.add(bundle[name]);
  return [...first];
}

/**
 * Says how much code a player loads before he sees the island, and refuses a page that holds what he can never meet: of
 * another platform, or another type of game. Such code is imported where it is needed, as `import('./plinga')` does.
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
      if (foreign.length > 0) this.error(`The first page holds what its players never meet: ${foreign.join(', ')}`);
      const size = chunks.reduce((sum, { code }) => sum + gzipSync(code).length, 0);
      this.info(`The first page loads ${Math.round(size / 1000)} kB of code, compressed`);
    },
  };
}
