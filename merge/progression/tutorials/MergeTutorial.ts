import { EventEmitter, type Subscription } from '../../../framework/core/EventEmitter';
import { noop } from '../../../framework/core/noop';
import { once } from '../../../framework/core/once';
import { read } from '../../../framework/core/read';
import { cancelTimer, type Timer } from '../../../framework/core/time/cancelTimer';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { toArray } from '../../../framework/core/toArray';
import { quarvel } from '../../../framework/quarvel';
import { atOnce } from '../../model/DeferredEffects';
import { getGame } from '../../model/Game';
import type { GameEvents, GameEventType } from '../../model/gameEvents';
import type { Merge } from '../../model/Merge';
import type { Unit } from '../../model/Unit';
import type { UnitKind } from '../../model/UnitRecord';
import { equals, type UnitFilter } from '../../model/unitFilters';
import type { Move } from '../hints/Move';
import { MergeTutorials, type Tutorial, type TutorialStep } from './MergeTutorials';

/** Events that end a step. Steps of types without a row end with the first event of their own type. */
interface StepKind {
  types: readonly GameEventType[];
  /** The event must affect the step's targets. */
  checksTargets?: boolean;
  /** The step goes on until no such move is left. */
  allMoves?: boolean;
}

/** The map stays usable during a tutorial. */
const MAP = 'map2d';
/** Leaves room for the speech bubble at the bottom. */
const MOVE_VIEW = { visibleBox: { top: 0.4, bottom: 0.1 } };
const PAUSE_MS = 300;
const readSteps = read.table(read.whole(0));
/** After this number of other moves in one step, the tutorial ends. */
const MAX_OTHER_MOVES = 8;
const OTHER_MOVES: readonly GameEventType[] = ['merge', 'harvest', 'startmining', 'startbuilding'];

export interface TutorialEvents {
  showTutorialStep: [step: TutorialStep];
  /** The player has made the step's move. */
  answerTutorialStep: [];
  /** The move's animation is over. */
  finishTutorialStep: [];
}

/**
 * Runs tutorials: each step shows a text and a hint, and ends when the player has made the move. A step whose move has
 * become impossible is skipped, and a tutorial that the player ignores ends. After a reload, it goes on at its step.
 */
export class MergeTutorial extends EventEmitter<TutorialEvents> {
  static readonly WAIT_MOVE = '10 seconds';
  static readonly Types: Partial<Record<GameEventType, StepKind>> = {
    merge: { types: ['merge'], checksTargets: true },
    spawn: { types: ['spawn'], checksTargets: true },
    harvest: { types: ['harvest'], checksTargets: true, allMoves: true },
    speedup: { types: ['speedup', 'mine', 'build'], checksTargets: true },
    // The shop's window ends the step when it closes.
    buyfreeunit: { types: [] },
  };

  /** Tutorials waiting for a free focus. */
  fresh: Tutorial[] = [];
  step?: TutorialStep;
  runningIndex?: number;
  /** Set to skip the remaining steps. */
  finished = false;
  private onceFinishTutorialStep = noop;
  private onceStepCallback = noop;
  private onShowHintCallback: (move: Move) => void = noop;
  private hintTimeout?: Timer;
  /** The step with which each queued or running tutorial goes on after a reload. */
  private readonly reached = new Map<Tutorial, number>();
  private current?: Tutorial;
  /** Number of other moves during the current step. */
  private otherMoves = 0;
  private readonly eventBusHandler: Subscription;

  /** @param record the result of `save` */
  constructor(record?: unknown) {
    super();
    for (const [id, step] of Object.entries(readSteps(record) ?? {})) {
      const tutorial = Object.hasOwn(MergeTutorials, id) ? MergeTutorials[id] : undefined;
      if (!tutorial || step >= tutorial.steps.length) continue;
      this.reached.set(tutorial, step);
      this.fresh.push(tutorial);
    }
    quarvel.metha.playersTurns.tutorial = () => !!this.step;
    this.game.advice.on('showHint', (move) => this.onShowHint(move));
    // The step ends after the move's animation: `whenSeen` delays it.
    this.eventBusHandler = quarvel.eventBus.on('gameEvent', (type, event, whenSeen = atOnce) => {
      if (this.step && !this.kind.allMoves && this.isAnswer(type, event)) this.onAnswer();
      whenSeen(() => this.onGameEvent(type, event));
    });
  }

