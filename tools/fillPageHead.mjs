import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { build } from 'vite';
import { isGamePage, selectPageBuild } from './selectPageBuild.mjs';

/** The oldest JavaScript that must be able to report a browser too old for the game. */
const OLD_TARGET = 'es2015';

/**
 * Adds to the pages what has to be there before their scripts: the settings of `build.json`, and on a game's page the
 * reports of slow and failed starts. Tests play the game without `build.json`.
 *
 * @returns {import('vite').Plugin}
 */
export function fillPageHead() {
  let root = '';
  let buildFile = '';
  let pageReports;
  return {
    name: 'fill-page-head',
    configResolved(config) {
      root = config.root;
      buildFile = config.mode === 'test' ? '' : join(root, 'build.json');
    },
    async transformIndexHtml(_html, { path }) {
      const settings = existsSync(buildFile) ? JSON.parse(readFileSync(buildFile, 'utf8')) : undefined;
      const pageBuild = settings && selectPageBuild(settings, path);
      const scripts = pageBuild ? [`document.ccConfig = ${JSON.stringify(pageBuild).replaceAll('<', '\\u003c')}`] : [];
      if (isGamePage(path)) {
        pageReports ??= compilePageReports(root);
        scripts.push(await pageReports);
      }
      return scripts.map((children) => ({ tag: 'script', children, injectTo: 'head' }));
    },
  };
}

async function compilePageReports(root) {
  const entry = join(root, 'start/pageReports.ts');
  const [{ output }] = await build({
    configFile: false,
    logLevel: 'warn',
    // Old browsers don't know the usual name.
    define: { globalThis: 'window' },
    build: { write: false, target: OLD_TARGET, lib: { entry, formats: ['iife'], name: 'pageReports' } },
  });
  return output[0].code;
}
