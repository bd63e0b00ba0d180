import { prepare, run } from './prepare.mjs';

// `npm run build` builds the release into `dist`, and `npm run build stones` that of a game in `games/`.
const [game] = process.argv.slice(2);
prepare();
if (game) {
  run('node', 'tools/packGame.mjs', game);
  process.env.GAME = game;
}
// A release without a function that the framework calls starts, but its levels can't be won.
run('tsc');
run('vite', 'build');
