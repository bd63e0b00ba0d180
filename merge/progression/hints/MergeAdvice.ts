import { EventEmitter } from '../../../framework/core/EventEmitter';
import { appVisibility } from '../../../framework/core/platform/appVisibility';
import { quarvel } from '../../../framework/quarvel';
import { Game } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import type { Unit } from '../../model/Unit';
import { getAllStagesTargets } from '../../model/unitFilters';
import type { MergeAdviceBaseLogic } from './MergeAdviceBaseLogic';
import { MergeAdviceBuildLogic } from './MergeAdviceBuildLogic';
import { MergeAdviceHarvestLogic } from './MergeAdviceHarvestLogic';
import { MergeAdviceMergeLogic } from './MergeAdviceMergeLogic';
import { MergeAdviceMineLogic } from './MergeAdviceMineLogic';
import { MergeAdviceOpenFogLogic } from './MergeAdviceOpenFogLogic';
import { MergeAdviceSpawnLogic } from './MergeAdviceSpawnLogic';
import { MergeAdviceSpeedupLogic } from './MergeAdviceSpeedupLogic';
import type { Move, MoveOptions } from './Move';

const LOGICS: Record<string, new (options?: MoveOptions) => MergeAdviceBaseLogic> = {
  merge: MergeAdviceMergeLogic,
  spawn: MergeAdviceSpawnLogic,
  buyfreeunit: MergeAdviceSpawnLogic,
  harvest: MergeAdviceHarvestLogic,
  openfog: MergeAdviceOpenFogLogic,
  startmining: MergeAdviceMineLogic,
  speedup: MergeAdviceSpeedupLogic,
  startbuilding: MergeAdviceBuildLogic,
};

/** After a short rest beginners are shown a move, after a long one those who know the game, and then nobody. */
const LEVELS = { very_short: [1, 5], long: [6, 15] } as const;

/** Where the soldiers to collect come to stand on the screen. */
const HARVEST_VIEW = { duration: 2, visibleBox: { left: 0.6, right: 0.6, top: 0.5, bottom: 0.6 } };

/**
 * Points at a good move, again and again, until it is told to stop: for a lesson, for a quest, or because the player
 * rests. It finds the moves; who shows them listens to `showHint` (the move) and `hideHint` (whether at once).
 */
export class MergeAdvice extends EventEmitter {
  /** Milliseconds of peace after the player has done something himself. */
  static readonly SCARED_TIMEOUT = 1000;
  static readonly ONE_ITERATION_DURATION = 2000;

  /** What looks for the move; at most one. */
  logics: MergeAdviceBaseLogic[] = [];
  hintActive = false;
  /** The hint runs because the player rests. */
  inactiveHintRunning = false;
  private paused = false;
  private iteration?: ReturnType<typeof setTimeout>;
  private stopTimer?: ReturnType<typeof setTimeout>;
  private readonly visibility = [
    appVisibility.on('hide', () => this.onHide()),
    appVisibility.on('show', () => this.onShow()),
  ];

  constructor() {
    super();
    const { map, userStatus } = this.game;
    map.on('changeDragging', (unit?: Unit) => this.onChangeDragging(!!unit));
    userStatus.on('active', () => this.stopInactiveHint());
    userStatus.on('inactive_very_short', () => this.startInactiveHint('very_short'));
    userStatus.on('inactive_long', () => this.startInactiveHint('long'));
  }

  /** The game stops. */
  clear(): void {
    this.stopHint();
    for (const subscription of this.visibility) subscription.clear();
  }

  // ——— The move ———

  /** Says which kind of move to look for. Nothing is found for an unknown one. */
  setLogic(type: string, options?: MoveOptions): void {
    const Logic = LOGICS[type];
    this.logics = Logic ? [new Logic(options)] : [];
  }

  hasHints(): boolean {
    return this.logics.length > 0;
  }

  findMove(): Move | undefined {
    return this.logics[0]?.findMove();
  }

  // ——— The hint ———

  /** Shows the move again and again, for some milliseconds or until `stopHint`. */
  startHint(duration?: number): void {
    if (this.hintActive) return;
    this.hintActive = true;
    this.showHint();
    clearTimeout(this.stopTimer);
    if (duration) this.stopTimer = setTimeout(() => this.stopHint(), duration);
  }

