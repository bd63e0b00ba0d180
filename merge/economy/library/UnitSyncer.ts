import { read } from '../../../framework/core/read';
import { quarvel } from '../../../framework/quarvel';
import { Families } from '../../model/families/Families';
import type { CellEntry, UnitRecord } from '../../model/UnitRecord';
import { getPositionKey } from '../../model/unitKeys';
import { FamilySyncer, type FamilyUnits } from './FamilySyncer';

const readFamilies = read.table((family) => family);

/** Units that are never stored have nothing to be sent. */
const DISABLED_CODES = ['multiCellBody', 'specialoffer', 'decorator'];

/**
 * A mirror of all stored units, family by family, for the game server. A change marks only the families it touches.
 * What comes back from the server is made into one island, with one unit on each cell.
 */
export class UnitSyncer {
  readonly syncers: ReadonlyMap<string, FamilySyncer> = new Map(
    Object.keys(Families)
      .filter((code) => !DISABLED_CODES.includes(code))
      .map((code) => [code, new FamilySyncer(code)]),
  );
  /** Which family stands on a cell. */
  private readonly index = new Map<string, FamilySyncer>();
  /** Units that lost their cell. */
  private waiting: readonly CellEntry[] = [];

  save(x: number, y: number, data: UnitRecord, silent = false): void {
    this.remove(x, y);
    const syncer = this.syncers.get(data.code);
    if (!syncer) return;
    syncer.save(x, y, data, silent);
    this.index.set(getPositionKey({ x, y }), syncer);
  }

  remove(x: number, y: number): void {
    const key = getPositionKey({ x, y });
    this.index.get(key)?.remove(x, y);
    this.index.delete(key);
  }

  /** Starts afresh with every stored cell. */
  loadMap(list: readonly CellEntry[]): void {
    for (const syncer of this.syncers.values()) syncer.reset(true);
    this.index.clear();
    for (const { x, y, data } of list) this.save(x, y, data, true);
  }

  /** Units without a cell are the player's, too, on whatever device. */
  setWaiting(waiting: readonly CellEntry[], silent = false): void {
    const codes = new Set([...this.waiting, ...waiting].map(({ data }) => data.code));
    this.waiting = waiting;
    if (!silent) for (const code of codes) this.syncers.get(code)?.addUpdateTask();
  }

  /** Who waits is sent on a cell where another family stands: one of the two will wait on the next device. */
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

  /** Takes the server's island over. Where two units claim a cell, the less important one is to find another place. */
  updateInfo(info: unknown): void {
    const units = readFamilies(info);
    if (!units) return;
    for (const [code, syncer] of this.syncers) syncer.updateInfo(units[code]);
    const entries = [...this.syncers.values()].flatMap((syncer) => syncer.listUnits()).sort(byImportance);
    this.index.clear();
    for (const entry of entries) {
      const key = getPositionKey(entry);
      if (this.index.has(key)) entry.kickout = true;
      else this.index.set(key, this.syncers.get(entry.data.code)!);
    }
    quarvel.unitSaver.updateInfo(entries);
    this.loadMap(entries.filter(({ kickout }) => !kickout));
  }
}

/** Heroes first, then what has its fixed place, then the higher stage. */
function byImportance(a: CellEntry, b: CellEntry): number {
  const rank = ({ data }: CellEntry) => {
    const { makesorder, important } = Families[data.code].units[data.stage];
    return (makesorder ? 200 : important ? 100 : 0) + data.stage;
  };
  return rank(b) - rank(a);
}
