import { EventEmitter, type Subscription } from '../../../framework/core/EventEmitter';
import { noop } from '../../../framework/core/noop';
import { once } from '../../../framework/core/once';
import { cancelTimer, type Timer } from '../../../framework/core/time/cancelTimer';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { toArray } from '../../../framework/core/toArray';
import { quarvel } from '../../../framework/quarvel';
import { atOnce } from '../../model/Curtain';
import { Game } from '../../model/Game';
import type { GameEvents, GameEventType } from '../../model/gameEvents';
import type { Merge } from '../../model/Merge';
import type { Unit } from '../../model/Unit';
import type { UnitKind } from '../../model/UnitRecord';
import { equals, type UnitFilter } from '../../model/unitFilters';
import type { Move } from '../hints/Move';
import { MergeTutorials, type Tutorial, type TutorialStep } from './MergeTutorials';

/** What ends a step. Steps of other types end with the first event of their own name. */
interface StepKind {
  types: readonly GameEventType[];
  /** The event must be about the step's units. */
  checksTargets?: boolean;
  /** The step goes on while there is more of the same to do. */
  allMoves?: boolean;
}

/** The island is always in reach during a lesson. */
const MAP = 'map2d';
/** Below, the islander speaks. */
const MOVE_VIEW = { visibleBox: { top: 0.4, bottom: 0.1 } };
const PAUSE = 300;
/** So many other moves in one step, and the player has shown that he needs no lesson. */
const OWN_WAY = 8;
const OWN_MOVES: readonly GameEventType[] = ['merge', 'harvest', 'startmining', 'startbuilding'];
/** After so many hints beyond the screen the map goes back to the move. */
const UNSEEN_HINTS = 3;

/**
 * Teaches the player, move by move: it asks for a move, points at it, and goes on when it was made. Whoever does
 * something else instead isn't held up: a move that is no longer possible is passed over, and so is a lesson that he
 * has no mind for. Events: `showTutorialStep` (the step), `answerTutorialStep` when the player has done what it asks
 * for, and `finishTutorialStep` when he has seen it.
 */
export class MergeTutorial extends EventEmitter {
  static readonly WAIT_MOVE = '10 seconds';
  static readonly Types: Partial<Record<GameEventType, StepKind>> = {
    merge: { types: ['merge'], checksTargets: true },
    spawn: { types: ['spawn'], checksTargets: true },
    harvest: { types: ['harvest'], checksTargets: true, allMoves: true },
    speedup: { types: ['speedup', 'mine', 'build'], checksTargets: true },
    // The shop says when the player has left it.
    buyfreeunit: { types: [] },
  };

  /** Lessons that wait for a quiet moment. */
  fresh: Tutorial[] = [];
  runningTutorial?: readonly TutorialStep[];
  step?: TutorialStep;
  runningIndex?: number;
  /** The rest of the running lesson is passed over. */
  finished = false;
  private onceFinishTutorialStep = noop;
  private onceStepCallback = noop;
  private onShowHintCallback: (move: Move) => void = noop;
  private hintTimeout?: Timer;
  /** What the player has done in place of the step's move. */
  private ownMoves = 0;
  /** Hints in a row that pointed beyond the screen. */
  private unseenHints = 0;
  private readonly eventBusHandler: Subscription;

  constructor() {
    super();
    quarvel.metha.playersTurns.tutorial = () => !!this.step;
    this.game.advice.on('showHint', (move: Move) => this.onShowHint(move));
    // A lesson goes on once the player has seen what he did.
    this.eventBusHandler = quarvel.eventBus.on(
      'gameEvent',
      (type: GameEventType, event?: object, whenSeen = atOnce) => {
        if (this.step && !this.kind.allMoves && this.isAnswer(type, event)) this.trigger('answerTutorialStep');
        whenSeen(() => this.onGameEvent(type, event));
      },
    );
  }

  /** The game stops. */
  clear(): void {
    cancelTimer(this.hintTimeout);
    this.eventBusHandler.clear();
  }

  // ——— What is going on ———

  isActive(): boolean {
    return !!this.runningTutorial;
  }

  isLastStep(): boolean {
    return !!this.runningTutorial && this.runningIndex === this.runningTutorial.length - 1;
  }

  getCurrentStepType(): GameEventType | undefined {
    return this.step?.type;
  }

