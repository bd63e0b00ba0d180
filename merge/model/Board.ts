import { noop } from '../../framework/core/noop';
import { quarvel } from '../../framework/quarvel';
import type { UnitsLibrary } from '../economy/library/UnitsLibrary';
import type { Fogs } from '../progression/fog/Fogs';
import type { MergeAdvice } from '../progression/hints/MergeAdvice';
import type { Quests } from '../progression/quests/Quests';
import type { MergeTutorial } from '../progression/tutorials/MergeTutorial';
import type { Workers } from '../progression/workers/Workers';
import { type MergeBonus, mergeBonus } from './board/mergeBonus';
import { mergeUnits } from './board/mergeUnits';
import { replaceHeroItems } from './board/replaceHeroItems';
import { type Spawned, showSpawn, spawnUnits } from './board/spawnUnits';
import type { Cell } from './Cell';
import type { Component, ComponentType } from './Component';
import { Buildable } from './components/Buildable';
import { InstantWorker } from './components/InstantWorker';
import { Pulsing } from './components/Pulsing';
import { Upgradable } from './components/Upgradable';
import { atOnce } from './DeferredEffects';
import { getFamily } from './families/Families';
import type { GameEvents, GameEventType } from './gameEvents';
import type { Map2d } from './Map2d';
import { LAYER_UNITS } from './mapLayers';
import { Purse } from './Purse';
import { readMapUnit } from './readMapUnit';
import type { SpawnOptions, SpawnSource } from './spawnOptions';
import { Unit } from './Unit';
import type { CellEntry, FieldRecord, UnitKind, UnitRecord } from './UnitRecord';

/** Moves of units on the island: placing, merging, spawning, replacing. */
export abstract class Board extends Purse {
  /** Shows a hint in the middle of the screen; `isRaised` puts it above windows. */
  onHintMessage: (text: string, isRaised?: boolean, values?: Record<string, unknown>) => void = noop;
  /** Opens the unit's info panel. */
  onDisplayInfo: (unit: Unit) => void = noop;
  /** Closes the open info panel, with an animation unless `instant` is set. */
  onCloseInfo: (instant?: boolean) => void = noop;
  /** Returns the cell under a node on the screen. */
  onFindCell: (source: SpawnSource) => Cell = () => this.getCenterCell();

  /** Nothing is saved before the game is complete. */
  initialized = false;
  /** True while units that have found no free cell wait for one. */
  hasWaitingUnits = false;
  /** Cell of the unit under construction. A unit without coordinates seeds its prizes by it. */
  currentLoadingUnitPosition?: Cell;

  abstract readonly map: Map2d;
  abstract readonly workers: Workers;
  abstract readonly unitsLibrary: UnitsLibrary;
  abstract readonly fogs: Fogs;
  abstract readonly advice: MergeAdvice;
  abstract readonly tutorial: MergeTutorial;
  abstract readonly quests: Quests;

  createUnit(record: UnitRecord): Unit {
    return new Unit(record);
  }

  /** Creates a unit on a cell. Call `map.showUnit` to create its view. */
  place(record: UnitRecord, cell: Cell): Unit {
    this.currentLoadingUnitPosition = cell;
    try {
      return this.putOnMap(new Unit(record), cell);
    } finally {
      this.currentLoadingUnitPosition = undefined;
    }
  }

  putOnMap(unit: Unit, { x, y }: Cell): Unit {
    unit.setPosition(x, y);
    this.map.add(LAYER_UNITS, x, y, unit);
    return unit;
  }

  loadUnit({ x, y, data }: CellEntry): Unit {
    const unit = this.place(data, { x, y });
    this.map.showUnit(unit);
    return unit;
  }

  /** Places the level's own units and stops their timers. */
  insertDefaults(field: readonly FieldRecord[]): void {
    for (const record of field) this.place(readMapUnit(record), record).clear();
  }

  /** Takes a unit without a free cell off the map. `restoreKickOuts` brings it back when there is one. */
  kickOut(unit: Unit, { x, y }: Cell = unit): void {
    this.workers.findAssigned(unit)?.completeAssignment();
    const master = unit.findComponent(InstantWorker);
    if (master) this.workers.removeInstant(master);
    if (this.initialized && unit.isPersistent() && unit.code !== 'decorator') {
      const { unitSaver } = quarvel;
      // On another cell, drawing the prizes again would give others.
      unit.keepPrizes();
      unitSaver.saveKickOuts([...unitSaver.loadKickOuts(), { x, y, data: unit.toRecord(), kickout: true }]);
      this.hasWaitingUnits = true;
    }
    unit.remove();
  }

  /** Places units near the middle of the screen. */
  addUnits(units: Unit | readonly Unit[], { delay = 0, skipCheckScreen = false } = {}): void {
    const center = this.getCenterCell();
    for (const unit of [units].flat()) {
      const slot = this.map.findEmptySlot(center.x, center.y, undefined, { skipCheckScreen });
      if (!slot) {
        this.kickOut(unit, center);
        continue;
      }
      this.putOnMap(unit, slot);
      this.onUnitAvailable(unit);
      this.counter.setTimeout(() => {
        this.map.showUnit(unit);
        unit.onAdd();
      }, delay * 1000);
    }
  }

