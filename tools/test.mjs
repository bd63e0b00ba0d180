import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { prepare, root, run, runWhenChanged } from './prepare.mjs';
import { prepareChromium } from './prepareChromium.mjs';

// `npm test`: format, lint, types, import directions, the release build, and all tests.
prepare();
run('node', 'tools/packGame.mjs', 'stones');
prepareChromium();

run('biome', 'check', '.');
run('tsc', '--noEmit');
run('tsx', 'tools/checkImports.ts');
const code = ['engine', 'framework', 'merge', 'start', 'res', 'index.html', 'xsolla-login.html'];
const rules = [
  'package.json',
  'package-lock.json',
  'vite.config.ts',
  'tools/keepFirstPageSmall.mjs',
  'tools/keepToolsOut.mjs',
];
runWhenChanged('game', [...code, ...rules], 'dist', () => run('vite', 'build'));

const report = join('.cache', 'tests.json');
run('vitest', 'run', '--reporter=default', '--reporter=json', `--outputFile.json=${report}`);

const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(join(root, report), 'utf8'));
console.log(`${numPassedTests} passed, ${numFailedTests} failed`);