  /** Returns the reached step of each unfinished tutorial, by the tutorial's id. */
  save(): Record<string, number> | undefined {
    const unfinished = Object.entries(MergeTutorials).filter(([, tutorial]) => this.reached.has(tutorial));
    if (unfinished.length === 0) return undefined;
    return Object.fromEntries(unfinished.map(([id, tutorial]) => [id, this.reached.get(tutorial)!]));
  }

  clear(): void {
    cancelTimer(this.hintTimeout);
    this.eventBusHandler.clear();
    delete quarvel.metha.playersTurns.tutorial;
  }

  // ——— State ———

  /** The steps of the running tutorial. */
  get runningTutorial(): readonly TutorialStep[] | undefined {
    return this.current?.steps;
  }

  isActive(): boolean {
    return !!this.runningTutorial;
  }

  isFirstStep(): boolean {
    return this.runningIndex === 0;
  }

  isLastStep(): boolean {
    return !!this.runningTutorial && this.runningIndex === this.runningTutorial.length - 1;
  }

  getCurrentStepType(): GameEventType | undefined {
    return this.step?.type;
  }

  /** True when the current step targets all of these units. */
  checkTargets(affected: readonly UnitKind[]): boolean {
    const { targets } = this.step ?? {};
    if (!targets) return false;
    const wanted = toArray<UnitFilter | string>(targets);
    return affected.every((unit) => wanted.some((target) => equals(target as UnitFilter, unit)));
  }

  /** False during a merge step, where the info panel would cover the units. */
  isInfoAvailable(): boolean {
    return this.getCurrentStepType() !== 'merge';
  }

  // ——— Tutorials ———

  /** Queues a tutorial for the next free focus. */
  triggerTutorial(tutorial: Tutorial): void {
    if (this.fresh.includes(tutorial) || this.current === tutorial) return;
    this.fresh.push(tutorial);
    this.reach(tutorial, 0);
    this.game.counter.setTimeout(noop, 0);
  }

  /** Queues the tutorial about building, when `unit` is the first building site. */
  triggerBuildTutorial({ unit }: { unit: Unit }): void {
    const { unitsLibrary, workers } = this.game;
    if (unitsLibrary.isOpened(unit) || !equals(unit, { code: 'wood', stage: 2 }) || workers.findAssigned(unit)) return;
    this.triggerTutorial(MergeTutorials.wood_2);
  }

  /**
   * Starts the tutorial that has waited longest. Runs as an idle stage and after every drop. A running tutorial holds
   * the focus: when the focus is free, a window has interrupted it, and it goes on first.
   */
  processFresh(): void {
    const tutorial = this.current ?? this.fresh[0];
    if (!tutorial || quarvel.metha.isFocused() || this.game.map.dragging) return;
    quarvel.metha.display({ focus: 'StartTutorial', action: (next) => this.showTutorial(tutorial, next) });
  }

  /** Runs a tutorial now, from the step that it has reached. The caller must hold the focus. */
  showTutorial(tutorial: Tutorial, done: () => void): void {
    const { steps } = tutorial;
    const first = this.reached.get(tutorial) ?? 0;
    this.fresh = this.fresh.filter((other) => other !== tutorial);
    const begin = (next: () => void) => {
      this.current = tutorial;
      this.game.advice.stopHint();
      this.game.onCloseInfo(true);
      next();
    };
    const run = steps.map((step, index) => (next: () => void) => {
      if (this.finished || index < first) next();
      else this.showTutorialStep(step, index, next);
    });
    const end = () => {
      this.current = undefined;
      this.finished = false;
      this.reached.delete(tutorial);
      this.game.storeSave();
      done();
    };
    quarvel.metha.compound(end, [begin, ...run]);
  }

