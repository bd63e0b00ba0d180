import type { Cell } from '../../model/Cell';
import type { UnitFilter } from '../../model/unitFilters';

/** A control that a hint may press. The view that makes it marks it with the name, as its `adviceTarget`. */
export type AdviceTarget = 'spawn' | 'openfog' | 'energy' | 'speedup' | 'build';

/** One good move on the island, as it is shown to the player. */
export interface Move {
  /** Where the finger presses; with two cells it drags from the first to the second. */
  cells?: readonly Cell[];
  /** The units of a merge, the cell to drop on first. */
  mergeCluster?: readonly Cell[];
  /** Units that light up together. */
  highlight?: readonly Cell[];
  /** The control to press in the open window, or on the unit or the fog at the first cell. */
  window?: AdviceTarget;
  unitView?: readonly AdviceTarget[];
  fogView?: readonly AdviceTarget[];
}

/** Which move is looked for. */
export interface MoveOptions {
  /** The units meant, or the ids of fog blocks. All count when there are none. */
  targets?: UnitFilter | string | readonly (UnitFilter | string)[];
  /** The unit must be about to give these. */
  prizes?: UnitFilter | readonly UnitFilter[];
  /** The fewest units of a merge. */
  minUnits?: number;
  /** Light up every unit of the kind to merge. */
  highlight?: boolean;
}
