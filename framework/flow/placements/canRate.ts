import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import { quarvel } from '../../quarvel';

/** Returns true when the player hasn't rated the game yet and the platform allows it. */
export const canRate = (): boolean => !DataLoader.load(DataLoaderTypes.RATED) && (quarvel.social.canReview?.() ?? true);
