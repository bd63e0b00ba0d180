import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';

interface PiggyBankRecord {
  active: boolean;
  when?: number;
  level: number;
  amount: number;
}

const firstOffer = { active: true, level: 0, amount: 500 };

/**
 * Stand-in: the piggy bank is never active, because nothing can be bought. Stores only the record of the first offer, as
 * the real one does for a new player.
 */
export class PiggyBank {
  constructor() {
    if (DataLoader.hasKey(DataLoaderTypes.PIGGY_BANK)) return;
    const record: PiggyBankRecord = { ...firstOffer, when: Date.now() };
    DataLoader.save(DataLoaderTypes.PIGGY_BANK, record);
  }

  isActive(): boolean {
    return false;
  }

  isFull(): boolean {
    return false;
  }

  getAddAmount(): number {
    return 0;
  }

  addGold(_amount: number): void {}
}
