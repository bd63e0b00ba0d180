import { execFile } from 'node:child_process';
import { cpSync, existsSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { promisify } from 'node:util';
import { defineConfig, type Plugin } from 'vite';
import game from './package.json' with { type: 'json' };
import { fillPageHead } from './tools/fillPageHead.mjs';
import { keepFirstPageSmall } from './tools/keepFirstPageSmall.mjs';
import { keepToolsOut } from './tools/keepToolsOut.mjs';

/** Name of a folder in `games/`: a build with this variable is the release of that game instead of the merge game. */
const { GAME } = process.env;

/** Table of the resources' sources, which only the developers' tools read. */
const ORIGINS = 'origins.json';

/** Serves and publishes the resource bundles and `version.json`, which the page requests from its own folder. */
function filesBesideThePage(folders: readonly string[]): Plugin {
  const versionFile = JSON.stringify({ version: game.version });
  return {
    name: 'files-beside-the-page',
    configureServer(server) {
      server.middlewares.use('/version.json', (_request, response) => {
        response.setHeader('Content-Type', 'application/json');
        response.end(versionFile);
      });
    },
    writeBundle({ dir }) {
      const filter = (file: string) => basename(file) !== ORIGINS;
      for (const folder of folders.filter(existsSync)) cpSync(folder, join(dir!, folder), { recursive: true, filter });
      writeFileSync(join(dir!, 'version.json'), versionFile);
    },
  };
}

/** The game, the pages that platforms open for logins and callbacks, and the target of invitation links. */
const listPages = (game = 'index') => [
  `${game}.html`,
  'xsolla-login.html',
  'res/draugiem-callback.html',
  'res/_receiver.html',
  'res/applink.html',
];

/** Running builds by game. The manifest that a build writes reloads the page, which would start a second build. */
const packing = new Map<string, Promise<void>>();

function pack(game: string): Promise<void> {
  const running = packing.get(game) ?? packNow(game).finally(() => packing.delete(game));
  packing.set(game, running);
  return running;
}

/** Builds a game's bundles when they are out of date. The page stays empty meanwhile, so long builds are announced. */
async function packNow(game: string): Promise<void> {
  const hint = existsSync(`games/${game}/packed`) ? '' : ' The first time takes a minute.';
  const timer = setTimeout(() => console.log(`Building the images and texts of ${game}.${hint}`), 1500);
  try {
    await promisify(execFile)('node', ['tools/packGame.mjs', game], { cwd: import.meta.dirname });
  } catch (error) {
    // The page shows the message. The stack would only tell how the packer was started.
    throw Object.assign(new Error((error as { stderr: string }).stderr), { stack: '' });
  } finally {
    clearTimeout(timer);
  }
}

/** Builds the bundles of a game in `games/` when its page needs their manifest. */
const packGames: Plugin = {
  name: 'pack-games',
  async load(id) {
    const [, game] = /\/games\/(\w+)\/main\.ts$/.exec(id) ?? [];
    if (game) await pack(game);
  },
  configureServer({ middlewares }) {
    middlewares.use((request, _response, next) => {
      const [, game] = /^\/games\/(\w+)\/packed\/manifest\.json/.exec(request.url!) ?? [];
      if (game) pack(game).then(() => next(), next);
      else next();
    });
  },
  // Only the packer imports the content, so Vite wouldn't reload a page that shows a fault in it.
  hotUpdate({ file }) {
    if (/\/games\/\w+\/content\//.test(file)) this.environment.hot.send({ type: 'full-reload' });
  },
};

export default defineConfig({
  base: './',
  publicDir: false,
  plugins: [
    packGames,
    filesBesideThePage(GAME ? ['res/packed', `games/${GAME}/packed`] : ['res/packed']),
    fillPageHead(),
    GAME ? [] : keepFirstPageSmall(),
    keepToolsOut(),
  ],
  server: {
    watch: { ignored: ['**/.cache/**', '**/dist*/**', '**/res/packed/*/**', '**/res/packed/packed.js'] },
  },
  build: {
    outDir: GAME ? `dist-${GAME}` : 'dist',
    target: 'es2022',
    chunkSizeWarningLimit: 2000,
    reportCompressedSize: false,
    rolldownOptions: { input: listPages(GAME) },
    // The polyfill would be one more file to wait for. Browsers without modulepreload load the chunks a little later.
    modulePreload: { polyfill: false },
  },
});
