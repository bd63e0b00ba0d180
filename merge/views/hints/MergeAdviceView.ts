import type { Node, Point } from '../../../engine';
import { FingerView } from '../../../framework/flow/forces/FingerView';
import type { Cell } from '../../model/Cell';
import type { Merge } from '../../model/Merge';
import type { Unit } from '../../model/Unit';
import type { Move } from '../../progression/hints/Move';
import type { MergeScene } from '../scene/MergeScene';
import { findAdviceTarget } from './findAdviceTarget';

/**
 * Shows the moves that the game advises. A hand taps a button or a unit, or drags a unit; units that would merge lean
 * towards each other. Advice repeats; a running hand animation finishes first.
 */
export class MergeAdviceView {
  private finger?: FingerView;
  private mergeHintUnit?: Unit;
  private highlightUnits: readonly Unit[] = [];

  constructor(
    private readonly game: Merge,
    private readonly scene: MergeScene,
  ) {
    game.advice.on('showHint', (move) => this.showHint(move), scene);
    game.advice.on('hideHint', (isReplaced) => this.hideHint(isReplaced), scene);
  }

  /** Returns the places at which the hand points, in scene coordinates. Without a hand there are none. */
  listPlaces(): Point[] {
    const { finger } = this;
    return finger?.parent ? finger.places.map((place) => finger.convertToWorldSpace(place)) : [];
  }

  private showHint(move: Move): void {
    const button = findAdviceTarget(this.game, move);
    if (button) this.showFinger(button, [{ x: button.width / 2, y: button.height / 2 }]);
    else if (move.highlight) this.showHighlight(move);
    else if (move.mergeCluster) this.showMergeHint(move);
    else if (move.cells) this.showCellHint(move.cells);
  }

  /** Hides the hint. With `isReplaced` the hand stays, because the next hint is often the same. */
  private hideHint(isReplaced = false): void {
    if (!isReplaced) this.removeFinger();
    this.mergeHintUnit?.unhighlightMerge();
    this.mergeHintUnit = undefined;
    for (const unit of this.highlightUnits) unit.unhighlight();
    this.highlightUnits = [];
  }

  private showCellHint(cells: readonly Cell[]): void {
    const { map } = this.scene;
    this.showFinger(
      map.animations,
      cells.map(({ x, y }) => map.getUnitCenterPos(x, y)),
    );
  }

  /** Highlights all units that a quest needs. */
  private showHighlight({ highlight = [], cells = [] }: Move): void {
    const { map } = this.game;
    this.highlightUnits = highlight.flatMap(({ x, y }) => map.getUnit(x, y) ?? []);
    for (const unit of this.highlightUnits) unit.highlight();
    const [first] = cells;
    if (!first) return;
    map.onCenterTo(first.x, first.y);
    this.showCellHint([first]);
  }

  /** An inactive player only sees the units lean; the hand is for tutorials and help. */
  private showMergeHint({ mergeCluster = [], cells = [] }: Move): void {
    // The target cell can be empty.
    const [unit] = mergeCluster.flatMap(({ x, y }) => this.game.map.getUnit(x, y) ?? []);
    this.mergeHintUnit = unit;
    this.mergeHintUnit?.highlightMerge([[...mergeCluster]], { noMessage: true });
    if (!this.game.advice.inactiveHintRunning) this.showCellHint(cells);
  }

  /** Taps the first point, or drags from the first to the second. */
  private showFinger(parent: Node, way: readonly Point[]): void {
    const isUnderWay = this.finger?.parent === parent && isSameWay(way, this.finger.places);
    if (isUnderWay) return;
    this.removeFinger();
    const [start, end] = way;
    if (!start) return;
    const finger = new FingerView();
    this.finger = finger;
    parent.addChild(finger);
    finger.delay(0.2).fadeIn(start).press().delay(0.3);
    if (end) finger.moveTo(end);
    finger
      .unPress()
      .fadeOut()
      .runOnce(() => finger.removeFromParent());
  }

  private removeFinger(): void {
    if (this.finger?.parent) this.finger.leave();
    this.finger = undefined;
  }
}

const isSameWay = (a: readonly Point[], b: readonly Point[]): boolean =>
  a.length === b.length && a.every(({ x, y }, index) => x === b[index]!.x && y === b[index]!.y);
