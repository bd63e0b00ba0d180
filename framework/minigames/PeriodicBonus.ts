import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';

/** Answers for a game without the periodic bonus: it can't be taken. It keeps the record of a new player's first one. */
export class PeriodicBonus {
  constructor() {
    const { DAILY_CHEST } = DataLoaderTypes;
    if (!DataLoader.hasKey(DAILY_CHEST)) DataLoader.save(DAILY_CHEST, { nextTime: Date.now() });
  }

  isAvailable(): boolean {
    return false;
  }
}
