import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';

/** Returns true when the player knows the game, hasn't rated it yet, and the platform allows it. */
export function canRate(): boolean {
  const { config, social, user } = quarvel;
  const knowsGame = user.checkAvailable(config.type === 'merge' ? { episode: 0, level: 6 } : { episode: 1, level: 3 });
  return knowsGame && !DataLoader.load(DataLoaderTypes.RATED) && (social.canReview?.() ?? true);
}
