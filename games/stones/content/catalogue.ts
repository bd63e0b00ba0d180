import type { Catalogue, CatalogueEntry } from '../../../content/pack/catalogue';

const episode = (episodeNo: number | string): CatalogueEntry => ({
  facts: { episodeNo, levelsAmount: 15, hard: [6, 13], tricky: [9], language: 'en', levelPositions: 'levels_1' },
});

/** Bundles of this game, besides those of all games with levels. */
export const catalogue: Catalogue = {
  stones: {},
  episode_0: episode(0),
  episode_1: episode(1),
  episode_daily_levels: episode('daily_levels'),
};
