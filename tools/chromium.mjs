import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

/** Arguments for WebGL without a graphics card, and against background requests without a network. */
export const chromiumArguments = [
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
  '--disable-quic',
  '--disable-background-networking',
  '--autoplay-policy=no-user-gesture-required',
];

/**
 * Arguments for tests that look at the game's state and never at its pixels: without a graphics card, drawing takes
 * most of the time.
 */
export const undrawnArguments = [...chromiumArguments, '--disable-gl-drawing-for-tests'];

/**
 * Returns the path of Chromium: the environment variable `CHROMIUM`, or the first one in `PATH`.
 * @returns {string | undefined}
 */
export function findChromium() {
  const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
  const folders = (process.env.PATH ?? '').split(delimiter);
  const candidates = [process.env.CHROMIUM, ...names.flatMap((name) => folders.map((folder) => join(folder, name)))];
  return candidates.find((path) => path && isExecutable(path));
}

/** @param {string} path */
function isExecutable(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
