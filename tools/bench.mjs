import { prepare, run } from './prepare.mjs';
import { prepareChromium } from './prepareChromium.mjs';

// `npm run bench [name]`: prints what playing costs, each number beside what it is compared with.
prepare();
prepareChromium();
run('npx', 'tsx', 'tools/bench/index.ts', ...process.argv.slice(2));
