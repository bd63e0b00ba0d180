import { read } from '../core/read';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';

const readRecord = read.record({ amount: read.amount });

/** Stand-in for builds without level games. The stored amount of shots is kept. */
export class Gun {
  private readonly amount: number;

  constructor() {
    this.amount = readRecord(DataLoader.load(DataLoaderTypes.GUN))?.amount ?? 0;
  }

  isAvailable(): boolean {
    return false;
  }

  getAmount(): number {
    return this.amount;
  }
}
