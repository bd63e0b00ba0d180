import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';

/** Answers for a build without friends: there is nobody to send a present to. */
export class BountyManager {
  constructor() {
    if (!DataLoader.hasKey(DataLoaderTypes.BOUNTY)) DataLoader.save(DataLoaderTypes.BOUNTY, { when: -1, prizes: [] });
  }

  sendIfNeed(): void {}
}
