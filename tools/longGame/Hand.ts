import { ONE_SECOND } from '../../framework/core/time/durations';
import type { Cell } from '../../merge/model/Cell';
import type { Merge } from '../../merge/model/Merge';
import type { TestWorld } from '../../merge/model/testing/TestWorld';
import type { Unit } from '../../merge/model/Unit';

/** Touches of the simulated player. Each takes game time. */
export class Hand {
  /** Units that a tap didn't change. The next visit tries them again. */
  private readonly vain = new Set<Unit>();

  constructor(readonly world: TestWorld) {}

  get game(): Merge {
    return this.world.game;
  }

  /** Number of free cells. */
  get room(): number {
    return this.game.map.countEmptySlots();
  }

  wait(milliseconds: number): void {
    this.world.wait(milliseconds);
  }

  rest(): void {
    this.vain.clear();
  }

  isVain(unit: Unit): boolean {
    return this.vain.has(unit);
  }

  /** Returns true when the tap changed something. */
  tap(unit: Unit): boolean {
    const { x, y, prizes, points } = unit;
    const before = this.room;
    this.world.tap(x, y);
    this.wait(ONE_SECOND);
    const isMoved =
      this.game.stopped ||
      this.game.map.getUnit(x, y) !== unit ||
      this.room !== before ||
      unit.prizes !== prizes ||
      unit.points !== points;
    if (!isMoved) this.vain.add(unit);
    return isMoved;
  }

  drag(unit: Unit, to: Cell): void {
    this.world.drag(unit.x, unit.y, to.x, to.y);
    this.wait(1.5 * ONE_SECOND);
  }
}
