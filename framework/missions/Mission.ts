import { noop } from '../core/noop';
import { CountDown } from '../core/time/CountDown';
import { parseInterval } from '../core/time/parseInterval';
import { readStart } from '../core/time/wallClock';
import { toArray } from '../core/toArray';
import { missionTypes } from '../data/missionTypes';
import type { Reward } from '../data/rewards/Reward';
import { quarvel } from '../quarvel';
import { Competition } from './competition/Competition';
import type { Competitor } from './competition/Competitor';
import type { MissionEntry } from './MissionEntry';
import type { MissionLogic } from './MissionLogic';
import type { MissionRecord } from './MissionRecord';
import { Missions } from './Missions';

/** What a normal, a hard and a tricky level pay into a mission. */
const levelRewards: Record<number, readonly number[]> = {
  [missionTypes.TYPE_TREASURE_SEARCH]: [1, 3, 2],
  [missionTypes.TYPE_SLOT_MACHINE]: [1, 3, 2],
  [missionTypes.TYPE_BATTLEPASS]: [3, 6],
};

/** One timed event of the player: how far he is, how long it still runs, and what it pays in the end. */
export class Mission {
  static readonly STATE_RUNNING = 0;
  /** Its time is up; the player hasn't seen its end yet. */
  static readonly STATE_COMPLETED = 1;
  static readonly STATE_SHOWN_FINISHVIEW = 2;

  /** An open window hears of every change. */
  onChangeResults: () => void = noop;

  /** Not stored: who comes back to a mission that has ended sees its end again. */
  state: number = Mission.STATE_RUNNING;
  started = 0;
  result = 0;
  details: object = {};
  /** What he can pay for rounds of its mini-game. */
  currency?: number;
  eventFinishTime?: number;
  /** It has just begun and waits to be introduced. */
  needShowStartWindow = false;
  lastChanceUsed = false;
  /** What its kind says. */
  readonly entry: MissionEntry;
  readonly logic?: MissionLogic;
  /** Where the player is compared with others. */
  private readonly competition?: Competition;
  private rewarded = false;
  private countdown?: CountDown;

  constructor(
    readonly type: number,
    saved?: MissionRecord,
    fromServer = false,
  ) {
    this.entry = Missions.entries.get(type)!;
    const { minigame, startCurrency, Logic } = this.entry;
    if (minigame) this.currency = startCurrency ?? minigame.price;
    if (type === missionTypes.TYPE_LANTERN) this.result = 1;
    if (saved) this.load(saved);
    else this.begin();
    // Of a feast that comes from another device this one knows no opponents, or those of an older one.
    if (this.entry.competition) this.competition = this.compete(!saved || fromServer);
    this.logic = Logic && new Logic(this, !saved);
    this.onUpdateState();
  }

  // ——— Time ———

  finishTime(): number {
    const { eventFinishTime, started, entry } = this;
    const { feature, duration } = entry;
    if (!feature) return readStart(started) + parseInterval(duration);
    return eventFinishTime ?? quarvel.eventManager.getFeatureEvent(feature)?.finish ?? Date.now();
  }

  getTimeLeft(): number {
    return Math.max(0, this.finishTime() - Date.now());
  }

  isRunning(): boolean {
    return this.state === Mission.STATE_RUNNING && this.getTimeLeft() > 0;
  }

  isCompleted(): boolean {
    return this.state === Mission.STATE_COMPLETED;
  }

  /** Ends it before its time. */
  complete(): void {
    if (this.state === Mission.STATE_RUNNING) this.state = Mission.STATE_COMPLETED;
  }

  /** Looks whether it still runs, and has its icon look too. */
  onUpdateState(): void {
    this.countdown?.remove();
    if (this.isRunning()) {
      const onFinish = () => this.onUpdateState();
      this.countdown = new CountDown(this.getTimeLeft(), { permanent: true, onFinish });
    } else {
      this.complete();
      this.competition?.stop();
      this.logic?.stop?.();
    }
    quarvel.sideBar.findMissionIcon(this.type)?.resetState();
  }

  // ——— Results ———

  /** Adds to the result, as long as the mission runs. */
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

  /** What a normal, a hard and a tricky level pay. */
  getLevelReward(): readonly number[] {
    return levelRewards[this.type] ?? [1, 1];
  }

  // ——— The others ———

  private compete(isNew: boolean): Competition {
    if (isNew) Competition.cleanSaved(this.type);
    const competition = new Competition(Competition.optionsByMission(this));
    competition.onChangeResultsListeners.mission = () => this.showResults();
    quarvel.friends.playerInfoChangedListeners.mission = () => {
      competition.onUserInfoChanged();
      this.showResults();
    };
    competition.start();
    return competition;
  }

  private showResults(): void {
    this.onChangeResults();
    this.logic?.onChangeResults?.();
  }

  /** The player's place, from 0. Nothing where nobody else takes part. */
  getPlace(): number | undefined {
    return this.competition?.calcPlace();
  }

  /** The table, the best first. */
  getResults(): readonly Competitor[] {
    this.competition?.calcPlace();
    return this.competition?.getResults() ?? [];
  }

  // ——— The end ———

  /** What the player has won and not yet got. */
  getPrize(): Reward | undefined {
    const { prize, minigame } = this.entry;
    if (!prize || this.rewarded) return undefined;
    if (minigame) return this.logic?.isFinished?.() ? toArray(prize)[0] : undefined;
    return toArray(prize)[this.getPlace() ?? -1];
  }

  /** Tells the statistics how it ended, and gives the prize. */
  receiveReward(): Reward | undefined {
    const prize = this.getPrize();
    const won = this.getPlace() === 0 ? '_first' : '_prize';
    const outcome = prize ? won : '_lost';
    quarvel.eventLogger.logEvent(`mission_finish${outcome}`);
    quarvel.eventLogger.logEvent(`mission_finish_${this.type}${outcome}`);
    return prize;
  }

  /** The prize is being paid: both are in one save. */
  markRewarded(): void {
    this.rewarded = true;
    quarvel.missionManager.save();
  }

  /** It goes without a word. */
  canRemoveSilently(): boolean {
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
    const { type, started, result, currency, eventFinishTime, details, rewarded } = this;
    return {
      started,
      type,
      result,
      ...(currency !== undefined && { currency }),
      ...(eventFinishTime !== undefined && { eventFinishTime }),
      ...(rewarded && { rewarded }),
      details,
    };
  }

  private load({ started = 0, result = 0, details = {}, currency, eventFinishTime, rewarded }: MissionRecord): void {
    Object.assign(this, { started: readStart(started), result, details, eventFinishTime, rewarded });
    if (currency !== undefined) this.currency = currency;
  }

  private begin(): void {
    this.started = Date.now();
    this.needShowStartWindow = true;
    const { oncePerEvent, feature } = this.entry;
    if (oncePerEvent && feature)
      this.eventFinishTime = quarvel.eventManager.getFeatureEvent(feature)?.finish ?? this.started;
  }
}
