import { noop } from '../../framework/core/noop';
import { Game } from './Game';

/** The marker on a cell: under a dragged unit, or for a while under a unit that a hint points at. */
export class Highlight {
  /** One pulse of the marker, in milliseconds. */
  static readonly ONE_PULSE = 1500;

  onMove: (x: number, y: number, instant?: boolean) => void = noop;
  onRemove: () => void = noop;
  show: () => void = noop;
  hide: () => void = noop;
  up: () => void = noop;

  /** The dragged unit may not be dropped here. */
  error = false;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    readonly x: number,
    readonly y: number,
  ) {}

  /** Water, slopes, fog and units that stay where they are refuse a drop. */
  isBlockedCell(x: number, y: number): boolean {
    const map = Game.currentGame?.map;
    if (!map?.isGround(x, y) || map.getFog(x, y)) return true;
    const unit = map.getUnit(x, y);
    return !!unit && !unit.isMoveable();
  }

  move(x: number, y: number, instant?: boolean): void {
    this.error = this.isBlockedCell(x, y);
    this.onMove(x, y, instant);
  }

  schedule(action: () => void, milliseconds: number): void {
    this.clear();
    this.timer = setTimeout(action, milliseconds);
  }

  clear(): void {
    clearTimeout(this.timer);
  }

  remove(): void {
    this.clear();
    this.onRemove();
  }
}
