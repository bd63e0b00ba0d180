import { read } from '../../../framework/core/read';
import { readStart } from '../../../framework/core/time/wallClock';
import { getGame } from '../../model/Game';

const readRecord = read.table(read.time);

/** Epoch milliseconds of each product's last purchase, by the product's key. */
export type EnergyProductsRecord = Record<string, number>;

/** Stores when each energy product was last bought: the tiles count their waits from it. */
export class EnergyProducts {
  private readonly data: EnergyProductsRecord;

  constructor(record?: unknown) {
    const times = Object.entries(readRecord(record) ?? {});
    this.data = Object.fromEntries(times.map(([key, time]) => [key, readStart(time)]));
  }

  save(): EnergyProductsRecord {
    return { ...this.data };
  }

  /** Returns epoch milliseconds, or 0 when the product was never bought. */
  getBuyTime(key: string): number {
    const time = this.data[key];
    if (time === undefined) return 0;
    // Store the corrected time, or a clock that was set back would restart the wait at each call.
    this.data[key] = readStart(time);
    return this.data[key];
  }

  buyProduct(key: string): void {
    this.data[key] = Date.now();
    getGame().storeSave();
  }
}
