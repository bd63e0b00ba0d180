/**
 * Shop layout, parsed from a text drawing. Each capital letter is a large tile (repeated in every row that it covers),
 * each "x" a small one. Rows that begin with "x" lie below the large tiles; other small tiles form columns to their
 * right.
 */
export class TilePlan {
  readonly largeTiles: number;
  readonly largeInRow: number;
  readonly rightColumns: number;
  readonly rightColumnHeight: number;
  readonly bottomRows: number;
  readonly smallInBottomRow: number;

  constructor(rows: readonly string[]) {
    const bottom = rows.filter((row) => row.startsWith('x'));
    const main = rows.filter((row) => !row.startsWith('x'));
    const [first = ''] = main;
    this.largeTiles = new Set(main.join('').replaceAll('x', '')).size;
    this.rightColumns = first.split('x').length - 1;
    this.largeInRow = first.length - this.rightColumns;
    this.rightColumnHeight = main.filter((row) => row.includes('x')).length;
    this.bottomRows = bottom.length;
    this.smallInBottomRow = bottom[0]?.length ?? 0;
  }

  get smallTiles(): number {
    return this.rightColumns * this.rightColumnHeight + this.bottomRows * this.smallInBottomRow;
  }
}

/** `count` large tiles side by side. */
export const inOneRow = (count: number): string[] => Array(2).fill('ABCDEFGHIJKLMNOPQRST'.slice(0, count));

/** `count` large tiles in two equal rows. */
export function inTwoRows(count: number): string[] {
  const letters = 'ABCDEFGHIJKLMNOPQRST'.slice(0, count);
  const half = Math.ceil(count / 2);
  return [letters.slice(0, half), letters.slice(half)].flatMap((row) => (row ? [row, row] : []));
}

/** `count` large tiles, two in a row. */
export const inPairs = (count: number): string[] =>
  ('ABCDEFGHIJKLMNOPQRST'.slice(0, count).match(/..?/g) ?? []).flatMap((row) => [row, row]);

/** Layouts in the order in which they are tried: compact for a selection of tiles, expanded for all of them. */
export const tilePlans = {
  upright: {
    compact: [
      ['xx', 'xx'],
      ['Ax', 'Ax', 'xx'],
      ['AB', 'AB', 'xxx'],
    ],
    expanded: [['AB', 'AB', 'CD', 'CD', 'xx', 'xx']],
  },
  lying: {
    compact: [
      ['xx', 'xx'],
      ['Axx', 'Axx'],
      ['ABxx', 'ABxx'],
    ],
    expanded: [['ABCDxx', 'ABCDxx']],
  },
};
