import { noop } from '../../framework/core/noop';
import { Game } from './Game';

/** The marker on a cell, below a dragged unit or a unit that a hint points at. */
export class Highlight {
  /** Duration of one pulse in milliseconds. */
  static readonly ONE_PULSE = 1500;

  onMove: (x: number, y: number, instant?: boolean) => void = noop;
  onRemove: () => void = noop;
  show: () => void = noop;
  hide: () => void = noop;
  up: () => void = noop;

  /** True over a cell that refuses the dragged unit. */
  error = false;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    readonly x: number,
    readonly y: number,
  ) {}

  /** True for water, slopes, fog and fixed units. */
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
