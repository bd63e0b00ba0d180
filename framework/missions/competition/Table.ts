/** A line of a results table, as it is shown. */
export interface RowRecord {
  id: string | number;
  /** From 1. */
  place: number;
  name: string;
  amount: number;
  avatar?: string;
  player?: boolean;
  /** Too far down for a place of its own. */
  notInTop?: boolean;
  /** How often he has been among the best: only where that counts. */
  firstPlace?: number;
  secondPlace?: number;
  thirdPlace?: number;
}

/** Remembers how each table looked when the player last saw it: the next time he sees who has overtaken whom. */
export class Table {
  private readonly results = new Map<number | string, readonly RowRecord[]>();

  updateResults(id: number | string, rows: readonly RowRecord[]): void {
    this.results.set(id, structuredClone(rows));
  }

  /** The event starts anew. */
  resetResults(id: number | string): void {
    this.results.delete(id);
  }

  getResults(id: number | string): readonly RowRecord[] | undefined {
    return this.results.get(id);
  }
}
