import { read } from '../../../framework/core/read';
import { quarvel } from '../../../framework/quarvel';
import type { Cell } from '../../model/Cell';
import { readUnitRecord } from '../../model/readUnitRecord';
import type { CellEntry, UnitRecord } from '../../model/UnitRecord';
import { getPositionKey } from '../../model/unitKeys';

/** A stored unit without its `code`, which is the same for the whole family. */
export type FamilyUnit = Omit<UnitRecord, 'code'>;
/** The units of one family by cell (`12_7`). */
export type FamilyUnits = Record<string, FamilyUnit>;

const readCellKey = (key: unknown) => (/^\d+_\d+$/.test(String(key)) ? String(key) : undefined);

/** The units of one family in the form of the game server. Each family is an upload task of its own. */
export class FamilySyncer {
  /** Name of the upload task. */
  readonly syncerCode: `units_${string}`;
  data: FamilyUnits = {};

  constructor(readonly code: string) {
    this.syncerCode = `units_${code}`;
  }

  save(x: number, y: number, { code: _, ...unit }: UnitRecord, silent = false): void {
    this.data[getPositionKey({ x, y })] = structuredClone(unit);
    if (!silent) this.addUpdateTask();
  }

  remove(x: number, y: number): void {
    const key = getPositionKey({ x, y });
    if (!(key in this.data)) return;
    delete this.data[key];
    this.addUpdateTask();
  }

  reset(silent = false): void {
    this.data = {};
    if (!silent) this.addUpdateTask();
  }

  /** Replaces the units by those from the server. */
  updateInfo(data: unknown): void {
    const readUnit = (unit: unknown) => readUnitRecord({ ...Object(unit), code: this.code });
    const units = read.table(readUnit, readCellKey)(data) ?? {};
    this.data = Object.fromEntries(Object.entries(units).map(([cell, { code: _, ...unit }]) => [cell, unit]));
  }

  listUnits(): CellEntry[] {
    return Object.entries(this.data).map(([key, unit]) => ({
      ...parseCell(key),
      data: { ...structuredClone(unit), code: this.code },
    }));
  }

  addUpdateTask(): void {
    quarvel.synchronizer.addUpdateTask(this.syncerCode);
  }
}

function parseCell(key: string): Cell {
  const [x = 0, y = 0] = key.split('_').map(Number);
  return { x, y };
}
