import { read } from '../../../framework/core/read';
import { Game } from '../../model/Game';

const readRecord = read.table(read.time);

/** When each kind of energy was last bought, by the product's key. */
export type EnergyProductsRecord = Record<string, number>;

/** Remembers when the player has bought energy, since the cheap kinds come once a day. */
export class EnergyProducts {
  private readonly data: EnergyProductsRecord;

  constructor(record?: unknown) {
    this.data = readRecord(record) ?? {};
  }

  save(): EnergyProductsRecord {
    return { ...this.data };
  }

  /** Epoch milliseconds; 0 for what was never bought. A clock that ran ahead then counts as now. */
  getBuyTime(key: string): number {
    return Math.min(this.data[key] ?? 0, Date.now());
  }

  buyProduct(key: string): void {
    this.data[key] = Date.now();
    Game.currentGame!.storeSave();
  }
}
