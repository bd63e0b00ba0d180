import { prepare, run } from './prepare.mjs';

// `npm start`: installs and builds what is missing and serves the game at the address that it prints.
prepare({ draft: true });
run('npx', 'vite', ...process.argv.slice(2));
