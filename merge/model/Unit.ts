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
import { getFamily, getStageData } from './families/Families';
import type { Family, StageData } from './families/Family';
import { Game, getGame } from './Game';
import { Highlight } from './Highlight';
import type { InfoRecord } from './InfoRecord';
import type { Merge } from './Merge';
import { LAYER_UNITS } from './mapLayers';
import type { Prizes } from './Prizes';
import { UnitDrag } from './UnitDrag';
import { UnitPrizes } from './UnitPrizes';
import type { UnitKind, UnitRecord } from './UnitRecord';
import { UnitSlots } from './UnitSlots';
import { equals } from './unitFilters';
import { getKey } from './unitKeys';

/**
 * Anything that stands on a cell of the island: a fruit, a log, a chest, a hero. `code` (family) and `stage` define it;
 * its components add behaviour such as growing or mining. Every change is saved at once.
 */
export class Unit extends UnitSlots implements UnitKind {
  readonly code: string;
  readonly stage: number;
  /** Undefined until the unit is first placed. */
  x!: number;
  y!: number;
  readonly components: Component[] = [];
  /** False when a component forbids moving. */
  movable?: false;
  /** Set on the further cells of a large unit: the unit that covers them. */
  head?: Unit;
  light?: Highlight;
  /** Groups highlighted during a drag. */
  clusters?: Cell[][];

  private readonly held: UnitPrizes;
  private drag?: UnitDrag;
  /** True after `remove`. A job that ends later must not overwrite the next unit on the cell. */
  isRemoved = false;

  constructor(record: UnitRecord) {
    super();
    this.code = record.code;
    this.stage = record.stage;
    this.held = new UnitPrizes(this, record);
    ComponentsFactory(this.components, this, record);
  }

  /** Creates a unit for modules that can't import `Unit` without a cycle. */
  create(record: UnitRecord): Unit {
    return new Unit(record);
  }

  getData(): StageData {
    return getStageData(this);
  }

  getFamily(): Family {
    return getFamily(this.code);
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

  /** Returns the state of the fog over the unit. */
  getFogState(): number | undefined {
    return this.game.map.getFog(this.x, this.y)?.fogBlock?.state;
  }

  distanceTo(other: Cell): number {
    return Math.abs(this.x - other.x) + Math.abs(this.y - other.y);
  }

  /** True when players can drag the unit. */
  isMoveable(): boolean {
    const data = this.getData();
    if (data.important || this.movable === false || this.isMultiCellBody()) return false;
    if (this.isGrounded() || this.isMultiCell() || this.findComponent(Dish) || this.findComponent(SpecialOffer))
      return false;
    if (!data.unmergeable || !this.findComponent(Collectible) || !Buildable.IsBuilt(this)) return true;
    // Collectible units can't be dragged, except building pieces without a building that needs them.
    if (this.getType() !== 'resource') return false;
    return !this.game.map.listAvailableUnits({ code: this.code }).some((unit) => unit.isUpgradable());
  }

  /** True when this unit merges with `other`. While dragged, a fully grown crystal merges with any unit. */
  isMergeable(other: Unit, dragging = false): boolean {
    if (this.getData().unmergeable || other.getData().unmergeable || other.isLast()) return false;
    if (!Buildable.IsBuilt(this) || !Buildable.IsBuilt(other)) return false;
    return this.equals(other) || (dragging && this.code === 'crystal' && this.isLast() && other.code !== 'crystal');
  }

  /** Returns the cells that a drop at (x, y) would merge, the drop cell first, or undefined. */
  listMergeAtPoint(x: number, y: number): Cell[] | undefined {
    const { map } = this.game;
    const target = map.isGround(x, y) && !map.getFog(x, y) ? map.getUnit(x, y) : undefined;
    if (!target || !this.isMergeable(target, true)) return undefined;
    const group = map.bfs(x, y, target);
    return group.length > 1 ? group : undefined;
  }

  /** Returns the groups of equal units around a cell. */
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

  /** Returns the content of the info panel, with a removal button where that is allowed. */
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

  /** Sets and saves the unit's cell. The caller updates the map. */
  setPosition(x: number, y: number): void {
    if (this.x === x && this.y === y) return;
    if (this.x !== undefined && this.isPersistent()) this.saveRemoval();
    this.x = x;
    this.y = y;
    if (!quarvel.config.editorMode) this.findComponent(MultiCell)?.occupite();
    this.save();
  }

  /** Moves the unit to a cell of the map. Units on that cell are pushed away. */
  move(x: number, y: number): void {
    const { map } = this.game;
    if (map.getUnit(x, y) === this) return;
    const cells = this.listCells(x, y);
    const occupants = new Set(cells.map((cell) => map.getUnitWithHead(cell.x, cell.y)));
    this.leaveLayer();
    for (const occupant of occupants) if (occupant && occupant !== this) occupant.giveWay(x, y, cells);
    const newcomer = this.x !== undefined && map.getUnit(this.x, this.y);
    // The pushed unit has taken the old cell, and its record with it.
    if (newcomer && newcomer !== this) this.x = this.y = undefined as unknown as number;
    map.add(LAYER_UNITS, x, y, this);
    this.setPosition(x, y);
    this.onMove();
    this.game.workers.storeJobs(this);
  }

  /** Removes the unit from the map and the save. A silent removal keeps the view, which plays its own ending. */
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
    this.isRemoved = true;
  }

