import { EventEmitter } from '../../../framework/core/EventEmitter';
import { Messages } from '../../../framework/core/Messages';
import { noop } from '../../../framework/core/noop';
import { quarvel } from '../../../framework/quarvel';
import { atOnce } from '../../model/DeferredEffects';
import { Families } from '../../model/families/Families';
import { getGame } from '../../model/Game';
import type { GameEvents, GameEventType } from '../../model/gameEvents';
import type { Merge } from '../../model/Merge';
import type { UnitKind } from '../../model/UnitRecord';
import { isApplicable, type UnitFilter } from '../../model/unitFilters';
import { MergeTutorials, type Tutorial } from '../tutorials/MergeTutorials';
import { pointAtQuest } from './pointAtQuest';
import type { DialogueLine, QuestDynamic, QuestIcon, QuestRow, QuestRule } from './QuestRow';
import { QuestsConfig } from './QuestsConfig';

/** Stored state of a running quest. */
export interface QuestRecord {
  id: string;
  goal?: number;
  /** Old name of `goal`. */
  amount?: number;
  progress?: number;
  fresh?: 1 | boolean;
  /** Unit drawn for a repeated quest. */
  unit?: UnitFilter;
  /** Distinguishes old quests that shared an id. */
  configIndex?: number;
}

/** Types of quests whose icon is their unit. */
const UNIT_TYPES: GameEventType[] = [
  'spawn',
  'build',
  'mine',
  'harvest',
  'prizeharvested',
  'completemining',
  'buyfreeunit',
];

/** A quest counts one kind of game event up to a goal. */
export class Quest extends EventEmitter<Record<'updateProgress' | 'select' | 'unselect', [quest: Quest]>> {
  static readonly GetId = (quest: Quest): string => quest.id;

  readonly id: string;
  readonly config: QuestRule;
  readonly dynamic: QuestDynamic;
  readonly unit?: UnitFilter;
  readonly goal: number;
  progress: number;
  selected = false;
  /** True until the quest has been announced. */
  private fresh: boolean;

  constructor({ id, goal, amount, progress = 0, fresh, unit }: QuestRecord) {
    super();
    this.id = id;
    this.config = this.row.quest;
    this.dynamic = this.row.dynamic ?? {};
    this.unit = unit ?? this.config.unit;
    this.goal = goal || amount || 1;
    this.progress = progress;
    this.fresh = !!fresh;
  }

  get type(): GameEventType {
    return this.config.type;
  }

  save(): QuestRecord {
    const { id, goal, progress, fresh, unit } = this;
    const isDrawn = unit !== this.config.unit;
    return { id, goal, progress, ...(fresh && { fresh: 1 }), ...(isDrawn && { unit }) };
  }

  addProgress(amount = 1, whenSeen = atOnce): void {
    this.progress = Math.min(this.goal, this.progress + amount);
    this.game.storeSave();
    whenSeen(() => {
      // Wakes the idle stages: one of them shows finished quests.
      if (this.isFinished()) this.game.counter.setTimeout(noop, 0);
      this.trigger('updateProgress', this);
      quarvel.sideBar.resetByClassName('QuestsSideBarIcon');
    });
  }

  isFinished(): boolean {
    return this.progress >= this.goal;
  }

  /** True when a game event counts for this quest. */
  isApplicable<T extends GameEventType>(type: T, event?: GameEvents[T]): boolean {
    if (this.type !== type) return false;
    const { unit, affected, tab } = (event ?? {}) as {
      unit?: UnitKind;
      affected?: UnitKind | UnitKind[];
      tab?: number;
    };
    const units = [affected ?? []].flat();
    if (type === 'merge') return units.length >= (this.config.minUnits ?? 0);
    if (type === 'buyfreeunit') return tab === this.config.tab;
    if (type === 'openfog' || type === 'opendragon') return true;
    const subject = unit ?? units[0];
    return !!subject && isApplicable(this.unit, subject);
  }

  isFresh(): boolean {
    return this.fresh;
  }

  setFresh(fresh: boolean): void {
    this.fresh = fresh;
  }

  onClick(): void {
    this.game.quests.select(this);
  }

  select(): void {
    if (this.selected) return;
    this.selected = true;
    this.trigger('select', this);
  }

  unselect(): void {
    if (!this.selected) return;
    this.selected = false;
    this.trigger('unselect', this);
  }

  getTitle(): string {
    if (this.dynamic.getTitle) return this.dynamic.getTitle(this.unit);
    const { code = '', stage } = this.unit ?? {};
    const family = Families[code];
    const isHero = family?.type === 'hero' && stage === family.units.length - 1;
    return String(Messages.get(`Quest.${isHero ? 'hero' : this.type}.title`));
  }

  getIcon(): QuestIcon | undefined {
    if (this.dynamic.getIcon) return this.dynamic.getIcon(this.unit);
    if (this.type === 'openfog') return { bundle: 'unit_icons', frame: 'fog_icon_png' };
    const { code, stage } = this.unit ?? {};
    return UNIT_TYPES.includes(this.type) && code && stage !== undefined ? { code, stage } : undefined;
  }

  getDialogue(): readonly DialogueLine[] | undefined {
    return this.row.dialogue;
  }

  getTutorial(): Tutorial | undefined {
    const tutorial = MergeTutorials[this.row.tutorial ?? ''];
    return !tutorial?.filter || tutorial.filter() ? tutorial : undefined;
  }

  showDialogue(done: () => void): void {
    const lines = this.getDialogue();
    if (lines?.length) this.game.quests.onShowDialogue(lines, done);
    else done();
  }

  /** Call it with the announcement: the tutorial then also starts after a reload. */
  queueTutorial(): void {
    const tutorial = this.getTutorial();
    if (tutorial) this.game.tutorial.triggerTutorial(tutorial);
  }

  showTutorial(done: () => void): void {
    const tutorial = this.getTutorial();
    if (tutorial) this.game.tutorial.showTutorial(tutorial, done);
    else done();
  }

  /** Repeats an important tutorial until its quest is finished. A fresh quest starts it with its announcement. */
  replayTutorial(): void {
    if (this.getTutorial()?.replayOnReload && !this.isFinished() && !this.isFresh()) this.queueTutorial();
  }

  /** Points at a place on the map where the quest can be continued. */
  find(): void {
    pointAtQuest(this.game, this);
  }

  private get row(): QuestRow {
    return QuestsConfig[this.id]!;
  }

  private get game(): Merge {
    return getGame();
  }
}
