import { throwAsync } from '../core/errors/throwAsync';
import { Random } from '../core/Random';
import { parseInterval } from '../core/time/parseInterval';
import { calcTimeLeft, hasPaused, readStart } from '../core/time/wallClock';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import type { Step } from '../flow/Metha';
import { levels } from '../levelsNamespace';
import { quarvel } from '../quarvel';
import { Table } from './competition/Table';
import { Mission } from './Mission';
import type { CompetitionRules, MissionEntry } from './MissionEntry';
import { MissionIcon } from './MissionIcon';
import type { MissionEventData } from './MissionLogic';
import { type CooldownRecord, listRecords, type MissionRecord, readCooldown, readMission } from './MissionRecord';
import { Missions } from './Missions';

/** Shortest pause between two missions with the same semaphore. */
const SEMAPHORE_HOLD_MS = 60_000;
const LONGEST_UPLOAD_DELAY_MS = 60_000;

/**
 * Owns the player's missions: starts them one at a time, shows their results and pays their prizes. Placements call it
 * when the focus is free.
 */
export class MissionManager {
  /** Last shown table of each competition, by mission type. */
  readonly table = new Table();

  /** In the order of their start. */
  private missions: Mission[] = [];
  /** Epoch milliseconds at which the cooldown of a type began. */
  private lastRemoved = new Map<number, number>();
  /**
   * Records of missions that may return, by type: those whose type the player can't have now, and ended ones, because
   * the clock may have been ahead. `run` restores them.
   */
  private suspended = new Map<number, MissionRecord>();
  private semaphoresOnHold = 0;
  private sendTimeout?: ReturnType<typeof setTimeout>;

  constructor() {
    this.load(DataLoader.load(DataLoaderTypes.MISSIONS));
    // `load` corrects times in the future. Store the result, or each start of the game would correct them again.
    this.store();
  }

  // ——— The record ———

  /** Returns the missions, also those of types that the player can't have now, followed by the types in cooldown. */
  getInfo(): (MissionRecord | CooldownRecord)[] {
    const { lastRemoved, suspended } = this;
    const resting = [...lastRemoved]
      .filter(([type]) => !this.findByType(type) && (!this.hasRested(type) || this.canReturn(type)))
      .sort(([a], [b]) => a - b)
      .map(([type, time]) => ({ type, lastRemoved: time, ended: suspended.get(type) }));
    const unavailable = [...suspended.values()].filter(({ type }) => !lastRemoved.has(type));
    return [...this.missions.map((mission) => mission.save()), ...unavailable, ...resting];
  }

  /** Replaces the missions by the server's. Ignores anything that isn't an object or a list. */
  updateInfo(records: unknown, fromServer: boolean): void {
    if (Object(records) !== records) return;
    for (const mission of [...this.missions]) this.remove(mission, { silent: true });
    this.lastRemoved.clear();
    this.suspended.clear();
    this.load(records, fromServer);
    this.save(fromServer);
  }

  save(fromServer = false): void {
    this.store();
    if (!fromServer) this.addUpdateTask();
  }

  /** Uploads the missions at once, or during a level of a level game when it ends, after a minute at the latest. */
  private addUpdateTask(): void {
    const { currentGame } = levels;
    const isPlaying = quarvel.config.type !== 'merge' && currentGame && currentGame.outcome === undefined;
    if (!isPlaying) this.sendUpdateTask();
    else if (!this.sendTimeout && !quarvel.environment.isSceneWithPreview()) {
      currentGame.onChangeOutcomeListeners.missionsUpdate = () => this.sendUpdateTask();
      this.sendTimeout = setTimeout(() => this.sendUpdateTask(), LONGEST_UPLOAD_DELAY_MS);
    }
  }

  private sendUpdateTask(): void {
    delete levels.currentGame?.onChangeOutcomeListeners.missionsUpdate;
    clearTimeout(this.sendTimeout);
    this.sendTimeout = undefined;
    quarvel.synchronizer.addUpdateTask('missions');
  }

  private store(): void {
    DataLoader.save(DataLoaderTypes.MISSIONS, this.getInfo());
  }

  /**
   * Restores missions and cooldowns. A mission of a type that the player can't have now is kept until its cooldown
   * would be over: the server's missions may arrive before the player's level.
   */
  private load(records: unknown, fromServer = false): void {
    const available = this.listRestorableTypes();
    for (const record of listRecords(records)) {
      const cooldown = readCooldown(record);
      const mission = cooldown ? cooldown.ended : readMission(record);
      const { type } = cooldown ?? mission ?? {};
      const entry = type !== undefined && Missions.entries.get(type);
      if (!entry) continue;
      if (cooldown) this.lastRemoved.set(type, Math.min(cooldown.lastRemoved, getLatestCooldownStart(entry)));
      if (!mission) continue;
      if (!cooldown && available.includes(type)) this.add(type, mission, fromServer);
      else if (cooldown || isKeptUnavailable(entry, mission)) this.suspended.set(type, mission);
    }
  }

