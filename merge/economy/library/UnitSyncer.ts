import { read } from '../../../framework/core/read';
import { quarvel } from '../../../framework/quarvel';
import { Families, getStageData } from '../../model/families/Families';
import { getMapSize } from '../../model/island/getMapSize';
import { isKnownUnit } from '../../model/island/isKnownUnit';
import type { CellEntry, UnitRecord } from '../../model/UnitRecord';
import { getPositionKey } from '../../model/unitKeys';
import { FamilySyncer, type FamilyUnits } from './FamilySyncer';

declare module '../../../framework/quarvel' {
  interface Quarvel {
    unitSyncer: UnitSyncer;
  }
}

const readFamilies = read.table((family) => family);

/** Families that are never stored, so there is nothing to upload. */
const DISABLED_CODES = ['multiCellBody', 'specialoffer', 'decorator'];

/**
 * Mirrors all stored units by family, for the game server. A change marks only the affected families. Units from the
 * server are combined into one island with one unit a cell.
 */
export class UnitSyncer {
  readonly syncers = new Map<string, FamilySyncer>();
  /** The family on each cell. */
  private readonly index = new Map<string, FamilySyncer>();
  /** Units that lost their cell. */
  private waiting: readonly CellEntry[] = [];

  constructor() {
    for (const code of Object.keys(Families)) this.findSyncer(code);
  }

  save(x: number, y: number, data: UnitRecord, silent = false): void {
    this.remove(x, y);
    const syncer = this.findSyncer(data.code);
    if (!syncer) return;
    syncer.save(x, y, data, silent);
    this.index.set(getPositionKey({ x, y }), syncer);
  }

  remove(x: number, y: number): void {
    const key = getPositionKey({ x, y });
    this.index.get(key)?.remove(x, y);
    this.index.delete(key);
  }

  /** Replaces all units by the stored cells. */
  loadMap(list: readonly CellEntry[]): void {
    for (const syncer of this.syncers.values()) syncer.reset(true);
    this.index.clear();
    for (const { x, y, data } of list) this.save(x, y, data, true);
  }

  /** Sets the units without a cell. They are uploaded too, so that the player's other devices have them. */
  setWaiting(waiting: readonly CellEntry[], silent = false): void {
    const codes = new Set([...this.waiting, ...waiting].map(({ data }) => data.code));
    this.waiting = waiting;
    if (!silent) for (const code of codes) this.findSyncer(code)?.addUpdateTask();
  }

  /**
   * Places units without a cell on cells of other families: the next device finds two units there and lets one of them
   * wait.
   */
  getInfo(code: string): FamilyUnits | undefined {
    const syncer = this.syncers.get(code);
    const waiting = this.waiting.filter(({ data }) => data.code === code);
    if (!syncer || waiting.length === 0) return syncer?.data;
    const units = { ...syncer.data };
    const cells = [...this.index].filter(([, other]) => other !== syncer).map(([cell]) => cell);
    for (const { data } of waiting) {
      const { code: _, ...unit } = data;
      const cell = cells.pop();
      if (cell) units[cell] = unit;
    }
    return units;
  }

  getAllInfo(): Record<string, FamilyUnits> {
    return Object.fromEntries([...this.syncers].map(([code, { data }]) => [code, data]));
  }

  /** Replaces the island by the server's. When two units share a cell, the less important one gets another place; so
   * does a unit beyond the map, which can be larger in a newer version. */
  updateInfo(info: unknown): void {
    const units = readFamilies(info);
    if (!units) return;
    for (const code of Object.keys(units)) this.findSyncer(code);
    for (const [code, syncer] of this.syncers) syncer.updateInfo(units[code]);
    const entries = [...this.syncers.values()].flatMap((syncer) => syncer.listUnits()).sort(byImportance);
    const { width, height } = getMapSize();
    this.index.clear();
    for (const entry of entries) {
      const key = getPositionKey(entry);
      if (this.index.has(key) || entry.x >= width || entry.y >= height) entry.kickout = true;
      else this.index.set(key, this.syncers.get(entry.data.code)!);
    }
    quarvel.unitSaver.updateInfo(entries);
    this.loadMap(entries.filter(({ kickout }) => !kickout));
  }

  /** Returns the family's syncer. A family of a newer version gets one too: its units must go back to the server. */
  private findSyncer(code: string): FamilySyncer | undefined {
    if (!this.syncers.has(code) && !DISABLED_CODES.includes(code)) this.syncers.set(code, new FamilySyncer(code));
    return this.syncers.get(code);
  }
}

/** Sorts heroes first, then units with a fixed place, then higher stages. */
function byImportance(a: CellEntry, b: CellEntry): number {
  const rank = ({ data }: CellEntry) => {
    const { makesorder, important } = isKnownUnit(data) ? getStageData(data) : {};
    return (makesorder ? 200 : important ? 100 : 0) + data.stage;
  };
  return rank(b) - rank(a);
}
