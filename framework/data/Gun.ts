import { read } from '../core/read';
import { quarvel } from '../quarvel';
import { DataLoader } from './DataLoader';
import { DataLoaderTypes } from './DataLoaderTypes';

const readRecord = read.record({ amount: read.amount }, 'amount');

/** The player's shots for the gun of level games. `LevelGun` fires them; games without a gun only keep them. */
export class Gun {
  protected amount: number;

  constructor() {
    this.amount = readRecord(DataLoader.load(DataLoaderTypes.GUN))?.amount ?? 0;
  }

  isAvailable(): boolean {
    return false;
  }

  getAmount(): number {
    return this.amount;
  }

  addAmount(change: number): void {
    this.amount = Math.max(0, this.amount + change);
    this.save();
  }

  reset(): void {
    this.amount = 0;
    this.save();
  }

  getInfo(): { amount: number } {
    return { amount: this.amount };
  }

  updateInfo(info: { amount: number }, fromServer = false): void {
    this.amount = readRecord(info)?.amount ?? this.amount;
    this.save(fromServer);
  }

  private save(fromServer = false): void {
    DataLoader.save(DataLoaderTypes.GUN, this.getInfo());
    if (!fromServer) quarvel.synchronizer.addUpdateTask('gun');
  }
}
