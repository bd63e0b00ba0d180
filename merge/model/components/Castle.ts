import { noop } from '../../../framework/core/noop';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { Component } from '../Component';
import { hasPreviewSwitch } from '../hasPreviewSwitch';
import type { InfoRecord } from '../InfoRecord';
import { CastleListPrize } from '../prizeRules/CastleListPrize';
import type { Unit } from '../Unit';
import type { UnitKind, UnitRecord } from '../UnitRecord';
import { Buildable } from './Buildable';
import { HarvestClock } from './HarvestClock';
import { Upgradable } from './Upgradable';

const HARVEST_DURATION = '24 hour';
const HARVESTED_EXP = 50;
/** Milliseconds in which the gate opens for the first time. */
const OPENING = 3500;

/** A finished castle has presents every day; the more it was extended, the more there are. */
export class Castle extends Component {
  onBuildCastle: () => void = noop;
  onCompleteWait: () => void = noop;
  onStartWait: () => void = noop;

  /** How often the presents were taken. */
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

  /** The last stone is laid: the gate opens, and there are the first presents. */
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
