import { castType } from '../../framework/core/castType';
import { DataLoader } from '../../framework/data/DataLoader';
import { DataLoaderTypes } from '../../framework/data/DataLoaderTypes';
import { quarvel } from '../../framework/quarvel';
import { getMapSize } from './island/getMapSize';
import { miniGameVisit } from './miniGameVisit';
import { readCellEntries, readUnitRecord } from './readUnitRecord';
import type { CellEntry, UnitRecord } from './UnitRecord';

declare module '../../framework/quarvel' {
  interface Quarvel {
    unitSaver: UnitSaver;
  }
}

/**
 * Saves the island with one record for each cell, so that a move writes only the cells that it changes. Units without a
 * free cell are saved in a separate list.
 */
export class UnitSaver {
  private readonly prefix = `${quarvel.config.prefix}${quarvel.social.getLocalStoragePreffix()}_map`;
  /** Keys of the cells with a record. */
  private readonly index = new Set<string>();

  constructor() {
    this.loadMap();
  }

  get amount(): number {
    return this.index.size;
  }

  getStoreKey(x: number, y: number): string {
    return `${this.prefix}${x}_${y}`;
  }

  update(x: number, y: number, record: UnitRecord, fromServer = false): void {
    const key = this.getStoreKey(x, y);
    DataLoader.save(key, record);
    if (!this.index.has(key)) {
      this.index.add(key);
      this.saveAmount();
    }
    if (!fromServer) quarvel.unitSyncer.save(x, y, record);
  }

  remove(x: number, y: number): void {
    const key = this.getStoreKey(x, y);
    DataLoader.remove(key);
    quarvel.unitSyncer.remove(x, y);
    if (this.index.delete(key)) this.saveAmount();
  }

  load(x: number, y: number): UnitRecord | undefined {
    return readUnitRecord(DataLoader.load(this.getStoreKey(x, y)));
  }

  /**
   * Reads the island. A different number of cells than last time means a lost write, which is reported to the server.
   */
  loadMap(): CellEntry[] {
    const entries = this.readCells();
    console.log(`UnitSaver.loadMap ${this.amount} units`);
    quarvel.unitSyncer.loadMap(entries);
    quarvel.unitSyncer.setWaiting(this.loadKickOuts(), true);
    const savedAmount = this.loadAmount();
    if (typeof savedAmount === 'number' && savedAmount !== this.amount) this.verify(savedAmount);
    this.saveAmount();
    return entries;
  }

  /** Replaces the island with the server's copy. */
  updateInfo(list: readonly CellEntry[]): void {
    for (const { x, y } of this.readCells()) DataLoader.remove(this.getStoreKey(x, y));
    this.index.clear();
    for (const { x, y, data, kickout } of list) if (!kickout) this.update(x, y, data, true);
    console.log(`UnitSaver.updateInfo ${this.amount} units`);
    this.saveAmount();
    this.saveKickOuts(
      list.filter(({ kickout }) => kickout),
      true,
    );
    miniGameVisit.forget();
    quarvel.user.formerId = undefined;
  }

  loadKickOuts(): CellEntry[] {
    return readCellEntries(DataLoader.load(DataLoaderTypes.UNIT_SAVER_KICKOUTS)) ?? [];
  }

  saveKickOuts(list: readonly CellEntry[], fromServer = false): void {
    DataLoader.save(DataLoaderTypes.UNIT_SAVER_KICKOUTS, list);
    quarvel.unitSyncer.setWaiting(list, fromServer);
  }

  loadAmount(): number | string | undefined {
    const text = DataLoader.load<string>(DataLoaderTypes.UNIT_SAVER_AMOUNT, { raw: true });
    return text === undefined ? undefined : (castType(text) as number | string);
  }

  saveAmount(): void {
    DataLoader.save(DataLoaderTypes.UNIT_SAVER_AMOUNT, this.amount);
  }

  /** Skips cells with a damaged record. */
  private readCells(): CellEntry[] {
    this.index.clear();
    const { width, height } = getMapSize();
    const entries: CellEntry[] = [];
    for (let x = 0; x < width; x++) {
      for (let y = 0; y < height; y++) {
        const data = this.load(x, y);
        if (!data) continue;
        entries.push({ x, y, data });
        this.index.add(this.getStoreKey(x, y));
      }
    }
    return entries;
  }

  private verify(savedAmount: number): void {
    const { id, source } = quarvel.user;
    const units = quarvel.unitSyncer.getAllInfo();
    quarvel.restClient?.post(`/units/verify/${encodeURIComponent(id)}`, { source, units, savedAmount });
  }
}
