import { noop } from '../../../framework/core/noop';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { Component } from '../Component';
import type { InfoRecord } from '../InfoRecord';
import type { MinePrize } from '../Prizes';
import type { Unit } from '../Unit';
import type { UnitRecord } from '../UnitRecord';
import { HarvestClock } from './HarvestClock';

const HARVEST_INTERVAL = '6 hours';

/** The dragon's den. Players can enter its mine every six hours. */
export class MiniGame extends Component {
  onCompleteWait: () => void = noop;
  onStartWait: () => void = noop;

  private readonly clock = new HarvestClock(this.unit, parseInterval(HARVEST_INTERVAL), () => this.makeReady());

  constructor(unit: Unit, record: UnitRecord) {
    super(unit);
    unit.onPrizeHarvested = () => this.restartHarvest();
    if (!this.clock.resume(record.sinceLastHarvest)) unit.setPrizes(this.getMiniGamePrize());
  }

  override save(record: UnitRecord): void {
    record.sinceLastHarvest = this.clock.since;
  }

  override clear(): void {
    this.clock.clear();
  }

  override getInfo(): InfoRecord {
    const duration = this.timeToReady();
    const speedup = { unit: this.unit, action: () => this.makeReady(), duration };
    return { title: this.unit, countdown: duration, actions: { speedup } };
  }

  getMiniGamePrize(): MinePrize {
    return { minigame: true };
  }

  isPrizeReady(): boolean {
    return !this.clock.isRunning();
  }

  timeToReady(): number | undefined {
    return this.clock.getTimeLeft();
  }

  /** Called when the player enters the mine. */
  restartHarvest(): void {
    this.clock.start();
    this.unit.save();
    this.onStartWait();
    this.game.pushes.updateMiniGames();
  }

  makeReady(): void {
    this.clock.finish();
    this.unit.setPrizes(this.getMiniGamePrize());
    this.onCompleteWait();
    this.game.pushes.updateMiniGames();
  }
}
