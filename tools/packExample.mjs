import { run, runWhenChanged } from './prepare.mjs';

// Builds the resource bundles of the example game when they are out of date. Only its pages and tests need them.
runWhenChanged('example', ['content', 'tests/stones', 'package-lock.json'], 'tests/stones/packed', () =>
  run('tsx', 'tests/stones/pack.ts'),
);
