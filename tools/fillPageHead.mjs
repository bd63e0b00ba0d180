import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { minifySync, transformWithOxc } from 'vite';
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
  return {
    name: 'fill-page-head',
    configResolved(config) {
      root = config.root;
      buildFile = config.mode === 'test' ? '' : join(root, 'build.json');
    },
    async transformIndexHtml(_html, { path }) {
      const build = existsSync(buildFile) ? JSON.parse(readFileSync(buildFile, 'utf8')) : undefined;
      const pageBuild = build && selectPageBuild(build, path);
      const scripts = pageBuild ? [`document.ccConfig = ${JSON.stringify(pageBuild).replaceAll('<', '\\u003c')}`] : [];
      if (isGamePage(path)) scripts.push(await compilePageReports(root));
      return scripts.map((children) => ({ tag: 'script', children, injectTo: 'head' }));
    },
  };
}

async function compilePageReports(root) {
  const file = join(root, 'start/pageReports.ts');
  const { code } = await transformWithOxc(readFileSync(file, 'utf8'), file, { target: OLD_TARGET });
  const script = `(() => {${code.replace(/^export .*$/m, '')}})()`;
  return minifySync(file, script, { compress: { target: OLD_TARGET } }).code;
}