  /** Clears the unit's cells on the map and keeps its record. Used while the unit is dragged. */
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
    if (this.isNeedSave()) quarvel.unitSaver.update(this.x, this.y, this.toRecord());
  }

  /** Returns everything needed to create the unit again. */
  toRecord(): UnitRecord {
    const record: UnitRecord = { stage: this.stage, code: this.code };
    this.held.save(record);
    for (const component of this.components) component.save?.(record);
    return record;
  }

  saveRemoval(): void {
    if (!quarvel.config.adminMode) quarvel.unitSaver.remove(this.x, this.y);
  }

  isNeedSave(): boolean {
    const { adminMode, editorMode, wysiwygMode } = quarvel.config;
    if (adminMode || editorMode || wysiwygMode || !Game.currentGame?.initialized) return false;
    return this.isPersistent() && this.code !== 'decorator' && this.x !== undefined && !this.isRemoved;
  }

  isPersistent(): boolean {
    return !!this.code && this.code !== 'multiCellBody' && this.code !== 'specialoffer' && this.stage !== undefined;
  }

  // ——— Prizes and battle-pass stars: see `UnitPrizes` ———

  get prizes(): Prizes | undefined {
    return this.held.prizes;
  }

  get prizesCount(): number | undefined {
    return this.held.count;
  }

  get prizesExp(): number | undefined {
    return this.held.exp;
  }

  get points(): number | undefined {
    return this.held.points;
  }

  seedRandom(extra?: number): void {
    this.held.seedRandom(extra);
  }

  setPrizes(prizes: Prizes, exp?: number): void {
    this.held.set(prizes, exp);
  }

  takePrizes(): boolean {
    return this.held.take();
  }

  keepPrizes(): void {
    this.held.keep();
  }

  setPoints(points: number): void {
    this.held.setPoints(points);
  }

  claimPoints(): boolean {
    return this.held.claimPoints();
  }

  /** Pays the reward for a finished unit; the flight to the counters starts after `delay` milliseconds. */
  onCreatePrize(delay = 0): void {
    const { coins, exp } = this.getData().createPrize ?? {};
    if (coins) this.game.addCoins(coins, this, { delay, jumpSide: 'left' });
    if (exp) this.game.gameLevel.addExp(exp, this, { delay: delay + (coins ? 1000 : 0), jumpSide: 'right' });
  }

  /** Call it on each result of a merge; its view appears after `delay` milliseconds. */
  didMerged(delay: number): void {
    if (Buildable.IsBuilt(this)) this.onCreatePrize(delay);
    this.game.counter.setTimeout(() => this.onDidMerged(), delay);
  }

  // ——— Touch, tap and drag ———

  /** Returns true when the touch is consumed and starts neither a tap nor a drag. */
  onTouchBeginEvent(): boolean {
    const isConsumed = this.claimPoints() || this.components.some((component) => component.handleTouchBegin?.());
    if (isConsumed) this.game.userStatus.reportUserAction();
    return isConsumed;
  }

  /** Returns true when the tap is consumed. Otherwise the info panel opens. */
  handleClick(): boolean {
    if (this.code === 'decorator') return false;
    const { game } = this;
    if (this.getData().developing) game.onHintMessage('messages:Unit.Developing');
    game.userStatus.reportUserAction();
    const worker = game.workers.findAssigned(this);
    if (worker) {
      game.offerSpeedUp(worker);
      return true;
    }
    return this.takePrizes() || this.components.some((component) => component.handleClick?.());
  }

  /** Returns false when the unit can't be dragged. */
  handleDragStart(): boolean {
    if (!this.isMoveable()) return false;
    this.drag = new UnitDrag(this, this.game);
    return true;
  }

  /** Called for each new cell under the pointer. */
  handleDragMove(x: number, y: number): void {
    this.drag?.move(x, y);
  }

  handleDragEnd(): void {
    const { drag } = this;
    this.drag = undefined;
    drag?.end();
  }

  // ——— Highlights ———

  /** Marks the unit's cell during a drag, for `duration` milliseconds, or until `unhighlight`. */
  highlight({ drag, duration }: { drag?: boolean; duration?: number } = {}): void {
    this.unhighlight();
    const { map } = this.game;
    const light = new Highlight(this.x, this.y);
    this.light = light;
    if (drag) {
      map.onAnimationsAdd(light);
      light.move(this.x, this.y, true);
    } else map.onAdd(LAYER_UNITS, this.x, this.y, light);
    if (duration) light.schedule(() => this.unhighlight(), duration);
  }

  unhighlight(): void {
    this.light?.remove();
    this.light = undefined;
  }

  /** Highlights groups that would merge. Their units lean towards the first cell. */
  highlightMerge(clusters: Cell[][], { noMessage = false } = {}): void {
    const { map } = this.game;
    this.clusters = clusters;
    if (clusters.length === 0) return;
    const isAnimated = !quarvel.flags.wysiwyg?.automerge;
    if (isAnimated) this.onStartAnimateMerge(this);
    if (!noMessage) this.game.onStartMergeHint(clusters.flat().length + 1, this);
    for (const cluster of clusters) {
      const [first] = cluster;
      for (const cell of cluster) {
        const unit = map.getUnit(cell.x, cell.y);
        if (!unit) continue;
        unit.highlight();
        if (cell === first && unit !== this && !quarvel.flags.wysiwyg?.mergeAnimation2) unit.light?.up();
        if (isAnimated && first) unit.onStartAnimateMerge(first);
      }
    }
  }

  unhighlightMerge(): void {
    const { clusters, game } = this;
    if (!clusters) return;
    this.clusters = undefined;
    this.onStopAnimateMerge(this);
    game.onFinishMergeHint();
    for (const cell of clusters.flat()) {
      const unit = game.map.getUnit(cell.x, cell.y);
      unit?.unhighlight();
      unit?.onStopAnimateMerge();
    }
  }

  // ——— Helpers ———

  private get game(): Merge {
    return getGame();
  }

  /** Returns the cells that the unit covers at (x, y). */
  private listCells(x: number, y: number): Cell[] {
    const shape = this.findComponent(MultiCell)?.shape ?? [{ x: 0, y: 0 }];
    return shape.map((offset) => ({ x: x + offset.x, y: y + offset.y }));
  }

  /** Moves the unit to a free cell, or off the map when there is none. */
  private giveWay(x: number, y: number, taken: readonly Cell[]): void {
    const slot = this.isMultiCell() ? undefined : this.game.map.findEmptySlot(x, y, undefined, undefined, taken);
    if (slot) this.move(slot.x, slot.y);
    else this.game.kickOut(this);
  }
}
