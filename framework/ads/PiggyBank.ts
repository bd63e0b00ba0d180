import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import type { MoneyProduct } from '../store/MoneyProducts';

export interface PiggyBankRecord {
  /** An offer is running. */
  active: boolean;
  /** Epoch milliseconds of the offer's start, or of its end when none runs. */
  when?: number;
  /** The player's spending class at the start of the offer; it decides the product. */
  level: number;
  /** Gold collected so far. */
  amount: number;
  /** Product and gold of the previous offer, at its end. */
  last?: { level: number; amount: number };
}

const firstOffer = { active: true, level: 0, amount: 500 };

/**
 * Stand-in for builds without payments: the piggy bank is never offered. It stores the first offer, which
 * `StorePiggyBank` continues.
 */
export class PiggyBank {
  constructor() {
    if (DataLoader.hasKey(DataLoaderTypes.PIGGY_BANK)) return;
    const record: PiggyBankRecord = { ...firstOffer, when: Date.now() };
    DataLoader.save(DataLoaderTypes.PIGGY_BANK, record);
  }

  getInfo(): PiggyBankRecord | undefined {
    return undefined;
  }

  updateInfo(_record: PiggyBankRecord, _fromServer = false): void {}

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

  /** Milliseconds until the offer ends. */
  getLeftTime(): number {
    return 0;
  }

  getProduct(): MoneyProduct | undefined {
    return undefined;
  }
}