  /** Whether the running step asks for exactly these units. */
  checkTargets(affected: readonly UnitKind[]): boolean {
    const { targets } = this.step ?? {};
    if (!targets) return false;
    const wanted = toArray<UnitFilter | string>(targets);
    return affected.every((unit) => wanted.some((target) => equals(target as UnitFilter, unit)));
  }

  /** The info panel would lie over the units to merge. */
  isInfoAvailable(): boolean {
    return this.getCurrentStepType() !== 'merge';
  }

  // ——— Lessons ———

  /** Keeps a lesson for the next quiet moment. */
  triggerTutorial(tutorial: Tutorial): void {
    if (this.fresh.includes(tutorial) || this.runningTutorial === tutorial.steps) return;
    this.fresh.push(tutorial);
    this.game.counter.setTimeout(noop, 0);
  }

  /** The first building site is there: time to explain how it becomes a house. */
  triggerBuildTutorial({ unit }: { unit: Unit }): void {
    const { unitsLibrary, workers } = this.game;
    if (unitsLibrary.isOpened(unit) || !equals(unit, { code: 'wood', stage: 2 }) || workers.findAssigned(unit)) return;
    this.triggerTutorial(MergeTutorials.wood_2);
  }

  /** Idle stage, and after every drop: starts the lesson that waits the longest. */
  processFresh(): void {
    const [tutorial] = this.fresh;
    if (!tutorial || quarvel.metha.isFocused() || this.game.map.dragging) return;
    this.fresh.shift();
    quarvel.metha.display({ focus: 'StartTutorial', action: (next) => this.showTutorial(tutorial, next) });
  }

  /** Runs a lesson now, for who holds the focus. */
  showTutorial({ steps }: Tutorial, done: () => void): void {
    const begin = (next: () => void) => {
      this.runningTutorial = steps;
      this.game.advice.stopHint();
      this.game.onCloseInfo();
      next();
    };
    const run = steps.map((step, index) => (next: () => void) => {
      if (this.finished) next();
      else this.showTutorialStep(step, index, next);
    });
    const end = () => {
      this.runningTutorial = undefined;
      this.finished = false;
      done();
    };
    quarvel.metha.compound(end, [begin, ...run]);
  }

  /** Passes over the rest of the lesson. */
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
    this.ownMoves = 0;
    this.unseenHints = 0;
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
    this.onShowHintCallback = once((move: Move) => this.introduce(step, move));
    advice.startHint();
  }

  /** The finger points at the move: now the islander speaks. */
  private introduce(step: TutorialStep, { cells, mergeCluster = cells }: Move): void {
    this.trigger('showTutorialStep', step);
    if (mergeCluster && !step.noScroll) this.game.map.onShowCells(mergeCluster, MOVE_VIEW);
  }

  /** Every hint proves that the move is still possible. When they stay away, the player has gone his own way. */
  private onShowHint(move: Move): void {
    if (!this.step) return;
    this.expectHint(MergeTutorial.WAIT_MOVE, () => this.onceFinishTutorialStep());
    this.onShowHintCallback(move);
    this.bringBack(move);
  }

  /** Who has scrolled away sees neither the finger nor what the islander speaks of. */
  private bringBack({ cells = [] }: Move): void {
    const { map } = this.game;
    this.unseenHints = cells.every(({ x, y }) => map.isScreenCell(x, y)) ? 0 : this.unseenHints + 1;
    if (this.unseenHints < UNSEEN_HINTS) return;
    this.unseenHints = 0;
    map.onShowCells(cells, MOVE_VIEW);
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
    } else if (OWN_MOVES.includes(type)) {
      this.ownMoves += 1;
      if (this.ownMoves >= OWN_WAY) this.finishAll();
    }
  }

  /** Whether the player has done what the step asks for. */
  private isAnswer(type: GameEventType, event: object = {}): boolean {
    const { types, checksTargets } = this.kind;
    const { affected } = event as { affected?: UnitKind | readonly UnitKind[] };
    return types.includes(type) && (!checksTargets || !affected || this.checkTargets(toArray(affected)));
  }

  private finishTutorialStep(): void {
    this.game.advice.stopHint();
    quarvel.metha.hideControlsWhileFocused(MAP);
    if (this.finished) this.runNextStep();
    else this.game.counter.setTimeout(() => this.runNextStep(), PAUSE);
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
    return Game.currentGame as Merge;
  }
}
