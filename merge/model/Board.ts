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
import { Families } from './families/Families';
import type { GameEvents, GameEventType } from './gameEvents';
import type { Map2d } from './Map2d';
import { LAYER_UNITS } from './mapLayers';
import { Purse } from './Purse';
import { playEffect } from './playEffect';
import { readMapUnit } from './readMapUnit';
import type { SpawnOptions, SpawnSource } from './spawnOptions';
import { Unit } from './Unit';
import type { CellEntry, FieldRecord, UnitKind, UnitRecord } from './UnitRecord';

/** How units come onto the island, merge, and go. */
export abstract class Board extends Purse {
  /** A hint in the middle of the screen; `isRaised` lifts it above windows. */
  onHintMessage: (text: string, isRaised?: boolean, values?: Record<string, unknown>) => void = noop;
  /** The info panel opens on a unit. */
  onDisplayInfo: (unit: Unit) => void = noop;
  /** The info panel closes, if one is open. */
  onCloseInfo: () => void = noop;
  /** The cell under a node of the screen. */
  onFindCell: (source: SpawnSource) => Cell = () => this.getCenterCell();

  /** Nothing is stored before the game is complete. */
  initialized = false;
  /** The cell whose unit is being made: a unit without a cell draws its prizes by it. */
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

  /** Makes a unit for a cell and puts it there; the view hears of it later. */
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

  /** Puts the level's own units on the map, at rest. */
  insertDefaults(field: readonly FieldRecord[]): void {
    for (const record of field) this.place(readMapUnit(record), record).clear();
  }

  /** There is no room for the unit near the cell: it waits off the map and comes back with the next game. */
  kickOut(unit: Unit, { x, y }: Cell = unit): void {
    this.workers.findAssigned(unit)?.completeAssignment();
    const master = unit.findComponent(InstantWorker);
    if (master) this.workers.removeInstant(master);
    if (this.initialized && unit.isPersistent() && unit.code !== 'decorator') {
      const { unitSaver } = quarvel;
      // Another cell would draw others.
      unit.keepPrizes();
      unitSaver.saveKickOuts([...unitSaver.loadKickOuts(), { x, y, data: unit.toRecord(), kickout: true }]);
    }
    unit.remove();
  }

  /** Puts gifts near the middle of the screen. */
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

  /** Puts a new unit in the place of an old one: there and then, or in a puff. */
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
   * Reports a move to quests, daily tasks and tutorials. They count it synchronously, so that it is saved with the move,
   * and pass what they show to `whenSeen` (see `DeferredEffects`).
   */
  gameEvent<T extends GameEventType>(type: T, data?: GameEvents[T], whenSeen = atOnce): void {
    quarvel.eventBus.trigger('gameEvent', type, data, whenSeen);
  }

  // ——— Moves ———

  mergeBonus(unit: UnitKind, count: number): MergeBonus {
    return mergeBonus(unit, count);
  }

  /** Merges the units on the group's cells with the one in the player's hand. */
  merge(group: Cell[], unit: Unit, target: Unit, preview = false): void {
    mergeUnits(this, group, unit, target, preview && !!quarvel.config.wysiwygMode);
  }

  playMergeSound(): void {
    playEffect('merge', 'merge_effect');
  }

  /** Places units around their source and returns those that found no room. */
  spawn(units: Unit[], source: SpawnSource, options: SpawnOptions = {}): Unit[] {
    this.advice.boo();
    if (units.length === 0 || quarvel.config.editorMode) return [];
    return spawnUnits(this, units, source, options);
  }

  /** Shows units that stand on the island already: they fly to their cells from where they come from. */
  spawnAction(spawned: Spawned, source: SpawnSource, options: SpawnOptions = {}): void {
    showSpawn(this, spawned, source, options);
  }

  getHeroItemReplacer({ stage }: UnitKind): Unit {
    return this.createUnit({ code: 'coins', stage: Math.min(stage, 3) });
  }

  /** The hero is complete: his things turn into coins. */
  replaceHeroFamilyWithCoins(code: string): void {
    this.counter.setTimeout(() => replaceHeroItems(this, code), 100);
  }

  /** The building that takes an item of this kind now. */
  getTargetCastle({ code, stage }: UnitKind): Unit | undefined {
    return this.map.listAvailableUnits({ code }).find((unit) => unit.findComponent(Upgradable)?.canCollectStage(stage));
  }

  /** Prizes of resources and heroes never run ahead of what the player has discovered. */
  decreasePrizeStageIfNeeded<T extends UnitKind>(record: T): T {
    const { type } = Families[record.code];
    if (type !== 'resource' && type !== 'hero') return record;
    while (record.stage > 0 && !this.unitsLibrary.isOpened(record)) record.stage -= 1;
    return record;
  }

  /** What else happens when a unit has come onto the island, or its building is finished. */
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

  /** Prizes that are drawn from what the player has discovered or reached stay what they are. */
  keepDrawnPrizes(): void {
    for (const unit of this.map.listUnits()) unit.keepPrizes();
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
