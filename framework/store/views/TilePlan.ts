/**
 * Where the tiles of a shop stand, as a drawing: a capital letter for each large tile, in each of the rows that it
 * covers, and an "x" for each small one. A row that begins with "x" lies below the large tiles, other small tiles stand
 * in columns to their right.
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

/** So many large tiles side by side. */
export const inOneRow = (count: number): string[] => Array(2).fill('ABCDEFGHIJKLMNOPQRST'.slice(0, count));

/** So many large tiles, two in a row. */
export const inPairs = (count: number): string[] =>
  ('ABCDEFGHIJKLMNOPQRST'.slice(0, count).match(/..?/g) ?? []).flatMap((row) => [row, row]);

/** The plans that are tried in turn, for shops that show a choice and for those that show everything. */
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
