import { run, runWhenChanged } from './prepare.mjs';

// Builds the resource bundles of the example game when they are out of date. Only its pages and tests need them.
runWhenChanged('example', ['content', 'games/stones', 'package-lock.json'], 'games/stones/packed', () =>
  run('tsx', 'games/stones/pack.ts'),
);
