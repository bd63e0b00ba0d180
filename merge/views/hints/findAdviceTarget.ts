import type { Node } from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import type { Merge } from '../../model/Merge';
import type { AdviceTarget, Move } from '../../progression/hints/Move';
import type { UnitView } from '../units/UnitView';

/** The control that a move presses, if it is in sight: in the open window, over the fog, or over the unit. */
export function findAdviceTarget({ map }: Merge, { cells, window, fogView, unitView }: Move): Node | undefined {
  const cell = cells?.[0];
  if (unitView && cell) {
    const view = map.getUnit(cell.x, cell.y)?.onGetView() as UnitView | undefined;
    // What can be pressed floats above the unit.
    const target = findMarked([view?.getAdditionalView('info'), view?.getAdditionalView('timer')], unitView);
    if (target) return target;
  }
  if (fogView && cell) {
    const target = findMarked([map.getFog(cell.x, cell.y)?.fogBlock?.onGetView() as Node | undefined], fogView);
    if (target) return target;
  }
  return window && findMarked([quarvel.windows.currentWindow()], [window]);
}

function findMarked(roots: readonly (Node | undefined)[], names: readonly AdviceTarget[]): Node | undefined {
  let found: Node | undefined;
  for (const root of roots) {
    root?.runForAllChildren((node: Node & { adviceTarget?: AdviceTarget }) => {
      if (!found && node.adviceTarget && names.includes(node.adviceTarget)) found = node;
    });
  }
  return found;
}