  /** Brings suspended missions back that the player can have now. */
  private restoreSuspended(): void {
    const types = [...this.suspended.keys()].filter((type) => this.canReturn(type));
    for (const type of types) {
      this.lastRemoved.delete(type);
      this.add(type, this.suspended.get(type));
    }
    if (types.length > 0) this.save();
  }

  private canReturn(type: number): boolean {
    const mission = this.suspended.get(type);
    if (!mission || !this.listAvailableTypes().includes(type)) return false;
    const { duration } = Missions.entries.get(type)!;
    return !this.lastRemoved.has(type) || !hasPaused(mission.started, parseInterval(duration));
  }

  // ——— Queries and events ———

  /** Returns the mission, also an ended one. */
  findByType(type: number): Mission | undefined {
    return this.missions.find((mission) => mission.type === type);
  }

  getRunningMission(semaphore: number): Mission | undefined {
    return this.missions.find((mission) => mission.isRunning() && (mission.entry.semaphore & semaphore) !== 0);
  }

  /** Returns the running missions whose mini-game can be played. */
  getPlayableMissions(): Mission[] {
    return this.missions.filter((mission) => mission.isRunning() && mission.canPlayMinigame());
  }

  /** Asks all missions after a level. Returns true when one wants to skip the offer of the next level. */
  skipNext(): boolean {
    return this.missions.filter(({ logic }) => logic?.skipNext?.()).length > 0;
  }

  /** Returns a mission whose view opens instead of the main scene when a level is left. */
  getMissionWithIntent(): Mission | undefined {
    return this.missions.find(({ logic }) => logic?.hasIntent?.());
  }

  /** Passes an event to all missions. Returns true when one of them has used it. */
  dispatchEvent(event: number, data: MissionEventData = {}): boolean {
    return this.missions.filter(({ logic }) => logic?.processEvent?.(event, data)).length > 0;
  }

  // ——— Start ———

  /** Starts one mission, if there is one that can start now. */
  run(): void {
    this.restoreSuspended();
    this.checkIcons();
    const types = this.canCreateTypes();
    if (types.length === 0) return;
    const { entry } = this.add(Random.choose(types)!);
    this.save();
    quarvel.playSession.set(`mission_start_dau_${entry.name}`, true);
  }

  /** Returns the types that the player may have, in the order of the registry. */
  listAvailableTypes(): number[] {
    const { eventManager, payments } = quarvel;
    const features = eventManager.listCurrentFeatures();
    return this.listRestorableTypes().filter((type) => {
      const { feature, productsCheap = [], productsExpensive = [] } = Missions.entries.get(type)!;
      const isOn = !feature || features.includes(feature);
      return isOn && [...productsCheap, ...productsExpensive].every((key) => payments.isProductExists(key));
    });
  }

  /**
   * Includes types whose scheduled event isn't on, or whose products the store hasn't sent yet: a stored mission may
   * still have a prize to give.
   */
  private listRestorableTypes(): number[] {
    return [...Missions.entries]
      .filter(
        ([, { Logic, available, view }]) =>
          quarvel.metha.canShow(view) && (Logic?.IsAvailable?.() ?? true) && quarvel.user.checkAvailable(available),
      )
      .map(([type]) => type);
  }

  /** Returns the types that can start now. Of several priorities, only the highest counts. */
  canCreateTypes(): number[] {
    const unwanted = quarvel.skins.getSlot<number[]>('removeMissions') ?? [];
    const used = this.missions.reduce((bits, { entry }) => bits | entry.semaphore, this.semaphoresOnHold);
    const opponents = quarvel.competitionPlayers.getAmount();
    const types = this.listAvailableTypes().filter((type) => {
      const { semaphore, competition, canCreate } = Missions.entries.get(type)!;
      const isFree = (semaphore & used) === 0 && this.hasRested(type) && !unwanted.includes(type);
      return isFree && countOpponents(competition) <= opponents && (canCreate?.() ?? true);
    });
    const priorityOf = (type: number) => Missions.entries.get(type)!.priority ?? 0;
    const top = Math.max(0, ...types.map(priorityOf));
    return types.filter((type) => priorityOf(type) === top);
  }

  /** Returns a new mission whose start window hasn't been shown. */
  pendingStartWindow(): Mission | undefined {
    return this.missions.find(({ needShowStartWindow, entry }) => needShowStartWindow && entry.startWindow);
  }

  showStartWindow(): void {
    const mission = this.pendingStartWindow();
    if (!mission) return;
    mission.windowShown = true;
    const { metha } = quarvel;
    const action = metha.showWindow(mission.entry.startWindow!, mission);
    metha.display({ focus: `missionStartWindow_${mission.type}`, action });
  }

  /** Returns a playable mission to remind the player of: one whose window hasn't been shown in this run. */
  findMissionToNudge(): Mission | undefined {
    return this.getPlayableMissions().find(({ entry, windowShown }) => entry.nudgeWindow && !windowShown);
  }

