import { noop } from '../../../framework/core/noop';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { dailyTaskTypes } from '../../../framework/missions/dailyTaskTypes';
import { quarvel } from '../../../framework/quarvel';
import type { Cell } from '../Cell';
import { Component } from '../Component';
import type { InfoRecord } from '../InfoRecord';
import type { Unit } from '../Unit';
import type { UnitRecord } from '../UnitRecord';
import { Buildable } from './Buildable';

const FULL_LIMIT = parseInterval('1 hour');

/**
 * The instant worker. Dropped on a building site, it finishes the building at once, until its hour of building time is
 * used up.
 */
export class InstantWorker extends Component {
  /** Duration of the building animation in milliseconds. */
  static readonly BUILDING_ANIMATION_TIME = 5500;

  onStartMagic: (building: Buildable) => void = noop;
  onFinishMagic: (building: Buildable) => void = noop;
  onPercentageChanged: () => void = noop;
  onDragStart: () => void = noop;
  onDragFinish: () => void = noop;
  onClear: () => void = noop;

  /** Building time left, in milliseconds. */
  limit: number;
  /** The current building site. */
  assignment?: Buildable;
  /** Building sites highlighted during the drag. */
  availableBuildings: Unit[] = [];
  /** The building site at the end of the last game. */
  private storedSite?: Cell;

  constructor(unit: Unit, record: UnitRecord) {
    super(unit);
    this.limit = record.limit ?? FULL_LIMIT;
    this.storedSite = record.site;
  }

  override save(record: UnitRecord): void {
    record.limit = this.limit;
    record.site = this.getSite();
  }

  override clear(): void {
    this.onClear();
  }

  override getInfo(): InfoRecord {
    return {
      title: this.unit,
      duration: this.limit,
      remains: { value: this.limit, total: FULL_LIMIT },
      guide: { class: 'InstantWorkerGuideWindow', unit: this.unit },
    };
  }

  isFresh(): boolean {
    return this.limit === FULL_LIMIT;
  }

  isWorking(): boolean {
    return !!this.assignment;
  }

  getPercentage(): number {
    return (100 * this.limit) / FULL_LIMIT;
  }

  /** Returns the whole building time of the current site. */
  getFullJobTime(): number | undefined {
    return this.assignment && parseInterval(this.assignment.unit.getData().buildable!);
  }

  /** Moves to the building site and builds as long as `limit` allows. */
  buildInstantly(building: Buildable): void {
    const { map, workers } = this.game;
    if (this.isWorking() || workers.findInstantAssigned(building)) return;
    const site = building.unit;
    // A dragged worker has no cell and needs one in any case. Its old cell is still free.
    const place = map.findEmptySlot(site.x, site.y) ?? this.unit;
    this.unit.move(place.x, place.y);
    workers.findAssigned(site)?.completeAssignment();
    if (!building.isCompleted()) this.begin(building);
  }

  /** Continues the work that the end of the last game interrupted. */
  resume(): void {
    const { x, y } = this.storedSite ?? {};
    this.storedSite = undefined;
    const building = x === undefined ? undefined : this.getTarget(x, y!)?.findComponent(Buildable);
    if (building) this.begin(building);
  }

  /** Returns the building site on a cell, if the worker can build there. */
  getTarget(x: number, y: number): Unit | undefined {
    const unit = this.game.map.getUnitWithHead(x, y);
    const building = unit?.findComponent(Buildable);
    const isOpen = building && !building.isCompleted() && !this.game.workers.findInstantAssigned(building);
    return isOpen ? unit : undefined;
  }

  override handleDragStart(): boolean {
    this.availableBuildings = this.game.map.listAvailableUnits().filter(({ x, y }) => this.getTarget(x, y));
    for (const unit of this.availableBuildings) {
      unit.highlight();
      unit.findComponent(Buildable)?.onHighlight();
    }
    this.onDragStart();
    return false;
  }

  override handleDragMove(x: number, y: number): void {
    if (this.getTarget(x, y)) this.unit.light?.hide();
  }

  override handleDragEnd(x: number, y: number): boolean {
    for (const unit of this.availableBuildings) {
      unit.unhighlight();
      unit.findComponent(Buildable)?.onUnhighlight();
    }
    this.availableBuildings = [];
    this.onDragFinish();
    const building = this.getTarget(x, y)?.findComponent(Buildable);
    if (building) this.buildInstantly(building);
    return !!building;
  }

  private begin(building: Buildable): void {
    this.assignment = building;
    // A working unit can't be dragged: `replace` needs it on the map.
    this.unit.movable = false;
    this.unit.save();
    this.onStartMagic(building);
    this.game.counter.setTimeout(() => this.doMagic(building), InstantWorker.BUILDING_ANIMATION_TIME);
  }

  private getSite(): Cell | undefined {
    const { unit: { x, y } = {} } = this.assignment ?? {};
    return x === undefined ? this.storedSite : { x, y: y! };
  }

  private doMagic(building: Buildable): void {
    this.assignment = undefined;
    this.unit.movable = undefined;
    this.onFinishMagic(building);
    const spent = Math.min(this.limit, building.time);
    // A finished building already counts for the daily task.
    if (spent < building.time) quarvel.dailyTasks.addProgress(dailyTaskTypes.USE_WORKER);
    building.completeBuilding(spent);
    this.limit -= spent;
    this.unit.save();
    this.onPercentageChanged();
    if (this.limit === 0) this.retire();
  }

  /** Replaces the worker with its first stage. */
  private retire(): void {
    this.game.workers.removeInstant(this);
    this.game.replace(this.unit, this.createUnit({ code: this.unit.code, stage: 0 }), false);
  }
}
