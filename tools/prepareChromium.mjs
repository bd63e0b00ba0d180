import { execFileSync } from 'node:child_process';
import { findChromium } from './chromium.mjs';
import { run } from './prepare.mjs';

/** Makes sure of a browser: taken from the system's packages where that is allowed, else asked for. */
export function prepareChromium() {
  if (findChromium()) return;
  const canInstall = process.getuid?.() === 0 && succeeds('apt-get', '--version');
  if (canInstall) {
    run('apt-get', 'update', '-qq');
    run('apt-get', 'install', '-y', '-qq', 'chromium');
  }
  if (findChromium()) return;
  console.error('This needs Chromium. Install it, or name its program in the variable CHROMIUM.');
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