  showNudgeWindow(): void {
    const mission = this.findMissionToNudge();
    if (!mission) return;
    mission.windowShown = true;
    const { metha } = quarvel;
    metha.display({ focus: 'NudgeWindow', action: metha.showWindow(mission.entry.nudgeWindow!, mission) });
  }

  /** Adds missing icons of running missions. */
  checkIcons(): void {
    const { sideBar } = quarvel;
    for (const mission of this.missions)
      if (mission.isRunning() && !sideBar.findMissionIcon(mission.type)) sideBar.addIcon(new MissionIcon(mission));
  }

  private add(type: number, saved?: MissionRecord, fromServer?: boolean): Mission {
    const mission = new Mission(type, saved, fromServer);
    this.missions.push(mission);
    this.suspended.delete(type);
    quarvel.sideBar.addIcon(new MissionIcon(mission));
    return mission;
  }

  private hasRested(type: number): boolean {
    const start = this.lastRemoved.get(type) ?? 0;
    return calcTimeLeft(start, parseInterval(Missions.entries.get(type)!.cooldown)) === 0;
  }

  // ——— End ———

  /** Returns an ended mission whose result hasn't been shown. */
  anyCompleted(): Mission | undefined {
    return this.missions.find((mission) => mission.isCompleted());
  }

  /** Removes ended missions that need no result window. */
  removeSilents(): void {
    for (const mission of [...this.missions])
      if (mission.isCompleted() && mission.canRemoveSilently()) this.remove(mission);
  }

  /** Shows the result, pays the prize and removes the mission. Without room for the prize, mission and icon stay. */
  displayCompleted(mission: Mission): void {
    const { metha } = quarvel;
    const { name, finishView, lastChanceView } = mission.entry;
    const showEnd: Step = (next) => {
      mission.state = Mission.STATE_SHOWN_FINISHVIEW;
      if (finishView) metha.showWindow(finishView, mission)(next);
      else next();
    };
    const pay: Step = (next) => {
      const reward = mission.receiveReward();
      if (reward && !Missions.canTake(reward)) metha.freeFocus(focus);
      else if (reward) {
        const onTaken = () => mission.markRewarded();
        const text = mission.logic?.getPrizeText?.();
        metha.showWindow('RewardWindow', { reward, onTaken, text })(next);
      } else next();
    };
    const offerMore: Step = (next) => {
      if (!mission.canRemove() || !mission.hasLastChance()) {
        next();
        return;
      }
      mission.lastChanceUsed = true;
      metha.showWindow(lastChanceView!, mission)(next);
    };
    const putAway: Step = (next) => {
      if (mission.canRemove()) this.remove(mission);
      next();
    };
    const focus = `missionCompleted${name}`;
    metha.display({ focus, actions: [showEnd, pay, offerMore, putAway] });
  }

  remove(mission: Mission, { silent = false } = {}): void {
    const { type, entry, eventFinishTime } = mission;
    mission.beforeRemove();
    if (!this.missions.includes(mission)) return;
    this.holdSemaphore(entry.semaphore);
    this.table.resetResults(type);
    this.missions = this.missions.filter((other) => other !== mission);
    this.lastRemoved.set(type, (entry.oncePerEvent && eventFinishTime) || Date.now());
    const record = mission.save();
    // A start in the future was stored while the clock was ahead. That mission has run already.
    const mayReturn = !entry.feature && mission.getTimeLeft() === 0 && mission.started <= Date.now();
    if (mayReturn && !record.rewarded) this.suspended.set(type, record);
    if (!silent) this.save();
    const icon = quarvel.sideBar.findMissionIcon(type);
    if (icon) quarvel.sideBar.removeIcon(icon);
    else throwAsync(`Removing non-existent icon of type: ${type}`);
  }

  private holdSemaphore(semaphore: number): void {
    if ((this.semaphoresOnHold & semaphore) !== 0) return;
    this.semaphoresOnHold |= semaphore;
    setTimeout(() => {
      this.semaphoresOnHold &= ~semaphore;
    }, SEMAPHORE_HOLD_MS);
  }
}

const countOpponents = ({ amount }: Pick<CompetitionRules, 'amount'> = { amount: 0 }): number =>
  typeof amount === 'number' ? amount : amount[1];

/**
 * Returns the latest credible start of a stored cooldown; a later one was stored while the clock was ahead. With
 * `oncePerEvent` the cooldown starts at the end of the event, so that a mission which ended early isn't offered again.
 */
function getLatestCooldownStart({ oncePerEvent, feature }: MissionEntry): number {
  const event = oncePerEvent && feature ? quarvel.eventManager.getFeatureEvent(feature) : undefined;
  return event?.finish ?? Date.now();
}

/** False for missions of scheduled events, which end with their event. */
function isKeptUnavailable({ feature, duration, cooldown }: MissionEntry, { started = 0 }: MissionRecord): boolean {
  return !feature && !hasPaused(readStart(started), parseInterval(duration) + parseInterval(cooldown));
}
