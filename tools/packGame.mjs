import { run, runWhenChanged } from './prepare.mjs';

/** Builds the resource bundles of a game in `games/` when they are out of date: `node tools/packGame.mjs stones`. */
const name = process.argv[2];
const folder = `games/${name}`;
const inputs = ['content', folder, 'package-lock.json'];
runWhenChanged(`bundles of ${name}`, inputs, `${folder}/packed`, () =>
  run('tsx', 'content/levels/packLevelGame.ts', name),
);
