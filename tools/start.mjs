import { prepare, run } from './prepare.mjs';

// `npm start`: installs packages, builds missing resources, and serves the game at the printed URL.
prepare({ draft: true });
run('vite', ...process.argv.slice(2));
