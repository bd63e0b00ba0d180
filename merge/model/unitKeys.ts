import type { Cell } from './Cell';
import type { UnitKind } from './UnitRecord';

/** `wheat_2`: catalogues, quests and tutorials index units by it. */
export const getKey = (unit: UnitKind): string => `${unit.code}_${unit.stage}`;

/** `12_34`: a cell as a key. */
export const getPositionKey = (cell: Cell): string => `${cell.x}_${cell.y}`;

/** The way back from `wheat_2`; nothing when the text is no such key. */
export function parseKey(key: string): UnitKind | undefined {
  const [code, stage, ...rest] = key.split('_');
  if (stage === undefined || rest.length > 0) return undefined;
  return { code, stage: /^\d+$/.test(stage) ? Number(stage) : (stage as unknown as number) };
}
