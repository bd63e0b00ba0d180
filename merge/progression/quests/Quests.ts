import { EventEmitter } from '../../../framework/core/EventEmitter';
import { noop } from '../../../framework/core/noop';
import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import type { Step } from '../../../framework/flow/Metha';
import { quarvel } from '../../../framework/quarvel';
import type { WhenSeen } from '../../model/DeferredEffects';
import { getLastStage } from '../../model/families/Families';
import { getGame } from '../../model/Game';
import type { GameEvents, GameEventType } from '../../model/gameEvents';
import type { Merge } from '../../model/Merge';
import type { UnitKind } from '../../model/UnitRecord';
import { equals } from '../../model/unitFilters';
import { drawRepeatedQuests } from './drawRepeatedQuests';
import { Quest, type QuestRecord } from './Quest';
import type { DialogueLine, QuestRow } from './QuestRow';
import { completeQuestsConfig, QuestsConfig } from './QuestsConfig';
import { RepeatedQuests } from './RepeatedQuests';
import { readQuests } from './readQuests';

export interface QuestsRecord {
  quests: QuestRecord[];
  /** Index of the selected quest, or -1. */
  selected?: number;
  /** Seed of the next draw; grows with every repeated quest. */
  seed?: number;
}

/** Largest number of repeated quests at a time. */
const CONCURRENT_REPEATED_QUESTS = 2;
/** No repeated quest starts while there are this many quests of any kind. */
const ENOUGH_QUESTS = 5;
/** Largest number of quests in one announcement. */
const BATCH = 2;
const PAUSE_MS = 300;
/** Time between the last event of a quest and its window, so that the player sees the result first. */
const RESULT_PAUSE_MS = 900;

/** The player's quests. Discovered units start them; idle stages announce new ones and reward finished ones. */
export class Quests extends EventEmitter<{ select: [index: number] }> {
  /** Repeated quests start at this level, counted from 1. */
  static readonly REPEATED_AVAILABLE = { episode: 0, level: 5 };

  /** Shows a dialogue and calls `done` at its end. */
  onShowDialogue: (lines: readonly DialogueLine[], done: () => void) => void = (_lines, done) => done();

  quests: Quest[] = [];
  selected?: number;
  seed = 0;
  private readonly eventHandler: { clear(): void };

  constructor(record?: unknown) {
    super();
    completeQuestsConfig();
    this.game.unitsLibrary.on('unitAvailable', (unit) => this.unitAvailable(unit));
    if (record) this.load(record);
    this.createLate();
    this.eventHandler = quarvel.eventBus.on('gameEvent', (type, event, whenSeen) =>
      this.onGameEvent(type, event, whenSeen),
    );
  }

  save(): QuestsRecord {
    return { quests: this.quests.map((quest) => quest.save()), selected: this.selected, seed: this.seed };
  }

  load(stored: unknown): void {
    if (this.isSwitchedOff()) return;
    const { quests, selected, seed = 0 } = readQuests(stored);
    // Drops quests that may no longer run, except finished ones that still have to be rewarded.
    this.quests = quests
      .map((record) => new Quest(record))
      .filter((quest) => quest.isFinished() || quest.dynamic.filter?.() !== false);
    for (const quest of this.quests) quest.replayTutorial();
    const chosen = this.quests[selected ?? -1] ?? this.quests.at(-1);
    if (chosen) this.select(chosen, this.quests.indexOf(chosen) === selected);
    this.seed = seed;
  }

  clear(): void {
    this.eventHandler.clear();
  }

  // ——— The list ———

  isRunning(id: string): boolean {
    return this.quests.some((quest) => quest.id === id);
  }

  isEmpty(): boolean {
    return this.quests.length === 0;
  }

  findFinishedIndex(): number {
    return this.quests.findIndex((quest) => quest.isFinished());
  }

  getSelectedQuest(): Quest | undefined {
    return this.quests[this.selected ?? -1];
  }

  select(quest: Quest, silent = false): void {
    const index = this.quests.indexOf(quest);
    if (index < 0 || index === this.selected) return;
    this.getSelectedQuest()?.unselect();
    this.selected = index;
    quest.select();
    this.trigger('select', index);
    this.refreshIcon();
    if (!silent) this.game.storeSave();
  }

  /** Selects the previous quest again after a change of the list, or else the latest announced one. */
  chooseSelected(previous?: Quest): void {
    this.selected = -1;
    const next = previous && this.quests.includes(previous) ? previous : this.quests.findLast((one) => !one.isFresh());
    if (next) this.select(next, true);
    this.refreshIcon();
    this.game.storeSave();
  }

  // ——— New quests ———

  unitAvailable(unit: UnitKind): void {
    this.create({ unit });
  }

  /** Starts the quests that the discovery of a unit triggers. */
  create({ unit }: { unit: UnitKind }): void {
    this.createWhere(({ trigger }) => equals(trigger, unit));
  }

  /** Starts quests that are newer than the discovery that triggers them. */
  private createLate(): void {
    const { unitsLibrary } = this.game;
    this.createWhere(({ trigger, dynamic }) => !!trigger && unitsLibrary.isOpened(trigger) && !!dynamic?.comesLate?.());
  }

