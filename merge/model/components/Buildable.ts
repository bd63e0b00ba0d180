import { noop } from '../../../framework/core/noop';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { findBattlePass, takesPoints } from '../battlePass';
import { Component } from '../Component';
import type { InfoRecord } from '../InfoRecord';
import type { Unit } from '../Unit';
import type { UnitRecord } from '../UnitRecord';

/** Battle-pass stars for a finished building, by stage. */
const POINTS = [0, 0, 5, 10, 20, 60, 300, 600, 2000, 2500, 3000, 4000];

/** A building site. Workers build most merged units, and can be interrupted. */
export class Buildable extends Component {
  static readonly STATES = { WAIT: 0, FINISHED: 1 } as const;

  /** True also for units that need no building. */
  static IsBuilt(unit: Unit): boolean {
    return unit.findComponent(Buildable)?.isCompleted() ?? true;
  }

  onCompletion: () => void = noop;
  onHighlight: () => void = noop;
  onUnhighlight: () => void = noop;
  onHideDetails: () => void = noop;
  onShowDetails: () => void = noop;

  /** Building time left, in milliseconds. */
  time: number;
  state: 0 | 1;

  constructor(unit: Unit, record: UnitRecord) {
    super(unit);
    this.time = record.time ?? parseInterval(unit.getData().buildable!);
    this.state = this.time === 0 ? Buildable.STATES.FINISHED : Buildable.STATES.WAIT;
    unit.onInfoOpened = () => this.onHideDetails();
    unit.onInfoClosed = (action) => {
      if (!action) this.onShowDetails();
    };
  }

  isCompleted(): boolean {
    return this.state === Buildable.STATES.FINISHED;
  }

  /** A finished building has no fields of its own, like a unit that was never a building site. */
  override save(record: UnitRecord): void {
    if (this.isCompleted()) return;
    record.time = this.time;
    record.unbuilt = true;
  }

  override getInfo(): InfoRecord | undefined {
    const { workers } = this.game;
    if (this.isCompleted() || workers.findInstantAssigned(this)) return undefined;
    return {
      title: 'messages:Buildable.info.title',
      duration: this.time,
      actions: {
        build: () => this.startBuilding(),
        instant: workers.hasInstant() && (() => this.assignInstantWorker()),
      },
    };
  }

  startBuilding(): void {
    const worker = this.game.workers.findFree();
    if (!worker) this.game.workersBusyHint();
    if (worker?.assign(this.unit, this.time)) this.game.gameEvent('startbuilding', { affected: this.unit });
    else this.onShowDetails();
  }

  assignInstantWorker(): void {
    const [worker] = this.game.workers.listInstantFree();
    if (worker) worker.buildInstantly(this);
    else console.log('No instant');
  }

  /** Subtracts building time. At 0, the unit is finished and pays its reward. */
  completeBuilding(spent: number): void {
    if (this.isCompleted()) return;
    this.time = Math.max(0, this.time - spent);
    if (this.time === 0) this.finish();
    this.unit.save();
    this.onShowDetails();
  }

  private finish(): void {
    const { unit, game } = this;
    this.state = Buildable.STATES.FINISHED;
    this.onCompletion();
    unit.onCreatePrize();
    game.gameEvent('build', { affected: unit });
    for (const component of unit.components) component.buildingComplete?.();
    game.onUnitAvailable(unit);
    this.giveStars();
  }

  private giveStars(): void {
    if (!takesPoints(findBattlePass()) || this.unit.stage < 2) return;
    this.unit.setPoints(POINTS[this.unit.stage] ?? POINTS.at(-1)!);
  }
}
