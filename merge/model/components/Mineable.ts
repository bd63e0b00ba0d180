import { noop } from '../../../framework/core/noop';
import { Random } from '../../../framework/core/Random';
import { cancelTimer } from '../../../framework/core/time/cancelTimer';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { quarvel } from '../../../framework/quarvel';
import { Component } from '../Component';
import type { MiningTask } from '../families/Family';
import type { InfoRecord } from '../InfoRecord';
import { Mines } from '../prizeRules/Mines';
import { specialEnergyOffer } from '../specialEnergyOffer';
import type { Unit } from '../Unit';
import type { UnitKind, UnitRecord } from '../UnitRecord';
import { Generator } from './Generator';

/** Delay before an exhausted unit disappears, in milliseconds. */
const REMOVAL = 1000;

/** A unit that workers mine in several tasks. Each task costs energy and time, and ends with prizes. */
export class Mineable extends Component {
  static readonly STATES = { WAIT: 0, FINISHED: 1 } as const;

  onMoveNext: () => void = noop;
  onHideDetails: () => void = noop;
  onShowDetails: () => void = noop;

  /** Number of finished tasks. */
  mined: number;
  state: number;
  /** Finished cycles of a generator. Each cycle draws other prizes. */
  private readonly cycle: number;
  private timeout?: ReturnType<typeof setTimeout>;

  constructor(unit: Unit, record: UnitRecord) {
    super(unit);
    this.mined = record.mined ?? 0;
    this.state = record.state ?? Mineable.STATES.WAIT;
    this.cycle = record.changedLevels ?? 0;
    unit.onPrizeHarvested = () => this.nextPosition();
    unit.onInfoOpened = () => this.onHideDetails();
    unit.onInfoClosed = (action) => {
      if (!action) this.handleInfoDismissed();
    };
    if (this.isCompleted()) this.removeUponCompletion();
    else if (this.state === Mineable.STATES.FINISHED) this.givePrizes();
  }

  override save(record: UnitRecord): void {
    record.mined = this.mined;
    record.state = this.state;
  }

  override clear(): void {
    cancelTimer(this.timeout);
  }

  override getInfo(): InfoRecord | undefined {
    const generator = this.unit.findComponent(Generator);
    if (this.state !== Mineable.STATES.WAIT || this.isCompleted() || generator?.isClimbing()) return undefined;
    const { time, energy } = this.getTask();
    return {
      title: this.unit,
      progress: { value: this.mined, total: this.tasks.length },
      duration: parseInterval(time),
      actions: { energy: { action: () => this.startMine(), energy } },
      generator: generator?.getGeneratorInfo(),
    };
  }

  getTask(): MiningTask {
    return this.tasks[this.mined]!;
  }

  isCompleted(): boolean {
    return this.mined >= this.tasks.length;
  }

  startMine(): void {
    const { game, unit } = this;
    const { time, energy } = this.getTask();
    // A double tap on the button must not cost energy twice.
    if (game.workers.findAssigned(unit)) return;
    const worker = game.workers.findFree();
    if (!worker) game.workersBusyHint();
    if (worker && game.useEnergy(energy, unit)) {
      game.gameEvent('startmining', { unit });
      worker.assign(unit, parseInterval(time));
    } else this.onShowDetails();
  }

  /** Called when the worker has finished the task. */
  completeMining(): void {
    this.state = Mineable.STATES.FINISHED;
    this.unit.save();
    this.game.gameEvent('completemining', { unit: this.unit });
    this.givePrizes();
  }

  listPrize(): Unit[] {
    const { game, unit } = this;
    unit.seedRandom(this.mined + 10 * this.cycle);
    const picks = Mines[unit.getFamily().type!]![unit.stage]!(game, unit, this.mined);
    const prizes = picks.flatMap((pick): UnitKind[] => {
      if ('code' in pick) return [{ ...pick }];
      const code = Random.choose(game.unitsLibrary.listAvailableByType(pick.type));
      return code ? [{ code, stage: pick.stage }] : [];
    });
    return prizes.map((prize) => this.createUnit(game.decreasePrizeStageIfNeeded(prize)));
  }

  /** Called when the last prize of a task has been taken. */
  nextPosition(): void {
    this.mined++;
    this.onMoveNext();
    this.onShowDetails();
    if (this.isCompleted()) {
      this.game.gameEvent('mine', { affected: this.unit });
      this.removeUponCompletion();
    } else this.state = Mineable.STATES.WAIT;
    this.unit.save();
  }

  /** Restarts a generator; removes any other unit. */
  removeUponCompletion(): void {
    const { unit } = this;
    unit.movable = false;
    this.timeout = setTimeout(() => {
      unit.movable = undefined;
      const generator = unit.findComponent(Generator);
      if (generator) {
        generator.gotoNextLevel();
        return;
      }
      unit.onDestruction();
      unit.remove(true);
      this.game.fogs.updateBlockedGrounds();
    }, REMOVAL);
  }

  private get tasks(): readonly MiningTask[] {
    return this.unit.getData().mineable!;
  }

  private givePrizes(): void {
    this.unit.setPrizes(this.listPrize(), this.getTask().exp);
  }

  /** Called when the panel closes without starting a task, perhaps because of too little energy. */
  private handleInfoDismissed(): void {
    this.onShowDetails();
    if (!this.isCompleted() && !quarvel.lives.canTake(this.getTask().energy)) specialEnergyOffer.checkWantsToShow();
    this.game.counter.trigger();
  }
}
