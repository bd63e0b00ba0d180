/** Makes the resource bundles of the example game: `npx tsx tests/stones/pack.ts`. */
import { join } from 'node:path';
import { loadMakers } from '../../content/pack/Maker';
import { packGame } from '../../content/pack/packGame';
import { catalogue } from './content/catalogue';

const makers = await loadMakers(join(import.meta.dirname, 'content'), { draft: false });
await packGame({ makers, catalogue, folder: join(import.meta.dirname, 'packed') }, { draft: false });
