import type { Node } from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import type { Window } from '../../../framework/ui/window/Window';
import type { Merge } from '../../model/Merge';
import type { AdviceTarget, Move } from '../../progression/hints/Move';
import type { UnitView } from '../units/UnitView';

/**
 * Returns the visible control that a move presses, over the fog or over the unit. An open window covers both: then it
 * is a control of the window, or its close button when the window has nothing to do with the move.
 */
export function findAdviceTarget({ map }: Merge, { cells, window, fogView, unitView }: Move): Node | undefined {
  const open = quarvel.windows.currentWindow() as Window | undefined;
  if (open) return (window && findMarked([open], [window])) ?? open.closeButton;
  const cell = cells?.[0];
  if (!cell) return undefined;
  if (unitView) {
    const view = map.getUnit(cell.x, cell.y)?.onGetView() as UnitView | undefined;
    // Buttons are in the floating nodes above the unit.
    const target = findMarked([view?.getAdditionalView('info'), view?.getAdditionalView('timer')], unitView);
    if (target) return target;
  }
  return fogView && findMarked([map.getFog(cell.x, cell.y)?.fogBlock?.onGetView() as Node | undefined], fogView);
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
