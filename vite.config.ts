import { cpSync, existsSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { defineConfig, type Plugin } from 'vite';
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
      if (existsSync('res')) cpSync('res', join(dir!, 'res'), { recursive: true });
      writeFileSync(join(dir!, 'version.json'), versionFile);
    },
  };
}

export default defineConfig({
  base: './',
  publicDir: false,
  plugins: [filesBesideThePage(), keepFirstPageSmall()],
  server: {
    watch: { ignored: ['**/.cache/**', '**/dist/**', '**/res/packed/*/**', '**/res/packed/packed.js'] },
  },
  build: { target: 'es2022', chunkSizeWarningLimit: 2000, reportCompressedSize: false },
});
