import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';

/** Answers for a build without level games: the player keeps the shots he has, and there is nothing to shoot at. */
export class Gun {
  private readonly amount: number;

  constructor() {
    this.amount = Math.max(0, DataLoader.load<{ amount?: number }>(DataLoaderTypes.GUN)?.amount ?? 0);
  }

  isAvailable(): boolean {
    return false;
  }

  getAmount(): number {
    return this.amount;
  }
}
