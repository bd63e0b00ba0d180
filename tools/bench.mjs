import { prepare, run } from './prepare.mjs';

// `npm run bench [name]`: prints what playing costs, each number beside what it is compared with.
prepare();
run('npx', 'tsx', 'tools/bench/index.ts', ...process.argv.slice(2));