  /** Skips the remaining steps. */
  finishAll(): void {
    if (!this.isActive()) return;
    this.finished = true;
    this.onceFinishTutorialStep();
  }

  // ——— One step ———

  showTutorialStep(step: TutorialStep, index: number, done: () => void): void {
    const { advice } = this.game;
    this.step = step;
    this.runningIndex = index;
    this.otherMoves = 0;
    if (this.current) this.reach(this.current, index);
    this.onceStepCallback = once(done);
    this.onceFinishTutorialStep = once(() => this.finishTutorialStep());
    quarvel.metha.showControlsWhileFocused([...toArray(step.controls ?? []), MAP]);
    advice.setLogic(step.type, step);

    const isPossible = advice.hasHints() && (!!step.wait || !step.targets || !!advice.findMove());
    if (!isPossible) {
      this.onceFinishTutorialStep();
      return;
    }
    this.expectHint(step.wait, () => this.finishAll());
    this.onShowHintCallback = once((move) => this.introduce(step, move));
    advice.startHint();
  }

  /** Shows the step's text with the first hint. */
  private introduce(step: TutorialStep, { cells, mergeCluster = cells }: Move): void {
    const { map } = this.game;
    this.trigger('showTutorialStep', step);
    const shown = this.kind.allMoves ? map.listAvailableUnits(step.targets as UnitFilter) : mergeCluster;
    if (shown && !step.noScroll) map.onShowCells(shown, MOVE_VIEW);
  }

  /** Restarts the step's timeout: each hint proves that the move is still possible. */
  private onShowHint(move: Move): void {
    if (!this.step) return;
    this.expectHint(MergeTutorial.WAIT_MOVE, () => this.onceFinishTutorialStep());
    this.onShowHintCallback(move);
  }

  private expectHint(wait = MergeTutorial.WAIT_MOVE, onMissing: () => void): void {
    cancelTimer(this.hintTimeout);
    this.hintTimeout = setTimeout(() => {
      if (this.game.advice.isHeldUp()) this.expectHint(wait, onMissing);
      else onMissing();
    }, parseInterval(wait));
  }

  onGameEvent(type: GameEventType, event?: Partial<GameEvents[GameEventType]>): void {
    if (!this.step) return;
    if (this.isAnswer(type, event)) {
      if (!this.kind.allMoves || !this.game.advice.findMove()) this.onceFinishTutorialStep();
    } else if (OTHER_MOVES.includes(type)) {
      this.otherMoves += 1;
      if (this.otherMoves >= MAX_OTHER_MOVES) this.finishAll();
    }
  }

  /** The move is saved already, so a reload must not ask for it again. */
  private onAnswer(): void {
    if (this.current) this.reach(this.current, this.runningIndex! + 1);
    this.trigger('answerTutorialStep');
  }

  private reach(tutorial: Tutorial, step: number): void {
    this.reached.set(tutorial, step);
    this.game.storeSave();
  }

  /** True when the event is the move that the step asks for. */
  private isAnswer(type: GameEventType, event: object = {}): boolean {
    const { types, checksTargets } = this.kind;
    const { affected } = event as { affected?: UnitKind | readonly UnitKind[] };
    return types.includes(type) && (!checksTargets || !affected || this.checkTargets(toArray(affected)));
  }

  private finishTutorialStep(): void {
    this.game.advice.stopHint();
    quarvel.metha.hideControlsWhileFocused(MAP);
    if (this.finished) this.runNextStep();
    else this.game.counter.setTimeout(() => this.runNextStep(), PAUSE_MS);
  }

  private runNextStep(): void {
    this.trigger('finishTutorialStep');
    const { controls } = this.step ?? {};
    if (controls && !this.isLastStep()) quarvel.metha.hideControlsWhileFocused(controls);
    this.step = this.runningIndex = undefined;
    this.onShowHintCallback = noop;
    cancelTimer(this.hintTimeout);
    this.onceStepCallback();
  }

  private get kind(): StepKind {
    const { type } = this.step!;
    return MergeTutorial.Types[type] ?? { types: [type] };
  }

  private get game(): Merge {
    return getGame();
  }
}
