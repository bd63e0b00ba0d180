import { noop } from '../../../framework/core/noop';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import { Component } from '../Component';
import type { InfoRecord } from '../InfoRecord';
import { CastleListPrize } from '../prizeRules/CastleListPrize';
import type { Unit } from '../Unit';
import type { UnitKind, UnitRecord } from '../UnitRecord';
import { Buildable } from './Buildable';
import { HarvestClock } from './HarvestClock';
import { Upgradable } from './Upgradable';

const HARVEST_DURATION = '24 hour';
const HARVESTED_EXP = 50;
/** Duration of the gate's first opening in milliseconds. */
const OPENING = 3500;

/** A finished castle. It has prizes every day, more on higher levels. */
export class Castle extends Component {
  onBuildCastle: () => void = noop;
  onCompleteWait: () => void = noop;
  onStartWait: () => void = noop;

  /** Number of finished harvests. */
  harvested: number;
  builded: boolean;
  private readonly clock = new HarvestClock(this.unit, parseInterval(HARVEST_DURATION), () => this.makeReady());

  constructor(unit: Unit, record: UnitRecord) {
    super(unit);
    this.harvested = record.harvested ?? 0;
    this.builded = Buildable.IsBuilt(unit);
    unit.onPrizeHarvested = () => this.restartHarvest();
    if (this.builded && !this.clock.resume(record.sinceLastHarvest)) this.givePrizes();
  }

  override save(record: UnitRecord): void {
    record.sinceLastHarvest = this.clock.since;
    record.harvested = this.harvested;
  }

  override clear(): void {
    this.clock.clear();
  }

  override getInfo(): InfoRecord | undefined {
    if (!this.builded) return undefined;
    const duration = this.timeToReady();
    const speedup = { unit: this.unit, action: () => this.makeReady(), duration };
    return { title: this.unit, countdown: duration, actions: { speedup } };
  }

  getLevel(): number {
    return this.unit.findComponent(Upgradable)?.level ?? 1;
  }

  timeToReady(): number | undefined {
    return this.clock.getTimeLeft();
  }

  isCreatingPrize(): boolean {
    return this.clock.isRunning();
  }

  listPrize(): UnitKind[] {
    return CastleListPrize(this.game, this);
  }

  /** Opens the gate with the first prizes. */
  override buildingComplete(): void {
    const delay = hasPreviewSwitch('skipBuildingStage') ? 1000 : OPENING;
    this.game.counter.setTimeout(() => {
      this.builded = true;
      this.onBuildCastle();
      this.makeReady();
    }, delay);
  }

  restartHarvest(): void {
    this.harvested++;
    this.clock.start();
    this.unit.save();
    this.onStartWait();
    this.game.pushes.updateCastles();
  }

  makeReady(): void {
    this.clock.finish();
    this.givePrizes();
    this.onCompleteWait();
    this.game.pushes.updateCastles();
  }

  private givePrizes(): void {
    const prizes = this.listPrize().map((prize) => this.createUnit(prize));
    this.unit.setPrizes(prizes, HARVESTED_EXP);
  }
}
