import { join } from 'node:path';
import type { Catalogue } from '../pack/catalogue';
import { loadMakers } from '../pack/Maker';
import { packGame } from '../pack/packGame';
import { levelCatalogue } from './catalogue';

/** Packs a game with levels into `packed` in its folder: its own `content`, and what all these games share. */
export async function packLevelGame(game: string, own: Catalogue): Promise<void> {
  const folders = [import.meta.dirname, join(game, 'content')];
  const makers = (await Promise.all(folders.map((folder) => loadMakers(folder, { draft: false })))).flat();
  await packGame({ makers, catalogue: { ...levelCatalogue, ...own }, folder: join(game, 'packed') }, { draft: false });
}
