import type { Cell } from '../../model/Cell';
import type { Map2d } from '../../model/Map2d';
import type { Unit } from '../../model/Unit';

/** Larger than the sum of all other terms of the weight. */
const IN_REACH = 1000;

/** A group of adjacent equal units. Hints prefer the group with the greatest weight. */
export class Cluster {
  /** Heaviest first. */
  static readonly WEIGHT_COMPARATOR = (a: Cluster, b: Cluster): number => b.getWeight() - a.getWeight();

  readonly code: string;
  readonly stage: number;
  private weight?: { center: Cell; value: number };

  constructor(
    { code, stage }: Unit,
    readonly cells: readonly Cell[],
    private readonly map: Map2d,
  ) {
    this.code = code;
    this.stage = stage;
  }

  /** True when the player can see and touch all units. */
  isInReach(): boolean {
    return this.map.isInReach(this.cells);
  }

  /** Returns the weight: groups in reach first, then larger ones, then those near the middle of the screen. */
  getWeight(): number {
    const center = this.map.getScreenCenterCell() ?? this.map.getMapCenterCell();
    if (center.x !== this.weight?.center.x || center.y !== this.weight.center.y) {
      const distances = this.cells.map(({ x, y }) => Math.abs(x - center.x) + Math.abs(y - center.y));
      const value = (this.isInReach() ? IN_REACH : 0) + this.cells.length + 1 / (Math.min(...distances) + 1);
      this.weight = { center, value };
    }
    return this.weight.value;
  }
}
