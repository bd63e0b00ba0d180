import type { Unit } from './Unit';

/**
 * Finds units by family without a search of the whole map, so that the cost of a move doesn't depend on the island's
 * size.
 */
export class UnitIndex {
  /** For each family, its units with their position in reading order. */
  private readonly places = new Map<string, Map<Unit, number>>();

  add(unit: Unit, place: number): void {
    let family = this.places.get(unit.code);
    if (!family) {
      family = new Map();
      this.places.set(unit.code, family);
    }
    family.set(unit, place);
  }

  remove(unit: Unit, place: number): void {
    const family = this.places.get(unit.code);
    if (family?.get(unit) === place) family.delete(unit);
  }

  /** Returns the units of a family, row by row. */
  list(code: string): Unit[] {
    return [...(this.places.get(code) ?? [])].sort(([, a], [, b]) => a - b).map(([unit]) => unit);
  }
}
