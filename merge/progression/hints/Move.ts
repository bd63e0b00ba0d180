import type { Cell } from '../../model/Cell';
import type { UnitFilter } from '../../model/unitFilters';

/** Name of a control that a hint can point at. The control's view sets it as `adviceTarget`. */
export type AdviceTarget = 'spawn' | 'openfog' | 'energy' | 'speedup' | 'build';

/** A move that a hint shows. */
export interface Move {
  /** The cell to tap, or two cells to drag from and to. */
  cells?: readonly Cell[];
  /** Cells of the merging units; the drop target comes first. */
  mergeCluster?: readonly Cell[];
  /** Cells of the units to highlight. */
  highlight?: readonly Cell[];
  /** Control to tap in the open window, or in the view of the unit or the fog at the first cell. */
  window?: AdviceTarget;
  unitView?: readonly AdviceTarget[];
  fogView?: readonly AdviceTarget[];
}

/** Restricts the search for a move. */
export interface MoveOptions {
  /** Units, or ids of fog blocks. Undefined for all. */
  targets?: UnitFilter | string | readonly (UnitFilter | string)[];
  /** Units that the found one must give. */
  prizes?: UnitFilter | readonly UnitFilter[];
  /** Smallest number of merging units. */
  minUnits?: number;
  /** Highlights every unit of the merging kind. */
  highlight?: boolean;
}
