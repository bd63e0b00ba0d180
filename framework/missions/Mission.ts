import { noop } from '../core/noop';
import { CountDown } from '../core/time/CountDown';
import { parseInterval } from '../core/time/parseInterval';
import { readStart } from '../core/time/wallClock';
import { toArray } from '../core/toArray';
import { keepPayable } from '../data/rewards/payable';
import type { Reward } from '../data/rewards/Reward';
import { quarvel } from '../quarvel';
import { Competition } from './competition/Competition';
import type { Competitor } from './competition/Competitor';
import type { LevelReward, MissionEntry } from './MissionEntry';
import type { MissionLogic } from './MissionLogic';
import type { MissionRecord } from './MissionRecord';
import { Missions } from './Missions';

/** One timed event, with its time, result, opponents and prize. Type-specific rules are in its `MissionLogic`. */
export class Mission {
  static readonly STATE_RUNNING = 0;
  /** The time is up, and the result hasn't been shown. */
  static readonly STATE_COMPLETED = 1;
  static readonly STATE_SHOWN_FINISHVIEW = 2;

  /** Called after every change; an open window redraws itself. */
  onChangeResults: () => void = noop;

  /** Not stored: after a reload, the result of an ended mission is shown again. */
  state: number = Mission.STATE_RUNNING;
  started = 0;
  result: number;
  details: object = {};
  /** Currency for rounds of the mission's mini-game. */
  currency?: number;
  eventFinishTime?: number;
  /** When the clock was first found to be before `started`. */
  private clockBehindSince?: number;
  /** True when one of the mission's windows has been shown in this run. */
  windowShown = false;
  lastChanceUsed = false;
  readonly entry: MissionEntry;
  readonly logic?: MissionLogic;
  /** Only for missions with opponents. */
  private readonly competition?: Competition;
  /** True for a mission that began in this run, false for a restored one. */
  private readonly isNew: boolean;
  private rewarded = false;
  private countdown?: CountDown;

  constructor(
    readonly type: number,
    saved?: MissionRecord,
    fromServer = false,
  ) {
    this.entry = Missions.entries.get(type)!;
    const { minigame, startCurrency, startResult = 0, Logic } = this.entry;
    if (minigame) this.currency = startCurrency ?? minigame.price;
    this.result = startResult;
    this.isNew = !saved;
    if (saved) this.load(saved);
    else this.begin();
    // The server doesn't store opponents. Those on this device may belong to an older competition.
    if (this.entry.competition) this.competition = this.compete(!saved || fromServer);
    this.logic = Logic && new Logic(this, !saved);
    this.onUpdateState();
  }

  // ——— Time ———

  /**
   * Returns the time from which the duration counts. That is `started`, unless it is in the future because of a wrong
   * clock: until the clock has passed it, the duration counts from the first visit with the wrong time.
   */
  startTime(): number {
    const now = Date.now();
    return this.started <= now ? this.started : readStart(this.clockBehindSince ?? now);
  }

  finishTime(): number {
    const { eventFinishTime, entry } = this;
    const { feature, duration } = entry;
    if (!feature) return this.startTime() + parseInterval(duration);
    return eventFinishTime ?? quarvel.eventManager.getFeatureEvent(feature)?.finish ?? Date.now();
  }

  getTimeLeft(): number {
    return Math.max(0, this.finishTime() - Date.now());
  }

  isRunning(): boolean {
    return this.state === Mission.STATE_RUNNING && this.getTimeLeft() > 0;
  }

  /** True when the ended mission must neither be shown nor removed yet. */
  isWaiting(): boolean {
    return !this.isRunning() && (this.logic?.isWaiting?.() ?? false);
  }

  /** True when the mission has ended and its result can be shown. */
  isCompleted(): boolean {
    return this.state === Mission.STATE_COMPLETED && !this.isWaiting();
  }

  get needShowStartWindow(): boolean {
    return this.isNew && !this.windowShown;
  }

  /** Ends the mission, also before its time. */
  complete(): void {
    if (this.state === Mission.STATE_RUNNING) this.state = Mission.STATE_COMPLETED;
  }

  /** Updates state, countdown and icon by the time left. */
  onUpdateState(): void {
    this.countdown?.remove();
    if (this.isRunning()) {
      const onFinish = () => this.onUpdateState();
      this.countdown = new CountDown(this.getTimeLeft(), { permanent: true, onFinish });
    } else {
      this.complete();
      this.competition?.finish();
      this.logic?.stop?.();
    }
    quarvel.sideBar.findMissionIcon(this.type)?.resetState();
  }

  // ——— Results ———

  /** Adds to the result while the mission runs, and saves. Returns the answer of the logic's `onUpdate`. */
  update(amount: number, details?: object): unknown {
    if (this.isRunning()) {
      this.result += amount;
      if (details) this.details = details;
    }
    if (amount) this.competition?.updatePlayerAmount(this.result);
    this.onUpdateState();
    this.onChangeResults();
    quarvel.missionManager.save();
    return this.logic?.onUpdate?.(this);
  }

