import type { IslandContent } from '../IslandContent';

/** Creates a level for tests. Each letter stands for its unit in the legend; other cells are grass. */
export function islandLevel(
  rows: readonly string[],
  legend: Record<string, { code: string; stage: number }> = {},
): IslandContent {
  const cells = rows.flatMap((row, y) => [...row].map((letter, x) => ({ letter, x, y })));
  return {
    // Shows the whole map, including its corners.
    visibleBox: { width: 1, height: 1 },
    map: rows.map((row) => row.replace(/[^02]/g, '1')),
    terrains: [],
    field: cells.flatMap(({ letter, x, y }) => (legend[letter] ? [{ ...legend[letter], x, y }] : [])),
    regions: {},
    decorators: [],
  };
}

/** Creates a square of free cells. */
export const meadow = (size: number): IslandContent =>
  islandLevel(Array.from({ length: size }, () => '.'.repeat(size)));
