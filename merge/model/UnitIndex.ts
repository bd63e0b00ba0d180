import type { Unit } from './Unit';

/**
 * Finds the units of the island by family without walking over the whole map, so that a move on a large island
 * costs no more than on a small one.
 */
export class UnitIndex {
  /** Family code → unit → place in reading order. */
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

  /** The units of one family, row by row. */
  list(code: string): Unit[] {
    return [...(this.places.get(code) ?? [])].sort(([, a], [, b]) => a - b).map(([unit]) => unit);
  }
}
