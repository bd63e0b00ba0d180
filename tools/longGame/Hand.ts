import { ONE_SECOND } from '../../framework/core/time/durations';
import type { Cell } from '../../merge/model/Cell';
import type { Merge } from '../../merge/model/Merge';
import type { TestWorld } from '../../merge/model/testing/TestWorld';
import type { Unit } from '../../merge/model/Unit';

/** The player's finger. Whatever it does takes its time. */
export class Hand {
  /** What a tap didn't move: he tries it again on his next visit. */
  private readonly vain = new Set<Unit>();

  constructor(readonly world: TestWorld) {}

  get game(): Merge {
    return this.world.game;
  }

  /** Free cells. */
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

  /** True when something came of it. */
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
