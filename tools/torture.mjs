import { prepare, run } from './prepare.mjs';
import { prepareChromium } from './prepareChromium.mjs';

// `npm run torture [name]`: kills, starves and damages the game for a long time; prints how much it tried and what broke.
prepare();
prepareChromium();
run('npx', 'tsx', 'tools/torture/index.ts', ...process.argv.slice(2));