  /** Replaces a unit, with a puff of smoke or, `inPlace`, without an animation. */
  replace(old: Unit, unit: Unit, inPlace = false): void {
    const cell = { x: old.x, y: old.y };
    if (!inPlace) {
      old.onDestruction();
      old.remove(true);
      this.spawn([unit], old, { radius: 0 });
      return;
    }
    old.remove();
    this.putOnMap(unit, cell);
    this.map.showUnit(unit);
    this.onUnitAvailable(unit);
    this.gameEvent('spawn', { unit }, (show) => void this.counter.setTimeout(show, 0));
  }

  /**
   * Reports a move to quests, daily tasks and tutorials. They count it synchronously, so that it is saved with the
   * move, and pass what they show to `whenSeen` (see `DeferredEffects`).
   */
  gameEvent<T extends GameEventType>(type: T, data?: GameEvents[T], whenSeen = atOnce): void {
    quarvel.eventBus.trigger('gameEvent', type, data, whenSeen);
  }

  // ——— Moves ———

  mergeBonus(unit: UnitKind, count: number): MergeBonus {
    return mergeBonus(unit, count);
  }

  /** Merges the units on the group's cells with the dragged one. */
  merge(group: Cell[], unit: Unit, target: Unit, preview = false): void {
    mergeUnits(this, group, unit, target, preview && !!quarvel.config.wysiwygMode);
  }

  playMergeSound(): void {
    quarvel.audio.playSound('@merge#url#merge_effect');
  }

  /** Places units around their source. Returns those without a free cell. */
  spawn(units: Unit[], source: SpawnSource, options: SpawnOptions = {}): Unit[] {
    this.advice.boo();
    if (units.length === 0 || quarvel.config.editorMode) return [];
    return spawnUnits(this, units, source, options);
  }

  /** Animates units that are already on the map: they fly from their source to their cells. */
  spawnAction(spawned: Spawned, source: SpawnSource, options: SpawnOptions = {}): void {
    showSpawn(this, spawned, source, options);
  }

  getHeroItemReplacer({ stage }: UnitKind): Unit {
    return this.createUnit({ code: 'coins', stage: Math.min(stage, 3) });
  }

  /** Replaces the items of a completed hero with coins. */
  replaceHeroFamilyWithCoins(code: string): void {
    this.counter.setTimeout(() => replaceHeroItems(this, code), 100);
  }

  /** Returns the building that needs an item of this kind now. */
  getTargetCastle({ code, stage }: UnitKind): Unit | undefined {
    return this.map.listAvailableUnits({ code }).find((unit) => unit.findComponent(Upgradable)?.canCollectStage(stage));
  }

  /** Lowers the stage of a resource or hero prize to one that the player has discovered. */
  decreasePrizeStageIfNeeded<T extends UnitKind>(record: T): T {
    const { type } = getFamily(record.code);
    if (type !== 'resource' && type !== 'hero') return record;
    while (record.stage > 0 && !this.unitsLibrary.isOpened(record)) record.stage -= 1;
    return record;
  }

  /** Handles a new unit on the island, or a finished building: library, hints, tutorials. */
  onUnitAvailable(unit: Unit, whenSeen = atOnce): void {
    const { code } = unit;
    if (unit.getType() === 'resource' && unit.isUpgradable())
      for (const item of this.map.listAvailableUnits({ code })) item.findComponent(Pulsing)?.init();
    if (!Buildable.IsBuilt(unit)) {
      whenSeen(() => this.tutorial.triggerBuildTutorial({ unit }));
      return;
    }
    this.discover(unit);
    if (unit.getType() === 'hero' && this.unitsLibrary.isHeroAvailable(code)) {
      this.fogs.calcFogStates();
      whenSeen(() => this.replaceHeroFamilyWithCoins(code));
      this.quests.deleteHeroItemsQuests(code);
    }
    const worker = unit.findComponent(InstantWorker);
    if (worker) this.workers.addInstant(worker);
  }

  updateAvailableUnits(): void {
    for (const unit of this.map.listAvailableUnits()) this.onUnitAvailable(unit);
    for (const unit of this.fogs.fakeUnits) if (!this.map.getFog(unit.x, unit.y)) this.discover(unit);
  }

  /** Saves the drawn prizes of all units, because a change of level or library would alter a new draw. */
  keepDrawnPrizes(): void {
    for (const unit of this.map.listUnits()) unit.keepPrizes();
    this.map.dragging?.keepPrizes();
  }

  listUnitsByType<T extends Component>(type: ComponentType<T>): Unit[] {
    return this.map.listAvailableUnits().filter((unit) => unit.findComponent(type));
  }

  listAvailableByType(type: string): string[] {
    return this.unitsLibrary.listAvailableByType(type);
  }

  private discover(unit: UnitKind): void {
    if (this.unitsLibrary.isOpened(unit)) return;
    this.keepDrawnPrizes();
    this.unitsLibrary.openUnit(unit);
  }

  protected getCenterCell(): Cell {
    return this.map.getScreenCenterCell() ?? this.map.getMapCenterCell();
  }
}
