import { prepare, run } from './prepare.mjs';
import { prepareChromium } from './prepareChromium.mjs';

// `npm run touches [seed] [touches]`: plays the game with random touches and prints all faults.
prepare();
prepareChromium();
run('tsx', 'tools/randomTouches.ts', ...process.argv.slice(2));
