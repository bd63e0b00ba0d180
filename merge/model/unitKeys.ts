import type { Cell } from './Cell';
import type { UnitKind } from './UnitRecord';

/** Returns the key of a kind of unit, for example `wheat_2`. */
export const getKey = (unit: UnitKind): string => `${unit.code}_${unit.stage}`;

/** Returns the key of a cell, for example `12_34`. */
export const getPositionKey = (cell: Cell): string => `${cell.x}_${cell.y}`;

/** Parses a key such as `wheat_2`. Returns undefined for other strings. */
export function parseKey(key: string): UnitKind | undefined {
  const [code = '', stage, ...rest] = key.split('_');
  if (stage === undefined || rest.length > 0) return undefined;
  return { code, stage: /^\d+$/.test(stage) ? Number(stage) : (stage as unknown as number) };
}
