import { call, ease, easeIn, hide, Node, type Placement, scaleTo, sequence } from '../../../engine';
import { noop } from '../../../framework/core/noop';
import { getMapView } from '../map/getMapView';
import type { UnitView } from './UnitView';

/** Kinds of nodes floating above a unit, at most one of each. */
export type AdditionalKind = 'info' | 'prize' | 'timer' | 'progress';

type AnimatedNode = Node & { runAnimation?(): void };

const SMALL = 0.5;

/**
 * Holds a panel, a bubble or a timer above its unit. It is drawn over all cells and follows the unit. It hides with the
 * unit's cell and while the unit is dragged.
 */
export class UnitAdditionalView extends Node {
  /** Position in the unit view's coordinates. */
  private readonly basePosition: { x: number; y: number };
  private hidden = true;

  /** The position of `content` in the unit view says where it floats. */
  constructor(
    readonly unitView: UnitView,
    readonly content: AnimatedNode,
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

  /** Moves to the unit's present position. */
  updatePosition(): void {
    const { parent, unitView: unit, basePosition: base } = this;
    if (!parent || !unit.parent) return;
    // Computed from the anchor, because the unit's scale may be animated.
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
      // The content keeps its full size until the action starts, because the camera measures it in this frame.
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

  /** Called when the unit's cell enters or leaves the screen. */
  onCellSetVisible(visible: boolean): void {
    if (visible && !this.hidden) this.show(noop, true);
    else {
      this.stopAllActions();
      this.visible = false;
    }
  }

  /**
   * Content lower on the screen is in front. Timers and progress bars are behind everything else, the info panel is in
   * front.
   */
  private findZOrder(y: number): number {
    if (this.type === 'info') return 0;
    const onlyCounts = this.type === 'timer' || this.type === 'progress';
    return onlyCounts ? y - 2 * getMapView().height : -y;
  }
}
