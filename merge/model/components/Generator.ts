import { noop } from '../../../framework/core/noop';
import { cancelTimer } from '../../../framework/core/time/cancelTimer';
import { Component } from '../Component';
import type { Unit } from '../Unit';
import type { UnitRecord } from '../UnitRecord';

/** Duration of the change of a stage and of a cycle, in milliseconds. */
const STAGE_CLIMB = 1000;
const CYCLE = 600;

/** Makes a mine endless: it restarts when exhausted and reaches the next stage after some cycles. */
export class Generator extends Component {
  beforeUpdateStage: () => void = noop;
  afterUpdateStage: () => void = noop;
  beforeUpdateLevel: () => void = noop;

  /** Cycles of this stage. Undefined for the last stage, which has no end. */
  readonly levels?: number;
  /** Finished cycles of this stage. */
  readonly level: number;
  /** Finished cycles of all stages. */
  readonly changedLevels: number;
  private timeout?: ReturnType<typeof setTimeout>;

  constructor(unit: Unit, record: UnitRecord) {
    super(unit);
    this.levels = unit.getData().generator!.levels;
    this.level = record.level ?? 0;
    this.changedLevels = record.changedLevels ?? 0;
    if (this.isClimbing()) this.timeout = setTimeout(() => this.gotoNextStage(), 0);
  }

  override save(record: UnitRecord): void {
    record.level = this.level;
    record.changedLevels = this.changedLevels;
  }

  override clear(): void {
    cancelTimer(this.timeout);
  }

  /** True while the next stage replaces the unit. A task started now would be lost. */
  isClimbing(): boolean {
    return !!this.levels && this.level >= this.levels;
  }

  /** Starts the next cycle. Called when the mine is exhausted. */
  gotoNextLevel(): void {
    this.beforeUpdateLevel();
    const level = this.levels ? this.level + 1 : 0;
    const next = { stage: this.unit.stage, level, changedLevels: this.changedLevels + 1 };
    this.timeout = setTimeout(() => this.become(next), this.levels ? CYCLE : 0);
  }

  getGeneratorInfo(): { progress: number; total: number } | undefined {
    return this.levels ? { progress: this.level + 1, total: this.levels } : undefined;
  }

  private gotoNextStage(): void {
    this.beforeUpdateStage();
    const next = { stage: this.unit.stage + 1, level: 0, changedLevels: this.changedLevels };
    this.timeout = setTimeout(() => this.become(next).afterUpdateStage(), STAGE_CLIMB);
  }

  private become(record: Omit<UnitRecord, 'code'>): Generator {
    const next = this.createUnit({ ...record, code: this.unit.code });
    this.game.replace(this.unit, next, true);
    return next.findComponent(Generator)!;
  }
}
