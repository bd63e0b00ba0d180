/** One row of a displayed results table. */
export interface RowRecord {
  id: string | number;
  /** Counted from 1. */
  place: number;
  name: string;
  amount: number;
  avatar?: string;
  player?: boolean;
  /** True when the place isn't shown, because it is too low. */
  notInTop?: boolean;
  /** Numbers of past first, second and third places; only in cups. */
  firstPlace?: number;
  secondPlace?: number;
  thirdPlace?: number;
}

/** Stores the last shown rows of each table, so that the next display can animate the changes. */
export class Table {
  private readonly results = new Map<number | string, readonly RowRecord[]>();

  updateResults(id: number | string, rows: readonly RowRecord[]): void {
    this.results.set(id, structuredClone(rows));
  }

  /** Call it when an event ends or restarts. */
  resetResults(id: number | string): void {
    this.results.delete(id);
  }

  getResults(id: number | string): readonly RowRecord[] | undefined {
    return this.results.get(id);
  }
}
