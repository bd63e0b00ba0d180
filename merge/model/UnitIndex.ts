import type { Unit } from './Unit';

/**
 * Finds the units of the island by family without walking over the whole map, so that a move on a large island
 * costs no more than on a small one.
 */
export class UnitIndex {
  /** Family code → unit → place in reading order. */
  private readonly places = new Map<string, Map<Unit, number>>();
  /** The lists that were asked for since something last changed, by family code. */
  private readonly sorted = new Map<string | undefined, readonly Unit[]>();

  add(unit: Unit, place: number): void {
    let family = this.places.get(unit.code);
    if (!family) {
      family = new Map();
      this.places.set(unit.code, family);
    }
    family.set(unit, place);
    this.sorted.clear();
  }

  remove(unit: Unit, place: number): void {
    const family = this.places.get(unit.code);
    if (family?.get(unit) === place) family.delete(unit);
    this.sorted.clear();
  }

  /** All units, or those of one family, row by row. */
  list(code?: string): Unit[] {
    const sorted = this.sorted.get(code) ?? this.sort(code);
    this.sorted.set(code, sorted);
    return [...sorted];
  }

  private sort(code?: string): Unit[] {
    const families = code === undefined ? [...this.places.values()] : [this.places.get(code) ?? []];
    return families
      .flatMap((family) => [...family])
      .sort(([, a], [, b]) => a - b)
      .map(([unit]) => unit);
  }
}
