import { prepare, run } from './prepare.mjs';

// `npm run build`: makes the folder `dist`, the game as players get it.
prepare();
run('npx', 'vite', 'build');
