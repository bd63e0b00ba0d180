import { prepare, run } from './prepare.mjs';
import { prepareChromium } from './prepareChromium.mjs';

// `npm run touches [seed] [touches]`: people without a plan play the game; prints what goes wrong.
prepare();
prepareChromium();
run('npx', 'tsx', 'tools/randomTouches.ts', ...process.argv.slice(2));
