import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';

/** Answers for a build that advertises no other games. It keeps the list of those that the player has been shown. */
export class Promotion {
  constructor() {
    const { PROMOTION } = DataLoaderTypes;
    if (!DataLoader.hasKey(PROMOTION)) DataLoader.save(PROMOTION, { processed: [] });
  }

  isReady(): boolean {
    return false;
  }
}
