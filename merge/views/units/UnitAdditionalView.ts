import { call, ease, easeIn, hide, Node, type Placement, scaleTo, sequence } from '../../../engine';
import { noop } from '../../../framework/core/noop';
import { getMapView } from '../map/getMapView';
import type { UnitView } from './UnitView';

/** What can float above a unit, one of each kind at most. */
export type AdditionalKind = 'info' | 'prize' | 'timer' | 'progress';

/** Something that floats may move while it is seen. */
type Floating = Node & { runAnimation?(): void };

const SMALL = 0.5;

/**
 * Holds a panel, a bubble or a timer above its unit. It is drawn over all cells of the island, goes where the unit
 * goes, and hides with the unit's cell and while the unit is in the player's hand.
 */
export class UnitAdditionalView extends Node {
  /** Where it floats, in the unit view's space. */
  private readonly basePosition: { x: number; y: number };
  private hidden = true;

  /** The node says by its own position where it floats. */
  constructor(
    readonly unitView: UnitView,
    readonly content: Floating,
    readonly type: AdditionalKind,
  ) {
    super();
    const place: Placement = content.alignment ?? content.getPosition();
    content.alignment = undefined;
    content.setPosition(0, 0);
    this.addChild(content);
    unitView.addChild(this);
    this.setPositionRound(place);
    this.alignment = undefined;
    this.basePosition = this.getPosition();
    this.visible = false;
    this.replaceParentSamePlace(getMapView().animations);
  }

  /** Follows the unit. */
  updatePosition(): void {
    const { parent, unitView: unit, basePosition: base } = this;
    if (!parent || !unit.parent) return;
    // Measured at rest: the unit may just be squeezed.
    const x = unit.x + base.x - unit.anchorX * unit.width;
    const y = unit.y + base.y - unit.anchorY * unit.height;
    const place = parent.convertToNodeSpace(unit.parent.convertToWorldSpace({ x, y }));
    this.setPosition(place.x, place.y);
    this.zOrder = this.findZOrder(place.y);
  }

  show(callback: () => void = noop, instant = false): void {
    const isInstant = instant || !this.hidden;
    this.updatePosition();
    this.hidden = false;
    this.stopAllActions();
    const appear = () => {
      callback();
      this.content.setPosition(0, 0);
      this.content.runAnimation?.();
    };
    if (!this.unitView.isInSight()) {
      this.visible = false;
      callback();
    } else if (isInstant) {
      this.setScale(1);
      this.visible = true;
      appear();
    } else {
      // Until then it has its full size, by which the camera finds room for it.
      const begin = call(() => {
        this.setScale(SMALL);
        this.visible = true;
      });
      this.runAction(sequence(begin, ease(scaleTo(0.2, 1), easeIn(1)), call(appear)));
    }
  }

  hide(callback: () => void = noop, instant = false): void {
    const isInstant = instant || this.hidden || !this.visible;
    this.hidden = true;
    this.stopAllActions();
    if (isInstant) {
      this.visible = false;
      callback();
      return;
    }
    this.setScale(1);
    this.runAction(sequence(ease(scaleTo(0.1, SMALL), easeIn(1)), hide(), call(callback)));
  }

  remove(callback: () => void = noop, instant = false): void {
    this.hide(() => {
      this.removeFromParent();
      callback();
    }, instant);
  }

  /** The unit's cell has come into sight or has left it. */
  onCellSetVisible(visible: boolean): void {
    if (visible && !this.hidden) this.show(noop, true);
    else {
      this.stopAllActions();
      this.visible = false;
    }
  }

  /** What stands lower on the screen is drawn in front, what only counts behind the rest, what the player reads before it. */
  private findZOrder(y: number): number {
    if (this.type === 'info') return 0;
    const onlyCounts = this.type === 'timer' || this.type === 'progress';
    return onlyCounts ? y - 2 * getMapView().height : -y;
  }
}
