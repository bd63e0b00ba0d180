import { ONE_DAY, ONE_HOUR } from '../../framework/core/time/durations';
import { Families } from '../../merge/model/families/Families';
import type { Merge } from '../../merge/model/Merge';
import { FogsConfig } from '../../merge/progression/fog/FogsConfig';
import { RepeatedQuests } from '../../merge/progression/quests/RepeatedQuests';

/** Results of a simulated game. */
export interface Memories {
  /** First day of each land, hero and level, in order of appearance. */
  days: Record<string, number>;
  /** Days of the visits that brought nothing new. */
  dullVisits: number[];
  /** Number of visits by reason of their end. */
  reasons: Record<string, number>;
  /** Broken rules, for example an open cell that is covered again. */
  faults: string[];
  /** Hours of play. */
  played: number;
}

/** Records when the simulated player meets something for the first time. */
export class Diary {
  readonly memories: Memories = { days: {}, dullVisits: [], reasons: {}, faults: [], played: 0 };
  private readonly begin = Date.now();
  private discovered = 0;
  /** New lands, heroes, levels, units, dishes and finished quests of this visit. */
  private news = 0;
  private readonly dishes = new Set<string>();
  private openCells = new Set<number>();

  get day(): number {
    return (Date.now() - this.begin) / ONE_DAY;
  }

  get hasNews(): boolean {
    return this.news > 0;
  }

  startVisit(): void {
    this.news = 0;
  }

  endVisit(reason: string, time: number): void {
    const { dullVisits, reasons } = this.memories;
    reasons[reason] = (reasons[reason] ?? 0) + 1;
    this.memories.played += time / ONE_HOUR;
    if (this.news === 0) dullVisits.push(this.day);
  }

  finishQuest(id: string): void {
    this.news++;
    if (id in RepeatedQuests) this.note('repeated quest');
  }

  /** Compares the game with the last call and records news. Call it after each move. */
  look({ fogs, gameLevel, map, orders, unitsLibrary }: Merge): void {
    const dishes = this.dishes.size;
    for (const id of Object.keys(FogsConfig)) if (fogs.isOpened(id)) this.note(id);
    for (const { unit } of orders.makers) this.note(unit.code);
    for (const { code, type, units } of Object.values(Families))
      if (type === 'resource' && unitsLibrary.isOpened({ code, stage: units.length - 1 })) this.note(`${code} castle`);
    this.note(`level ${gameLevel.getLevel()}`);
    const discovered = Object.values(unitsLibrary.save().opened).reduce((sum, mask) => sum + countBits(mask), 0);
    this.news += discovered - this.discovered;
    this.discovered = discovered;
    for (const { recipe } of orders.makers) if (recipe) this.dishes.add(recipe.code);
    this.news += this.dishes.size - dishes;
    const cells = new Set(map.listAvailableGrounds().map(({ x, y }) => x + y * map.width));
    const covered = [...this.openCells].filter((cell) => !cells.has(cell)).length;
    if (covered > 0) this.memories.faults.push(`day ${this.day.toFixed(1)}: ${covered} open cells went under clouds`);
    this.openCells = cells;
  }

  private note(what: string): void {
    if (this.memories.days[what] !== undefined) return;
    this.memories.days[what] = this.day;
    this.news++;
  }
}

const countBits = (mask: number) => [...mask.toString(2)].filter((bit) => bit === '1').length;
