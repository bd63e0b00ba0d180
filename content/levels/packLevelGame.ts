/**
 * Packs a game with levels: `npx tsx content/levels/packLevelGame.ts stones`. Combines the folders of
 * `games/stones/content` with those that all these games share, and writes `games/stones/packed`.
 */
import { join } from 'node:path';
import { LEVELS_PER_EPISODE } from '../../framework/core/humanReadableNumber';
import type { LevelEntry, LevelsDocument } from '../../framework/levels/episodes/LevelContent';
import type { Catalogue, CatalogueEntry } from '../pack/catalogue';
import { loadMakers, type Maker } from '../pack/Maker';
import { packGame } from '../pack/packGame';
import type { BundleSource } from '../source';
import { levelCatalogue } from './catalogue';
import { completeLanguages } from './completeLanguages';
import { withoutReplaced } from './withoutReplaced';

/** Describes the levels of an episode for the map, which needs them before their bundle is loaded. */
function describeEpisode({ bundle, jsons }: BundleSource): CatalogueEntry {
  if (!jsons?.levels) return {};
  const document = jsons.levels() as LevelsDocument;
  const levels = Array.isArray(document) ? document : document.levels;
  const isRegular = /^episode_\d+$/.test(bundle);
  if (isRegular && levels.length !== LEVELS_PER_EPISODE)
    throw new Error(`${bundle} has ${levels.length} levels. Each episode needs ${LEVELS_PER_EPISODE}`);
  const find = (has: (level: LevelEntry) => unknown) => levels.flatMap((level, index) => (has(level) ? index : []));
  const newest = (level: LevelEntry) => (Array.isArray(level) ? level.at(-1) : level);
  return {
    facts: {
      levelsAmount: levels.length,
      hard: find((level) => newest(level)?.hard),
      tricky: find((level) => newest(level)?.tricky),
      language: 'en',
    },
  };
}

/** Lists the game's own bundles. */
function listBundles(makers: readonly Maker[]): Catalogue {
  const catalogue: Catalogue = {};
  for (const source of makers.flatMap(({ bundles }) => bundles))
    catalogue[source.bundle] = {
      ...levelCatalogue[source.bundle],
      ...catalogue[source.bundle],
      ...describeEpisode(source),
    };
  return catalogue;
}

async function pack(name: string): Promise<void> {
  const game = join(import.meta.dirname, '../../games', name);
  const [shared, own] = await Promise.all(
    [import.meta.dirname, join(game, 'content')].map((folder) => loadMakers(folder, { draft: false })),
  );
  const catalogue = { ...levelCatalogue, ...listBundles(own!) };
  const content = {
    makers: [...withoutReplaced(shared!, own!), ...own!],
    catalogue,
    folder: join(game, 'packed'),
    folderUrl: `games/${name}/packed/`,
    rearrange: completeLanguages,
  };
  await packGame(content, { draft: false });
}

pack(process.argv[2]!).catch((error: Error) => {
  console.error(error.cause ? error : error.message);
  process.exit(1);
});
