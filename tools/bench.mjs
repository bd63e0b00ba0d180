import { prepare, run } from './prepare.mjs';
import { prepareChromium } from './prepareChromium.mjs';

// `npm run bench [name]`: prints performance figures, each beside its reference.
prepare();
prepareChromium();
run('tsx', 'tools/bench/index.ts', ...process.argv.slice(2));
