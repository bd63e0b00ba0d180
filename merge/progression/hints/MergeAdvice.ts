import { EventEmitter } from '../../../framework/core/EventEmitter';
import { appVisibility } from '../../../framework/core/platform/appVisibility';
import { quarvel } from '../../../framework/quarvel';
import { getGame } from '../../model/Game';
import type { Merge } from '../../model/Merge';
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

/** Levels (from 1) at which a short and a long idle time start a hint. Above them there are no idle hints. */
const LEVELS = { very_short: [1, 5], long: [6, 15] } as const;

/** Part of the screen in which units to collect are centred. */
const HARVEST_VIEW = { duration: 2, visibleBox: { left: 0.6, right: 0.6, top: 0.5, bottom: 0.6 } };

export interface AdviceEvents {
  showHint: [move: Move];
  /** With true, the hand stays for the next hint. */
  hideHint: [isReplaced?: boolean];
}

/** Finds a good move and repeats its hint until `stopHint`: for a tutorial, for a quest, or when the player is idle. */
export class MergeAdvice extends EventEmitter<AdviceEvents> {
  /** Pause after `boo`, in milliseconds. */
  static readonly SCARED_TIMEOUT = 1000;
  static readonly ONE_ITERATION_DURATION = 2000;

  /** Finder of the current kind of move; at most one. */
  logics: MergeAdviceBaseLogic[] = [];
  hintActive = false;
  /** True when the current hint was started by idle time. */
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
    map.on('changeDragging', (unit) => this.onChangeDragging(!!unit));
    userStatus.on('active', () => this.stopInactiveHint());
    userStatus.on('inactive_very_short', () => this.startInactiveHint('very_short'));
    userStatus.on('inactive_long', () => this.startInactiveHint('long'));
  }

  clear(): void {
    this.stopHint();
    for (const subscription of this.visibility) subscription.clear();
  }

  // ——— The move ———

  /** Sets the kind of move to look for. For an unknown kind `findMove` finds nothing. */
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

  /** Repeats the hint for `duration` milliseconds, or until `stopHint`. */
  startHint(duration?: number): void {
    if (this.hintActive) return;
    this.hintActive = true;
    this.showHint();
    clearTimeout(this.stopTimer);
    if (duration) this.stopTimer = setTimeout(() => this.stopHint(), duration);
  }

  /** Shows the hint for two periods. */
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

  /** Hides the hint for `SCARED_TIMEOUT`, because the player is making a move. */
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
    // A `showHint` listener may have called `stopHint`.
    if (this.hintActive) this.scheduleHint(this.getShowHintTimeout());
  }

  /** True while no hint can be shown: a unit is being dragged, or the page is hidden. */
  isHeldUp(): boolean {
    return this.paused || !!this.game.map.dragging;
  }

  getShowHintTimeout(): number {
    return this.logics[0]?.period ?? MergeAdvice.ONE_ITERATION_DURATION;
  }

  // ——— Idle player ———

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
    const fruit = this.logics[0] instanceof MergeAdviceHarvestLogic && move?.cells?.[0];
    if (fruit) this.game.map.onCenterTo(fruit.x, fruit.y, HARVEST_VIEW);
    this.stopTimer = setTimeout(() => userStatus.reportUserAction(), 2 * this.getShowHintTimeout());
  }

  stopInactiveHint(): void {
    if (this.inactiveHintRunning) this.stopHint();
  }

  /** Chooses fog that can be opened, then wands to collect for it, then anything to merge or to mine. */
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
    return getGame();
  }
}
