import { execFileSync } from 'node:child_process';
import { findChromium } from './chromium.mjs';
import { run } from './prepare.mjs';

/** Installs Chromium from the system's packages when it is missing. Without the rights for it, ends with a message. */
export function prepareChromium() {
  if (findChromium()) return;
  const canInstall = process.getuid?.() === 0 && succeeds('apt-get', '--version');
  if (canInstall) {
    run('apt-get', 'update', '-qq');
    run('apt-get', 'install', '-y', '-qq', 'chromium');
  }
  if (findChromium()) return;
  console.error('Chromium is missing. Install it, or set CHROMIUM to the path of its program.');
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
