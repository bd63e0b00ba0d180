import { execFileSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { prepare, root, run, runWhenChanged } from './prepare.mjs';

// `npm test`: every check there is, from the formatter to whole games in a real browser.
prepare();
const { findChromium } = await import('./chromium.mjs');
if (!findChromium()) installChromium();

run('npx', 'biome', 'check', '.');
run('npx', 'tsc', '--noEmit');
run('npx', 'tsx', 'tools/checkImports.ts');
runWhenChanged('game', ['engine', 'framework', 'merge', 'start', 'res', 'index.html', 'vite.config.ts'], 'dist', () =>
  run('npx', 'vite', 'build'),
);
const report = join('.cache', 'tests.json');
run('npx', 'vitest', 'run', '--reporter=default', '--reporter=json', `--outputFile.json=${report}`);

const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(join(root, report), 'utf8'));
console.log(`${numPassedTests} passed, ${numFailedTests} failed`);

/** The tests need a browser: taken from the system's packages where that is allowed, else asked for. */
function installChromium() {
  const canInstall = process.getuid?.() === 0 && succeeds('apt-get', '--version');
  if (canInstall) {
    run('apt-get', 'update', '-qq');
    run('apt-get', 'install', '-y', '-qq', 'chromium');
  }
  if (findChromium()) return;
  console.error('The tests need Chromium. Install it, or name its program in the variable CHROMIUM.');
  process.exit(1);
}

function succeeds(command, ...args) {
  try {
    execFileSync(command, args, { stdio: 'ignore' });
    return true;
  } catch {
    return false;
  }
}
