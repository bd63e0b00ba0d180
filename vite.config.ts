import { cpSync, existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { defineConfig, minifySync, type Plugin, transformWithOxc } from 'vite';
import game from './package.json' with { type: 'json' };
import { keepFirstPageSmall } from './tools/keepFirstPageSmall.mjs';

/** The page fetches its resources below `res/` and the newest version from `version.json`, both beside it. */
function filesBesideThePage(): Plugin {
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
      if (existsSync('res/packed')) cpSync('res/packed', join(dir!, 'res/packed'), { recursive: true });
      writeFileSync(join(dir!, 'version.json'), versionFile);
    },
  };
}

/** What the page itself tells a server, in words that old browsers understand. */
async function readPageReports(): Promise<string> {
  const file = 'start/pageReports.ts';
  const target = 'es2015';
  const { code } = await transformWithOxc(readFileSync(file, 'utf8'), file, { target });
  return minifySync(file, `(() => {${code.replace(/^export .*$/m, '')}})()`, { compress: { target } }).code;
}

/** `build.json` says for whom the page is made. Tests play the game that needs no such file. */
function tellPageItsBuild(): Plugin {
  let path = 'build.json';
  return {
    name: 'tell-page-its-build',
    configResolved({ root, mode }) {
      path = mode === 'test' ? '' : join(root, path);
    },
    async transformIndexHtml(_html, page) {
      if (!existsSync(path)) return [];
      const build = JSON.stringify(JSON.parse(readFileSync(path, 'utf8'))).replaceAll('<', '\\u003c');
      const scripts = [`document.ccConfig = ${build}`];
      if (page.path.endsWith('/index.html')) scripts.push(await readPageReports());
      return scripts.map((children) => ({ tag: 'script', children, injectTo: 'head' }));
    },
  };
}

/** The game, pages that platforms open to log the player in or to bring their answers, and where invitations lead. */
const pages = [
  'index.html',
  'xsolla-login.html',
  'res/draugiem-callback.html',
  'res/_receiver.html',
  'res/applink.html',
];

/** Parts that the renderer brings along and this game never needs, by the ends of their paths, and what stands in. */
const unusedParts = {
  // We read our sheets of pictures ourselves.
  'spritesheet/init': '',
  'scene/graphics/shared/svg/SVGParser': 'export const SVGParser = undefined;',
  'rendering/renderers/shared/texture/sources/VideoSource':
    "export { ImageSource as VideoSource } from './ImageSource.mjs';",
};

const leaveOutUnusedParts: Plugin = {
  name: 'leave-out-unused-parts',
  apply: 'build',
  load: (id) => Object.entries(unusedParts).find(([part]) => id.endsWith(`pixi.js/lib/${part}.mjs`))?.[1],
};

export default defineConfig({
  base: './',
  publicDir: false,
  plugins: [filesBesideThePage(), tellPageItsBuild(), leaveOutUnusedParts, keepFirstPageSmall()],
  server: {
    watch: { ignored: ['**/.cache/**', '**/dist/**', '**/res/packed/*/**', '**/res/packed/packed.js'] },
  },
  build: {
    target: 'es2022',
    chunkSizeWarningLimit: 2000,
    reportCompressedSize: false,
    rolldownOptions: { input: pages },
    // Pages would share it as one more file to wait for. Browsers that need it load the code a moment later instead.
    modulePreload: { polyfill: false },
  },
});
