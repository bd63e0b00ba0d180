import type { Cell } from './Cell';
import { getGame } from './Game';
import type { Unit } from './Unit';

/** Number of equal units that merge. */
const MINIMUM = 3;

/** Merges groups without a drop on them, for promotion films. The preview switch `automerge` turns it on. */
export const AutomergeHelper = {
  /** Merges the group that the dragged unit passes over. The unit stays in the hand. */
  handleDragMove({ x, y }: Cell, unit: Unit): void {
    const game = getGame();
    const group = unit.listMergeAtPoint(x, y);
    const target = game.map.getUnit(x, y);
    if (!group || !target || group.length < MINIMUM) return;
    unit.unhighlightMerge();
    game.merge(group, unit, target, true);
  },

  /** Merges a unit that was put down with its equal neighbours. */
  handleDragEnd(unit: Unit): void {
    AutomergeHelper.handleDragMove(unit, unit);
  },
};
