import { noop } from '../../../framework/core/noop';
import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import { quarvel } from '../../../framework/quarvel';
import { Component } from '../Component';
import type { UpgradeRule } from '../families/Family';
import type { Unit } from '../Unit';
import type { UnitRecord } from '../UnitRecord';
import { Buildable } from './Buildable';

/** Delay between the last item and the change of the building, in milliseconds. */
const SETTLE = 500;
/** Delay before the announcement of a finished castle, in milliseconds. */
const BUILT_NOTICE = 1500;

/**
 * A building that takes the highest items of its resource. A full scaffold becomes the castle's building site; a full
 * castle reaches the next level.
 */
export class Upgradable extends Component {
  onBuild: () => void = noop;
  onUpdateLevel: () => void = noop;
  onChangeProgress: (levelUp?: boolean) => void = noop;
  onStartUpdateLevel: () => void = noop;
  beforeChangeUnit: () => void = noop;
  /** Starts and ends the pulse of a building that wants an item. Nothing calls them in this game. */
  highlightCollect: () => void = noop;
  unhighlightCollect: () => void = noop;

  level: number;
  /** Items since the last level. */
  progress: number;
  private readonly rule: UpgradeRule;
  private readonly timers = new Set<ReturnType<typeof setTimeout>>();

  constructor(unit: Unit, record: UnitRecord) {
    super(unit);
    this.rule = unit.getData().upgradable!;
    this.level = record.level ?? this.rule.level;
    this.progress = record.progress ?? 0;
    if (hasPreviewSwitch('upgradeInTwoTurns')) this.progress = this.rule.stages - 2;
    if (this.isFull()) this.schedule(() => this.moveToNextLevel(), 0);
  }

  get stages(): number {
    return this.rule.stages;
  }

  override save(record: UnitRecord): void {
    record.progress = this.progress;
    record.level = this.level;
  }

  override clear(): void {
    for (const timer of this.timers) clearTimeout(timer);
    this.timers.clear();
  }

  /** A tap on the scaffold explains the future castle. */
  override handleClick(): boolean {
    const { code, stage } = this.unit;
    const { metha } = quarvel;
    const last = this.unit.getFamily().units.length - 1;
    if (stage !== last - 1 || metha.isFocused()) return false;
    metha.display({ focus: 'CastleWindow', action: metha.showWindow('CastleGuideWindow', { code, stage: last }) });
    return true;
  }

  /** True when the building needs an item of this stage. Shows a hint while the castle is a building site. */
  canCollectStage(stage: number): boolean {
    if (Buildable.IsBuilt(this.unit)) return stage === this.rule.collectedStage && !this.isFull();
    this.game.onHintMessage('messages:cantCollectBuilding', false, {
      target: this.game.unitsLibrary.getUnitName(this.unit),
    });
    return false;
  }

  /** Counts an item at once; the view updates after `delay` milliseconds. */
  incProgress(delay: number): void {
    this.progress++;
    this.unit.save();
    const isFull = this.isFull();
    this.schedule(() => {
      this.onChangeProgress();
      if (!isFull) return;
      this.onStartUpdateLevel();
      this.schedule(() => this.moveToNextLevel(), SETTLE);
    }, delay);
  }

  moveToNextLevel(): void {
    if (this.rule.moveToNextStageOnUpgrade) this.becomeBuildingSite();
    else {
      // On the next level, a new draw would give more prizes: keep those that are ready.
      this.unit.keepPrizes();
      this.level++;
      this.progress = 0;
      this.onUpdateLevel();
      this.onChangeProgress(true);
      this.unit.save();
    }
  }

  override buildingComplete(): void {
    this.schedule(() => this.onBuild(), BUILT_NOTICE);
  }

  /** Returns the animation for the progress: `animation`, `animation2`… */
  getProgressAnimation(): string {
    const reached = (this.rule.changeImageStages ?? []).filter((progress) => progress <= this.progress).length;
    return reached ? `animation${reached + 1}` : 'animation';
  }

  private isFull(): boolean {
    return this.progress >= this.rule.stages;
  }

  private becomeBuildingSite(): void {
    const { code, stage, x, y } = this.unit;
    this.beforeChangeUnit();
    this.unit.remove();
    const castle = this.createUnit({ code, stage: stage + 1, unbuilt: true });
    this.place(castle, x, y);
    if (!hasPreviewSwitch('skipBuildingStage')) return;
    const building = castle.findComponent(Buildable)!;
    building.onHideDetails();
    setTimeout(() => building.completeBuilding(building.time), 200);
  }

  private schedule(action: () => void, milliseconds: number): void {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      action();
    }, milliseconds);
    this.timers.add(timer);
  }
}
