import { read } from '../core/read';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';

const readRecord = read.record({ amount: read.amount });

/** Answers for a build without level games: the player keeps the shots he has, and there is nothing to shoot at. */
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
