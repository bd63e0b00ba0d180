import { read } from '../../../framework/core/read';
import { readStart } from '../../../framework/core/time/wallClock';
import { Game } from '../../model/Game';

const readRecord = read.table(read.time);

/** When each kind of energy was last bought, by the product's key. */
export type EnergyProductsRecord = Record<string, number>;

/** Remembers when the player has bought energy, since the cheap kinds come once a day. */
export class EnergyProducts {
  private readonly data: EnergyProductsRecord;

  constructor(record?: unknown) {
    const times = Object.entries(readRecord(record) ?? {});
    this.data = Object.fromEntries(times.map(([key, time]) => [key, readStart(time)]));
  }

  save(): EnergyProductsRecord {
    return { ...this.data };
  }

  /** Epoch milliseconds; 0 for what was never bought. */
  getBuyTime(key: string): number {
    return readStart(this.data[key] ?? 0);
  }

  buyProduct(key: string): void {
    this.data[key] = Date.now();
    Game.currentGame!.storeSave();
  }
}
