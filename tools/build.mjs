import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { prepare, root, run } from './prepare.mjs';

// `npm run build` builds the release into `dist`, and `npm run build stones` that of a game into `dist-stones`.
const [game] = process.argv.slice(2);
prepare();
if (game) {
  run('node', 'tools/packGame.mjs', game);
  process.env.GAME = game;
}
// A release without a function that the framework calls starts, but its levels can't be won.
run('tsc', '--project', game ? excludeOtherGames() : '.');
run('vite', 'build');

/** Writes a configuration for `tsc`, so that a half-written game doesn't stop the build of another one. */
function excludeOtherGames() {
  const games = readdirSync(join(root, 'games'), { withFileTypes: true }).filter((entry) => entry.isDirectory());
  const others = games.filter(({ name }) => name !== game).map(({ name }) => `../games/${name}`);
  const file = join(root, '.cache/tsconfig.json');
  mkdirSync(join(root, '.cache'), { recursive: true });
  writeFileSync(file, JSON.stringify({ extends: '../tsconfig.json', exclude: others }));
  return file;
}
