import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';

/** Stand-in: there are no friends to send bounties to. Stores only a new player's empty record. */
export class BountyManager {
  constructor() {
    if (!DataLoader.hasKey(DataLoaderTypes.BOUNTY)) DataLoader.save(DataLoaderTypes.BOUNTY, { when: -1, prizes: [] });
  }

  sendIfNeed(): void {}
}
