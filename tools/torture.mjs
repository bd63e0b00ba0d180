import { prepare, run } from './prepare.mjs';
import { prepareChromium } from './prepareChromium.mjs';

// `npm run torture [name]`: long random trials with kills, full storage and damaged records. Prints trials and faults.
prepare();
prepareChromium();
run('tsx', 'tools/torture/index.ts', ...process.argv.slice(2));