  /** Just long enough to be noticed. */
  startHintOnce(): void {
    this.stopInactiveHint();
    this.startHint(2 * this.getShowHintTimeout());
  }

  stopHint(): void {
    if (!this.hintActive) return;
    this.hintActive = this.inactiveHintRunning = false;
    clearTimeout(this.iteration);
    clearTimeout(this.stopTimer);
    this.trigger('hideHint');
  }

  /** The player does something: the hint gets out of his way for a moment. */
  boo(): void {
    if (!this.hintActive) return;
    this.trigger('hideHint');
    this.scheduleHint(MergeAdvice.SCARED_TIMEOUT);
  }

  showHint(): void {
    if (!this.hintActive || this.paused) return;
    const isDragging = !!this.game.map.dragging;
    this.trigger('hideHint', !isDragging);
    const move = isDragging ? undefined : this.findMove();
    if (move) this.trigger('showHint', move);
    // Whoever was shown the move may have ended the hint.
    if (this.hintActive) this.scheduleHint(this.getShowHintTimeout());
  }

  /** No hint can come now: the player holds a unit, or looks elsewhere. */
  isHeldUp(): boolean {
    return this.paused || !!this.game.map.dragging;
  }

  getShowHintTimeout(): number {
    return this.logics[0]?.period ?? MergeAdvice.ONE_ITERATION_DURATION;
  }

  // ——— The player rests ———

  startInactiveHint(kind: keyof typeof LEVELS): void {
    const { tutorial, counter, userStatus, gameLevel, isScrollProcessing } = this.game;
    const isBusy = tutorial.isActive() || counter.isActive() || quarvel.metha.isFocused();
    if (isBusy || this.hintActive || this.paused) return;
    if (isScrollProcessing()) {
      userStatus.reportUserAction();
      return;
    }
    const [from, to] = LEVELS[kind];
    const level = gameLevel.getLevel();
    if (level < from || level > to) return;
    const move = this.chooseInactiveHint();
    if (!this.hasHints()) return;
    this.inactiveHintRunning = true;
    this.startHint();
    if (move?.cells && this.logics[0] instanceof MergeAdviceHarvestLogic)
      this.game.map.onCenterTo(move.cells[0].x, move.cells[0].y, HARVEST_VIEW);
    this.stopTimer = setTimeout(() => userStatus.reportUserAction(), 2 * this.getShowHintTimeout());
  }

  stopInactiveHint(): void {
    if (this.inactiveHintRunning) this.stopHint();
  }

  /** Land that can be taken comes first, then the soldiers for it, then anything to merge or to mine. */
  private chooseInactiveHint(): Move | undefined {
    const { fogs, wands, map } = this.game;
    const ready = fogs.findFogReadyToOpen();
    if (ready) {
      const move = this.look('openfog', { targets: ready.id });
      if (move) return move;
    }
    const wanted = fogs.findBlockWithProgress();
    if (wanted) {
      const soldiers = map.listAvailableUnits({ code: 'wands' });
      const reach = soldiers.reduce((sum, unit) => sum + (unit.getData().value ?? 0), wands);
      if (reach >= wanted.getOpenPrice()) return this.look('harvest', { targets: getAllStagesTargets('wands') });
      this.logics = [];
      return undefined;
    }
    return this.look('merge') ?? this.look('startmining');
  }

  private look(type: string, options?: MoveOptions): Move | undefined {
    this.setLogic(type, options);
    return this.findMove();
  }

  // ——— Helpers ———

  private onChangeDragging(isDragging: boolean): void {
    if (isDragging) this.boo();
  }

  /** The application went out of sight. */
  private onHide(): void {
    if (this.paused) return;
    this.paused = true;
    clearTimeout(this.iteration);
    this.trigger('hideHint');
  }

  private onShow(): void {
    if (!this.paused) return;
    this.paused = false;
    this.showHint();
  }

  private scheduleHint(milliseconds: number): void {
    clearTimeout(this.iteration);
    this.iteration = setTimeout(() => this.showHint(), milliseconds);
  }

  private get game(): Merge {
    return Game.currentGame as Merge;
  }
}