  private createWhere(isTriggered: (row: QuestRow) => boolean): void {
    if (this.isSwitchedOff()) return;
    const rows = Object.entries(QuestsConfig).filter(
      ([id, row]) => isTriggered(row) && !this.isRunning(id) && (!row.dynamic?.filter || row.dynamic.filter()),
    );
    this.startQuests(rows.map(([id, { quest }]) => ({ id, goal: quest.goal as number })));
  }

  startQuests(records: readonly QuestRecord[]): void {
    if (records.length === 0) return;
    this.quests.push(...records.map((record) => new Quest({ ...record, fresh: true })));
    this.game.storeSave();
    this.game.counter.setTimeout(noop, 0);
  }

  isRepeatedQuestsAvailable(): boolean {
    const isExperienced = this.game.gameLevel.getLevel() >= Quests.REPEATED_AVAILABLE.level;
    return isExperienced && this.quests.length < ENOUGH_QUESTS;
  }

  /** Draws new repeated quests when few quests are left. */
  runRepeatedQuests(): void {
    if (!this.isRepeatedQuestsAvailable()) return;
    const running = this.quests.map(Quest.GetId);
    const missing = CONCURRENT_REPEATED_QUESTS - running.filter((id) => id in RepeatedQuests).length;
    if (missing <= 0) return;
    const drawn = drawRepeatedQuests(this.seed, missing, running);
    this.seed += drawn.length;
    this.startQuests(drawn);
  }

  /** Removes the unfinished quests for a hero's items, once the hero is complete. */
  deleteHeroItemsQuests(code: string): void {
    const selected = this.getSelectedQuest();
    const last = getLastStage(code);
    const rest = this.quests.filter(
      (quest) => quest.unit?.code !== code || quest.unit.stage === last || quest.isFinished(),
    );
    if (rest.length === this.quests.length) return;
    this.quests = rest;
    this.chooseSelected(selected);
  }

  // ——— Progress ———

  onGameEvent<T extends GameEventType>(type: T, event?: GameEvents[T], whenSeen?: WhenSeen): void {
    const { amount } = (event ?? {}) as { amount?: number };
    for (const quest of this.quests) if (quest.isApplicable(type, event)) quest.addProgress(amount, whenSeen);
  }

  /** Shows the window of a finished quest, which gives the reward. Runs as an idle stage, one quest at a time. */
  finish(): void {
    const quest = this.quests[this.findFinishedIndex()];
    if (!quest) return;
    const selected = this.getSelectedQuest();
    const claim = () => {
      this.quests = this.quests.filter((one) => one !== quest);
      this.chooseSelected(selected);
    };
    quarvel.metha.display({
      focus: 'FinishQuest',
      control: ['MenuBarGoldItem', 'MenuBarGameLevelItem', 'MenuBarLivesItem', 'MenuBarCoinsItem'],
      actions: [this.showResult, quarvel.metha.showWindow('FinishQuestWindow', quest, claim), this.pause],
    });
  }

  /** Announces fresh quests with their dialogue, window and tutorial. Runs as an idle stage. */
  processFresh(): void {
    const batch = this.getFreshQuestsBatch();
    const [leader] = batch;
    if (!leader) return;
    const control = ['MenuBarGameLevelItem', 'MenuBarCoinsItem'];
    const story: Step[] = leader.config.silent ? [] : [this.pause, (next) => leader.showDialogue(next)];
    const announce: Step = (next) => {
      quarvel.metha.hideControlsWhileFocused(control);
      for (const quest of batch) quest.setFresh(false);
      leader.queueTutorial();
      this.select(batch.at(-1) ?? leader);
      this.refreshIcon();
      this.game.storeSave();
      if (leader.config.silent) next();
      else quarvel.metha.showWindow('StartQuestWindow', batch)(next);
    };
    quarvel.metha.display({
      focus: 'StartQuest',
      control,
      actions: [
        (next) => {
          const place = leader.dynamic.attentionTo?.();
          if (place) this.game.map.onCenterTo(place.x, place.y, { duration: 1 });
          next();
        },
        ...story,
        announce,
        this.pause,
        (next) => leader.showTutorial(next),
      ],
    });
  }

  /** Returns at most one fresh quest with a dialogue or tutorial, followed by quests without. */
  getFreshQuestsBatch(): Quest[] {
    const fresh = this.quests.filter((quest) => quest.isFresh());
    const speaks = (quest: Quest) => !!quest.getTutorial() || !!quest.getDialogue()?.length;
    return [...fresh.filter(speaks).slice(0, 1), ...fresh.filter((quest) => !speaks(quest))].slice(0, BATCH);
  }

  // ——— Helpers ———

  private readonly pause: Step = (next) => void this.game.counter.setTimeout(next, PAUSE_MS);
  /** Waits for the flying experience too: the window would cover it. */
  private readonly showResult: Step = (next) =>
    void this.game.counter.setTimeout(() => this.game.flights.whenLanded(next), RESULT_PAUSE_MS);

  private refreshIcon(): void {
    quarvel.sideBar.resetByClassName('QuestsSideBarIcon');
  }

  private isSwitchedOff(): boolean {
    return hasPreviewSwitch('skipQuests');
  }

  private get game(): Merge {
    return getGame();
  }
}
