import type { IslandContent } from '../IslandContent';

/** A meadow for tests: each letter of the drawing stands for what the legend says, the rest is grass. */
export function islandLevel(
  rows: readonly string[],
  legend: Record<string, { code: string; stage: number }> = {},
): IslandContent {
  const cells = rows.flatMap((row, y) => [...row].map((letter, x) => ({ letter, x, y })));
  return {
    // Without cuts nothing is hidden in the corners.
    visibleBox: { width: 1, height: 1 },
    map: rows.map((row) => row.replace(/[^02]/g, '1')),
    terrains: [],
    field: cells.flatMap(({ letter, x, y }) => (legend[letter] ? [{ ...legend[letter], x, y }] : [])),
    regions: {},
    decorators: [],
  };
}

/** So many free cells in a square. */
export const meadow = (size: number): IslandContent =>
  islandLevel(Array.from({ length: size }, () => '.'.repeat(size)));
