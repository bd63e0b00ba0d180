import { prepare, run } from './prepare.mjs';

// `npm run build`: builds the release into `dist`.
prepare();
run('vite', 'build');
