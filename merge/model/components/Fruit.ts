/*
 * Alternates a plant between holding prizes and waiting for the next ones. Taking the last prize
 * calls `restartGrowth`, which counts the harvest and starts the clock; the clock, or the speedup
 * in the info panel, calls `makeReady`, which hands new prizes to the unit. The third harvest
 * replaces the unit with its spent stage instead. Only the harvest count and the start of the wait
 * go into the record, not the prizes.
 */
import { noop } from '../../../framework/core/noop';
import { Random } from '../../../framework/core/Random';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { Component } from '../Component';
import type { InfoRecord } from '../InfoRecord';
import type { Unit } from '../Unit';
import type { UnitRecord } from '../UnitRecord';
import { HarvestClock } from './HarvestClock';

const HARVESTED_EXP = 3;
const MAX_HARVESTED = 3;
/** Stage of the ripe fruit. */
export const FRUIT_STAGE = 4;
const SPENT_STAGE = 5;
/** Level from which a harvest may contain a seed of the magic plant. */
const MAGIC_LEVEL = 6;

/** A plant with three harvests, the first at once. Afterwards it is withered. */
export class Fruit extends Component {
  onStartGrowth: () => void = noop;
  onCompleteGrowth: () => void = noop;

  /** Number of finished harvests. */
  harvested: number;
  private readonly clock: HarvestClock;

  constructor(unit: Unit, record: UnitRecord) {
    super(unit);
    this.harvested = record.harvested ?? 0;
    this.clock = new HarvestClock(unit, parseInterval(unit.getData().fruit!.timeout), () => this.makeReady());
    unit.onPrizeHarvested = () => this.restartGrowth();
    // `resume` returns false for a new plant and for a wait that ended while the game was closed;
    // both hold prizes at once. `harvested` must be set by now, because `listPrize` uses it as
    // seed.
    if (!this.clock.resume(record.sinceLastHarvest)) unit.setPrizes(this.listPrize(), HARVESTED_EXP);
  }

  override save(record: UnitRecord): void {
    record.harvested = this.harvested;
    record.sinceLastHarvest = this.clock.since;
  }

  override clear(): void {
    this.clock.clear();
  }

  override getInfo(): InfoRecord {
    const duration = this.timeToReady();
    return {
      title: { code: this.unit.code, stage: FRUIT_STAGE, icon: true },
      progress: { value: this.harvested, total: MAX_HARVESTED },
      countdown: duration,
      actions: { speedup: { unit: this.unit, action: () => this.makeReady(), duration } },
    };
  }

  timeToReady(): number | undefined {
    return this.clock.getTimeLeft();
  }

  isGrowing(): boolean {
    return this.clock.isRunning();
  }

  listPrize(): Unit[] {
    const { code } = this.unit;
    // A load draws the prizes again, so the seed depends on the harvest number to repeat the draw.
    // The order of the random calls below matters for the same reason.
    this.unit.seedRandom(this.harvested);
    const count = Random.choose([4, 5, 6])!;
    const prizes = Array.from({ length: count }, () => this.createUnit({ code, stage: FRUIT_STAGE }));
    if (this.game.gameLevel.getLevel() >= MAGIC_LEVEL && Random.random(0, 1) === 0)
      prizes.push(this.createUnit({ code: 'magicplant', stage: 0 }));
    return prizes;
  }

  /** Called when the last fruit of a harvest has been taken. */
  restartGrowth(): void {
    // The count goes 0, 1, 2, 3: the first two harvests start a wait, the third withers the plant.
    this.harvested++;
    if (this.harvested < MAX_HARVESTED) {
      // Must precede `save`, which stores the start time that this sets.
      this.clock.start();
      this.unit.save();
      this.onStartGrowth();
    } else this.wither();
    this.game.pushes.updateFruits();
  }

  makeReady(): void {
    // A speedup comes here before the timer fires; without this, the timer would later call
    // `makeReady` a second time.
    this.clock.finish();
    this.unit.setPrizes(this.listPrize(), HARVESTED_EXP);
    this.onCompleteGrowth();
    this.game.pushes.updateFruits();
  }

  private wither(): void {
    const { code, x, y } = this.unit;
    // The old unit leaves the cell before the spent one is placed there.
    this.unit.remove();
    const spent = this.createUnit({ code, stage: SPENT_STAGE });
    this.place(spent, x, y);
    this.game.onUnitAvailable(spent);
  }
}
