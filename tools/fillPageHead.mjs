import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { build, runnerImport } from 'vite';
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
    plugins: [await shortenSources(root)],
    // Old browsers don't know the usual name.
    define: { globalThis: 'window' },
    build: { write: false, target: OLD_TARGET, lib: { entry, formats: ['iife'], name: 'pageReports' } },
  });
  return output[0].code;
}

/** Replaces the large table of platforms by the two facts that the reports need. */
async function shortenSources(root) {
  const file = join(root, 'framework/core/platform/sources.ts');
  const { module } = await runnerImport(file);
  const rows = Object.entries(module.sources).flatMap(([name, { otherHost, switches = [] }]) => {
    const facts = { otherHost, switches: switches.includes('norest') ? ['norest'] : undefined };
    return otherHost || facts.switches ? [[name, facts]] : [];
  });
  const code = `const sources = ${JSON.stringify(Object.fromEntries(rows))};
export const findSource = (name) => sources[name] || {};`;
  return { name: 'shorten-sources', enforce: 'pre', load: (id) => (id === file ? code : undefined) };
}
