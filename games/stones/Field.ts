/** The place of a stone: its column from the left, and its row from the bottom. */
export interface Place {
  column: number;
  row: number;
}

/** The field: columns of stones, from the bottom up. Each stone is the letter of its colour. */
export class Field {
  constructor(readonly columns: string[][]) {}

  /** Reads rows from top to bottom. */
  static fromRows(rows: readonly string[]): Field {
    const width = rows[0]?.length ?? 0;
    const upwards = [...rows].reverse();
    return new Field(Array.from({ length: width }, (_, column) => upwards.map((row) => row[column]!)));
  }

  get isEmpty(): boolean {
    return this.columns.every((column) => column.length === 0);
  }

  colourAt({ column, row }: Place): string | undefined {
    return this.columns[column]?.[row];
  }

  /** Returns the stone's group: all stones of its colour that are connected by their edges. */
  findGroup({ column, row }: Place): Place[] {
    const colour = this.colourAt({ column, row });
    if (!colour) return [];
    const group: Place[] = [{ column, row }];
    for (const place of group) {
      for (const [dx, dy] of [
        [1, 0],
        [-1, 0],
        [0, 1],
        [0, -1],
      ] as const) {
        const next = { column: place.column + dx, row: place.row + dy };
        const isKnown = group.some((other) => other.column === next.column && other.row === next.row);
        if (!isKnown && this.colourAt(next) === colour) group.push(next);
      }
    }
    return group;
  }

  /** Paints the stone's group in the colour of a neighbour. Returns false when there is none of another colour. */
  blend(place: Place): boolean {
    const group = this.findGroup(place);
    const colour = this.colourAt(place);
    const beside = group.flatMap(({ column, row }) => [
      this.columns[column + 1]?.[row],
      this.columns[column - 1]?.[row],
      this.columns[column]![row + 1],
      this.columns[column]![row - 1],
    ]);
    const other = beside.find((letter) => letter && letter !== colour);
    if (!other) return false;
    for (const { column, row } of group) this.columns[column]![row] = other;
    return true;
  }

  listPlaces(): Place[] {
    return this.columns.flatMap((stones, column) => stones.map((_, row) => ({ column, row })));
  }

  /** Removes the stones; those above them fall. */
  remove(places: readonly Place[]): void {
    for (const { column, row } of [...places].sort((a, b) => b.row - a.row)) this.columns[column]!.splice(row, 1);
  }
}
