import { noop } from '../../framework/core/noop';
import { Random } from '../../framework/core/Random';
import { quarvel } from '../../framework/quarvel';
import type { Cell } from './Cell';
import type { Component, ComponentType } from './Component';
import { Buildable } from './components/Buildable';
import { Collectible } from './components/Collectible';
import { ComponentsFactory } from './components/ComponentsFactory';
import { Dish } from './components/Dish';
import { Grounded } from './components/Grounded';
import { MultiCell } from './components/MultiCell';
import { SpecialOffer } from './components/SpecialOffer';
import { Upgradable } from './components/Upgradable';
import { Families, type Family, type StageData } from './families/Families';
import { Game } from './Game';
import { Highlight } from './Highlight';
import type { InfoRecord } from './InfoRecord';
import { LAYER_UNITS } from './mapLayers';
import type { Merge } from './Merge';
import type { Prizes } from './Prizes';
import { UnitDrag } from './UnitDrag';
import type { UnitKind, UnitRecord } from './UnitRecord';
import { equals, findUnit, getAllStagesTargets, getPreviousStagesTargets, isApplicable } from './unitFilters';
import { getKey, getPositionKey, parseKey } from './unitKeys';

/**
 * One thing that stands on a cell of the island: a fruit, a log, a chest, a hero. Family and stage say what it is;
 * what it can do beyond moving and merging, its components do. Every change is stored at once under its cell.
 */
export class Unit implements UnitKind {
  static readonly GetKey = getKey;
  static readonly GetPositionKey = getPositionKey;
  static readonly ParseKey = parseKey;
  static readonly Equals = equals;
  static readonly IsApplicable = isApplicable;
  static readonly findUnit = findUnit;
  static readonly getPreviousStagesTargets = getPreviousStagesTargets;
  static readonly getAllStagesTargets = getAllStagesTargets;

  // Slots that the unit's view fills.
  checkTouchInside: (touch: { location: { x: number; y: number } }) => boolean = () => false;
  onClickEvent: () => void = noop;
  onDragStart: () => boolean = () => false;
  onDragMove: (touch: { location: { x: number; y: number } }) => void = noop;
  onDragEnd: () => void = noop;
  /** Put on the island near the middle of the screen. */
  onAdd: () => void = noop;
  onRemove: () => void = noop;
  /** Goes in a puff; the silent removal follows. */
  onDestruction: () => void = noop;
  onMove: () => void = noop;
  /** Consumed by a merge that gathers at the cell. */
  onMerge: (cell: Cell) => void = noop;
  onStartAnimateMerge: (target: Cell) => void = noop;
  onStopAnimateMerge: (target?: Unit) => void = noop;
  onSqueeze: (done?: () => void) => void = noop;
  onSpawned: (source: SpawnSource, index: number, options?: SpawnOptions) => void = noop;
  onFogOpen: () => void = noop;
  onStartDidMerged: () => void = noop;
  onDidMerged: () => void = noop;
  /** Dragged over a cell that refuses it. */
  onMarkError: () => void = noop;
  onMarkNormal: () => void = noop;
  /** True: prizes are left for which there was no room. */
  onChangePrizes: (hasLeft?: boolean) => void = noop;
  onGetView: () => unknown = noop;
  onShowPoints: () => void = noop;
  onHidePoints: () => void = noop;
  onClaimPoints: (points: number) => void = noop;

  // Slots that the unit's components fill.
  onInfoOpened: () => void = noop;
  /** The action, if any, runs once the panel is closed. */
  onInfoClosed: (action?: () => void) => void = noop;
  /** The last prize has been taken: the next cycle starts. */
  onPrizeHarvested: () => void = noop;

  readonly code: string;
  readonly stage: number;
  /** Absent until the unit is first placed. */
  x!: number;
  y!: number;
  readonly components: Component[] = [];
  prizes?: Prizes;
  prizesCount?: number;
  /** Experience for the last prize taken. */
  prizesExp?: number;
  points?: number;
  /** False while a component forbids moving. */
  movable?: false;
  /** On a body cell of a large unit: the unit that owns the shape. */
  head?: Unit;
  light?: Highlight;
  /** The groups that light up while the unit is dragged. */
  clusters?: Cell[][];

