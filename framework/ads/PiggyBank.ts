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
 * Answers for a build without a shop: nobody can buy the piggy bank, so it isn't there. It keeps the record of the
 * offer that a new player starts with.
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
