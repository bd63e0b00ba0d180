/*
 * Runs an endless cycle of prize and wait. Taking the prize calls `restartGrowth`, which starts
 * the clock; its end or a speedup calls `makeReady`, which gives the unit the same kind of prize
 * again. Unlike Fruit, it counts no harvests and never withers, so the start of the wait is all it
 * saves.
 */
import { noop } from '../../../framework/core/noop';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { Component } from '../Component';
import type { InfoRecord } from '../InfoRecord';
import type { Prizes, ResourcePrize } from '../Prizes';
import type { Unit } from '../Unit';
import type { UnitKind, UnitRecord } from '../UnitRecord';
import { HarvestClock } from './HarvestClock';

const HARVESTED_EXP = 10;

/** A plant that grows the same prize repeatedly: crystals, rubies, coins or energy. */
export class MagicPlant extends Component {
  onStartGrowth: () => void = noop;
  onCompleteGrowth: () => void = noop;

  private readonly prizes: readonly UnitKind[] | ResourcePrize;
  private readonly clock: HarvestClock;

  constructor(unit: Unit, record: UnitRecord) {
    super(unit);
    const { listPrize, timeout } = unit.getData().magicplant!;
    this.prizes = listPrize;
    this.clock = new HarvestClock(unit, parseInterval(timeout), () => this.makeReady());
    unit.onPrizeHarvested = () => this.restartGrowth();
    // Without a wait to continue, whether the plant is new or the time ran out while the game was
    // closed, the prize is there immediately.
    if (!this.clock.resume(record.lastHarvested)) unit.setPrizes(this.createPrizes(), HARVESTED_EXP);
  }

  override save(record: UnitRecord): void {
    // Undefined while a prize is ready, which makes the next load offer the prize instead of a
    // wait.
    record.lastHarvested = this.clock.since;
  }

  override clear(): void {
    this.clock.clear();
  }

  override getInfo(): InfoRecord {
    const duration = this.getTimeLeft();
    const speedup = { unit: this.unit, action: () => this.makeReady(), duration };
    return { title: this.unit, countdown: duration, actions: { speedup } };
  }

  getTimeLeft(): number | undefined {
    return this.clock.getTimeLeft();
  }

  isGrowing(): boolean {
    return this.clock.isRunning();
  }

  listPrize(): readonly UnitKind[] | ResourcePrize {
    return this.prizes;
  }

  restartGrowth(): void {
    // The clock sets the start time that `save` stores, so it has to come first.
    this.clock.start();
    this.unit.save();
    this.onStartGrowth();
    this.game.pushes.updateMagicPlants();
  }

  makeReady(): void {
    this.clock.finish();
    this.unit.setPrizes(this.createPrizes(), HARVESTED_EXP);
    this.onCompleteGrowth();
    this.game.pushes.updateMagicPlants();
  }

  private createPrizes(): Prizes {
    // A resource prize is passed on as it is. A list becomes new units for each harvest, built
    // from copies so that the shared stage data stays unchanged.
    return 'resource' in this.prizes ? this.prizes : this.prizes.map((prize) => this.createUnit({ ...prize }));
  }
}