  private drag?: UnitDrag;
  /** Prizes that a new draw would no longer give, by key. */
  private keptPrizes?: string[];

  constructor(record: UnitRecord) {
    this.code = record.code;
    this.stage = record.stage;
    this.load(record);
    ComponentsFactory(this.components, this, record);
  }

  /** Another unit, for those who may not import this class. */
  create(record: UnitRecord): Unit {
    return new Unit(record);
  }

  getData(): StageData {
    return this.getFamily().units[this.stage];
  }

  getFamily(): Family {
    return Families[this.code];
  }

  getType(): string | undefined {
    return this.getFamily().type;
  }

  getResource(): string | undefined {
    return this.getFamily().resource;
  }

  isLast(): boolean {
    return this.stage === this.getFamily().units.length - 1;
  }

  getKey(): string {
    return getKey(this);
  }

  equals(other?: UnitKind): boolean {
    return equals(this, other);
  }

  findComponent<T extends Component>(type: ComponentType<T>): T | undefined {
    return this.components.find((component): component is T => component instanceof type);
  }

  isGrounded(): boolean {
    return !!this.findComponent(Grounded);
  }

  isMultiCell(): boolean {
    return !!this.findComponent(MultiCell);
  }

  isUpgradable(): boolean {
    return !!this.findComponent(Upgradable);
  }

  isMultiCellBody(): boolean {
    return this.code === 'multiCellBody';
  }

  /** The state of the fog over the unit's cell. */
  getFogState(): number | undefined {
    return this.game.map.getFog(this.x, this.y)?.fogBlock?.state;
  }

  distanceTo(other: Cell): number {
    return Math.abs(this.x - other.x) + Math.abs(this.y - other.y);
  }

  /** Whether the player may pick the unit up. */
  isMoveable(): boolean {
    const data = this.getData();
    if (data.important || this.movable === false || this.isMultiCellBody()) return false;
    if (this.isGrounded() || this.isMultiCell() || this.findComponent(Dish) || this.findComponent(SpecialOffer))
      return false;
    if (!data.unmergeable || !this.findComponent(Collectible) || !Buildable.IsBuilt(this)) return true;
    // What only waits to be collected stays, unless it is a piece whose castle is still to come.
    if (this.getType() !== 'resource') return false;
    return !this.game.map.listAvailableUnits({ code: this.code }).some((unit) => unit.isUpgradable());
  }

  /** Whether this unit joins a merge into `other`. In the player's hand the top crystal passes for any unit. */
  isMergeable(other: Unit, dragging = false): boolean {
    if (this.getData().unmergeable || other.getData().unmergeable || other.isLast()) return false;
    if (!Buildable.IsBuilt(this) || !Buildable.IsBuilt(other)) return false;
    return this.equals(other) || (dragging && this.code === 'crystal' && this.isLast() && other.code !== 'crystal');
  }

  /** The cells that a drop at (x, y) merges, the drop cell first; nothing when there are fewer than two. */
  listMergeAtPoint(x: number, y: number): Cell[] | undefined {
    const { map } = this.game;
    const target = map.isGround(x, y) && !map.getFog(x, y) ? map.getUnit(x, y) : undefined;
    if (!target || !this.isMergeable(target, true)) return undefined;
    const group = map.bfs(x, y, target);
    return group.length > 1 ? group : undefined;
  }

  /** The groups of equal units around a cell. */
  listMergeClusters(x: number, y: number): Cell[][] {
    const { map } = this.game;
    const seen = new Set<number>();
    const clusters: Cell[][] = [];
    for (const unit of map.listUnitsFromPointByCircle(x, y)) {
      if (!unit.equals(this) || seen.has(unit.x + 10000 * unit.y)) continue;
      const cluster = map.bfs(unit.x, unit.y, unit);
      for (const cell of cluster) seen.add(cell.x + 10000 * cell.y);
      if (cluster.length > 1) clusters.push(cluster);
    }
    return clusters;
  }

