import {
  type Action,
  backIn,
  delay,
  ease,
  easeOut,
  moveBy,
  moveTo,
  type Point,
  repeatForever,
  scaleTo,
  sequence,
  spawn,
} from '../../../engine';
import type { Cell } from '../../model/Cell';
import type { Unit } from '../../model/Unit';
import { isoToScreen } from '../map/isoToScreen';
import type { UnitView } from './UnitView';
import { unitViewStyle } from './unitViewStyle';

const BEAT = 0.325;
const PAUSE = 0.1;

/** Animates a unit that would merge if the dragged one were dropped: it pulses and leans towards the target cell. */
export class MergePreview {
  private action?: Action;

  constructor(private readonly view: UnitView) {}

  start(target: Cell): void {
    if (this.action) return;
    const pulse = sequence(scaleTo(BEAT, 1.03), scaleTo(BEAT, 1), delay(PAUSE));
    const way = this.getLean(target);
    const lean =
      way &&
      sequence(ease(moveBy(BEAT, way.x, way.y), backIn), ease(moveBy(BEAT, -way.x, -way.y), easeOut(2)), delay(PAUSE));
    this.action = repeatForever(lean ? spawn(pulse, lean) : pulse);
    this.view.runAction(this.action);
  }

  /**
   * Returns to the resting place. The dragged unit, passed as the target, stays under the finger, and a new unit goes
   * on flying to its cell.
   */
  stop(target?: Unit): void {
    const { view } = this;
    if (this.action) view.stopAction(this.action);
    this.forget();
    const { x, y } = view.getRestingPlace();
    const back = scaleTo(0.1, 1);
    const isInCell = target !== view.unit && view.parent === view.getCell();
    view.runAction(isInCell ? spawn(moveTo(0.1, x, y), back) : back);
  }

  /** Forgets the animation after the view has stopped all its actions. */
  forget(): void {
    this.action = undefined;
  }

  private getLean(target: Cell): Point | undefined {
    const { unit } = this.view;
    const distance = unit.distanceTo(target);
    if (target === unit || distance === 0) return undefined;
    const way = isoToScreen({ x: target.x - unit.x, y: target.y - unit.y });
    const length = unitViewStyle.merge / (distance > 2 ? 2 : 1);
    const factor = length / Math.hypot(way.x, way.y);
    return { x: way.x * factor, y: way.y * factor };
  }
}
