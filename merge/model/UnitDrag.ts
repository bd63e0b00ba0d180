/*
 * Runs one drag from lift to drop. The constructor takes the unit off the map, `move` refreshes
 * the preview for the cell under the pointer, and `end` settles the drop there. The pointer's cell
 * is kept here, while `unit.x` and `unit.y` still hold the home cell, so a blocked drop can return
 * to it.
 */
import { hasPreviewSwitch } from '../../framework/data/hasPreviewSwitch';
import { quarvel } from '../../framework/quarvel';
import { AutomergeHelper } from './AutomergeHelper';
import { InstantWorker } from './components/InstantWorker';
import type { Merge } from './Merge';
import type { Unit } from './Unit';

/** A unit's drag: the unit leaves its cell, previews the drop on each cell, and then merges, moves or returns. */
export class UnitDrag {
  private x: number;
  private y: number;
  private readonly worker?: InstantWorker;

  constructor(
    private readonly unit: Unit,
    private readonly game: Merge,
  ) {
    this.x = unit.x;
    this.y = unit.y;
    this.worker = unit.findComponent(InstantWorker);
    game.userStatus.reportUserAction();
    game.map.setDragging(unit);
    unit.highlight({ drag: true });
    this.worker?.handleDragStart();
    // Clears only the map cells; the saved record stays, so a page closed during the drag loses
    // nothing.
    unit.leaveLayer();
  }

  move(x: number, y: number): void {
    const { unit } = this;
    const clustersAtHome = this.showsClustersAtHome();
    if (x === this.x && y === this.y && !(clustersAtHome && !unit.clusters)) return;
    this.x = x;
    this.y = y;
    if (clustersAtHome) {
      // An empty result is stored too, so the search runs once per drag.
      if (!unit.clusters) unit.highlightMerge(unit.listMergeClusters(unit.x, unit.y));
    } else this.showMerge(x, y);
    if (hasPreviewSwitch('automerge')) AutomergeHelper.handleDragMove({ x, y }, unit);
    this.worker?.handleDragMove(x, y);
    unit.light?.move(x, y);
    if (unit.light?.error && !this.worker?.getTarget(x, y)) unit.onMarkError();
    else unit.onMarkNormal();
  }

  end(): void {
    const { unit, game, x, y } = this;
    // Read this first: `unhighlight` drops the light.
    const isBlocked = unit.light?.error;
    unit.unhighlightMerge();
    unit.unhighlight();
    game.userStatus.reportUserAction();
    game.map.setDragging(undefined);
    game.onFinishMergeHint();
    if (this.worker?.handleDragEnd(x, y)) return;
    if (isBlocked) {
      // The home cell was cleared at the start, so `move` puts the unit back instead of returning
      // early.
      unit.move(unit.x, unit.y);
      return;
    }
    const group = unit.listMergeAtPoint(x, y);
    if (group) game.merge(group, unit, game.map.getUnit(x, y) as Unit);
    else {
      unit.move(x, y);
      if (hasPreviewSwitch('automerge')) AutomergeHelper.handleDragEnd(unit);
    }
    game.tutorial.processFresh();
  }

  private showMerge(x: number, y: number): void {
    const { unit } = this;
    unit.unhighlightMerge();
    // Undoes the `hide` of an earlier merge preview.
    unit.light?.show();
    const group = unit.listMergeAtPoint(x, y);
    if (!group) return;
    unit.light?.hide();
    unit.highlightMerge([group]);
  }

  /** True in preview builds that highlight all groups around the unit instead of the one under the pointer. */
  private showsClustersAtHome(): boolean {
    return !!quarvel.flags?.wysiwyg?.mergeAnimation2;
  }
}