  /** What the info panel shows, with the offer to remove the unit where that is allowed. */
  getInfo(): InfoRecord | undefined {
    let info: InfoRecord | undefined;
    for (const component of this.components) {
      info = component.getInfo?.();
      if (info) break;
    }
    if (!this.getData().removable || quarvel.metha.isFocused()) return info;
    info ??= { title: this.game.unitsLibrary.getUnitName(this) };
    info.actions = { ...info.actions, remove: { unit: this } };
    return info;
  }

  // ——— The place on the island ———

  /** Gives the unit its cell and stores it there; the map's layer is the caller's business. */
  setPosition(x: number, y: number): void {
    if (this.x === x && this.y === y) return;
    if (this.x !== undefined) this.saveRemoval();
    this.x = x;
    this.y = y;
    if (!quarvel.config.editorMode) this.findComponent(MultiCell)?.occupite();
    this.save();
  }

  /** Takes a cell on the map. Whoever stands there gives way. */
  move(x: number, y: number): void {
    const { map } = this.game;
    if (map.getUnit(x, y) === this) return;
    if (this.prizes && this.x !== undefined) this.keepPrizes();
    const occupants = this.listOccupants(x, y);
    this.leaveLayer();
    for (const occupant of occupants) occupant.giveWay(occupants);
    const newcomer = this.x !== undefined && map.getUnit(this.x, this.y);
    // The record at the old cell now belongs to the unit that was pushed there.
    if (newcomer && newcomer !== this) this.x = this.y = undefined as unknown as number;
    map.add(LAYER_UNITS, x, y, this);
    this.setPosition(x, y);
    this.onMove();
    if (this.game.workers.findAssigned(this)) this.game.storeSave();
  }

  /** Takes the unit off the island. A silent removal leaves the view, which plays an ending of its own. */
  remove(silent = false): void {
    this.unhighlight();
    if (this.x !== undefined) {
      const { map } = this.game;
      const occupant = map.getUnit(this.x, this.y);
      if (!occupant || occupant === this) {
        map.remove(LAYER_UNITS, this.x, this.y);
        this.saveRemoval();
      }
    }
    this.findComponent(MultiCell)?.remove();
    if (!silent) this.onRemove();
    this.clear();
  }

  /** Empties the unit's cells on the map, its record stays: this is how it hangs in the player's hand. */
  leaveLayer(): void {
    const { map } = this.game;
    if (this.x === undefined || map.getUnit(this.x, this.y) !== this) return;
    for (const { x, y } of this.listCells(this.x, this.y)) map.remove(LAYER_UNITS, x, y);
  }

  /** Stops all timers. */
  clear(): void {
    for (const component of this.components) component.clear?.();
    this.light?.clear();
  }

  // ——— Storage ———

  save(): void {
    if (!this.isNeedSave()) return;
    const record: UnitRecord = { stage: this.stage, code: this.code, prizesCount: this.prizesCount };
    if (this.points && quarvel.missionManager.findByType(quarvel.missionManager.TYPE_BATTLEPASS))
      record.points = this.points;
    if (this.keptPrizes && this.prizesCount) record.prizes = this.keptPrizes.slice(-this.prizesCount);
    for (const component of this.components) component.save?.(record);
    quarvel.unitSaver.update(this.x, this.y, record);
  }

  saveRemoval(): void {
    if (!quarvel.config.adminMode) quarvel.unitSaver.remove(this.x, this.y);
  }

  isNeedSave(): boolean {
    const { adminMode, editorMode, wysiwygMode } = quarvel.config;
    if (adminMode || editorMode || wysiwygMode || !Game.currentGame?.initialized) return false;
    return this.isPersistent() && this.code !== 'decorator' && this.x !== undefined;
  }

  isPersistent(): boolean {
    return !!this.code && this.code !== 'multiCellBody' && this.code !== 'specialoffer' && this.stage !== undefined;
  }

  /** Seeds the shared generator by player and cell, so that a draw comes out the same after a reload. */
  seedRandom(extra = 0): void {
    const cell = this.x === undefined ? this.game.currentLoadingUnitPosition : this;
    const sum = extra + (cell ? 1000 * cell.x + cell.y : 0);
    Random.seed(`${quarvel.user.id}${sum}`);
  }
}