  updateCurrency(amount: number, details?: object): void {
    if (!amount || this.currency === undefined) return;
    this.currency += amount;
    if (details) this.details = details;
    this.onUpdateState();
    quarvel.missionManager.save();
  }

  canPlayMinigame(): boolean {
    const { minigame } = this.entry;
    return !!minigame && !!this.currency && this.currency >= minigame.price;
  }

  isMinigameReadyToFinish(): boolean {
    return Boolean(this.entry.minigame && this.logic?.isMinigameReadyToFinish?.());
  }

  /** Returns the image of the items that the mission collects. */
  getIcon(): string | undefined {
    return Missions.findIcon(this.type);
  }

  getLevelReward(): LevelReward {
    return this.entry.levelReward ?? [1, 1];
  }

  // ——— Competition ———

  private compete(isNew: boolean): Competition {
    if (isNew) Competition.cleanSaved(this.type);
    const competition = new Competition(Competition.optionsByMission(this));
    competition.onChangeResultsListeners.mission = () => this.showResults();
    quarvel.friends.playerInfoChangedListeners.mission = () => {
      competition.onUserInfoChanged();
      // Otherwise the next table would move the player's old row out and the new one in.
      quarvel.missionManager.table.resetResults(this.type);
      this.showResults();
    };
    competition.start();
    return competition;
  }

  private showResults(): void {
    this.onChangeResults();
    this.logic?.onChangeResults?.();
  }

  /** Returns the player's place, from 0. Undefined without opponents. */
  getPlace(): number | undefined {
    return this.competition?.calcPlace();
  }

  /** Returns the competitors, the best first. */
  getResults(): readonly Competitor[] {
    this.competition?.calcPlace();
    return this.competition?.getResults() ?? [];
  }

  // ——— The end ———

  /** Returns the prize that the player has won and not received yet. */
  getPrize(): Reward | undefined {
    const { entry, logic } = this;
    if (logic?.getPrize) return keepPayable(logic.getPrize() ?? {});
    const { prize, prepareByRich } = entry;
    if (!prize || this.rewarded) return undefined;
    const place = logic?.isFinished?.() ? 0 : this.getPlace();
    const reward = keepPayable(toArray(prize)[place ?? -1] ?? {});
    return reward && prepareByRich ? quarvel.user.prepareRewardByRich(reward) : reward;
  }

  /** Logs the outcome and returns the prize. */
  receiveReward(): Reward | undefined {
    const prize = this.getPrize();
    const won = this.getPlace() === 0 ? '_first' : '_prize';
    const outcome = prize ? won : '_lost';
    quarvel.eventLogger.logEvent(`mission_finish${outcome}`);
    quarvel.eventLogger.logEvent(`mission_finish_${this.type}${outcome}`);
    return prize;
  }

  /** Call it in the same turn in which the prize is paid, so that both are in one save. */
  markRewarded(): void {
    if (this.logic?.onRewarded) this.logic.onRewarded();
    else this.rewarded = true;
    quarvel.missionManager.save();
  }

  /** True when the ended mission can be removed without showing a result. */
  canRemoveSilently(): boolean {
    // The game was closed between the payment and the removal.
    if (this.rewarded) return true;
    if (this.logic) return this.logic.canRemoveSilently?.() ?? false;
    return !this.entry.competition || !this.result;
  }

  canRemove(): boolean {
    return this.logic?.canRemove?.() ?? true;
  }

  hasLastChance(): boolean {
    return !!this.entry.lastChanceView && !this.lastChanceUsed && !!this.logic?.hasLastChance?.();
  }

  beforeRemove(): void {
    this.countdown?.remove();
    this.competition?.stop();
  }

  // ——— The record ———

  save(): MissionRecord {
    const { type, started, clockBehindSince, result, currency, eventFinishTime, details, rewarded } = this;
    return {
      started,
      ...(clockBehindSince !== undefined && { clockBehindSince }),
      type,
      result,
      ...(currency !== undefined && { currency }),
      ...(eventFinishTime !== undefined && { eventFinishTime }),
      ...(rewarded && { rewarded }),
      details,
    };
  }

  private load({ currency, clockBehindSince = Date.now(), ...record }: MissionRecord): void {
    const { started = 0, result = 0, details = {}, eventFinishTime, rewarded = false } = record;
    Object.assign(this, { started, result, details, eventFinishTime, rewarded });
    if (started > Date.now()) this.clockBehindSince = clockBehindSince;
    if (currency !== undefined) this.currency = currency;
  }

  private begin(): void {
    this.started = Date.now();
    const { oncePerEvent, feature } = this.entry;
    if (oncePerEvent && feature)
      this.eventFinishTime = quarvel.eventManager.getFeatureEvent(feature)?.finish ?? this.started;
  }
}
