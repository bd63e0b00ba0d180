import { noop } from '../../framework/core/noop';
import { read } from '../../framework/core/read';
import { atOnce, type WhenSeen } from './DeferredEffects';
import { Families } from './families/Families';
import { getGame } from './Game';
import type { Merge } from './Merge';

/** Amounts by ingredient code. */
export type Ingredients = Record<string, number>;

const readItems = read.table(read.amount, read.keyOf(Families));

/** Harvested ingredients, which the heroes cook with. Players see them as the larder. */
export class Harvested {
  onChangeItems: () => void = noop;

  readonly items: Ingredients;

  constructor(record?: unknown) {
    this.items = readItems(record) ?? {};
  }

  save(): Ingredients {
    return this.items;
  }

  get(code: string): number {
    return this.items[code] ?? 0;
  }

  add(code: string, amount: number, whenSeen?: WhenSeen): void {
    this.addList({ [code]: amount }, whenSeen);
  }

  addList(list: Ingredients, whenSeen?: WhenSeen): void {
    for (const [code, amount] of Object.entries(list)) this.items[code] = this.get(code) + amount;
    this.changed(whenSeen);
  }

  /** Returns false for an ingredient that the player never had, even with amount 0. */
  canTake(code: string, amount: number): boolean {
    return this.get(code) > 0 && this.get(code) >= amount;
  }

  canTakeList(list: Ingredients): boolean {
    return Object.entries(list).every(([code, amount]) => this.canTake(code, amount));
  }

  take(code: string, amount: number): boolean {
    return this.takeList({ [code]: amount });
  }

  /** Takes all ingredients, or none when one is missing. */
  takeList(list: Ingredients): boolean {
    if (!this.canTakeList(list)) return false;
    for (const [code, amount] of Object.entries(list)) this.items[code] = this.get(code) - amount;
    this.changed();
    return true;
  }

  /** True when the player has discovered every fruit of the list. */
  isAvailableList(list: Ingredients): boolean {
    const fruits = this.game.unitsLibrary.listAvailableByType('fruit');
    return Object.keys(list).every((code) => fruits.includes(code));
  }

  /** Returns the ingredients that a recipe still lacks. */
  calcMissingIngredients({ ingredients }: { ingredients: Readonly<Ingredients> }): Ingredients {
    return Object.fromEntries(
      Object.entries(ingredients)
        .map(([code, amount]): [string, number] => [code, amount - this.get(code)])
        .filter(([, missing]) => missing > 0),
    );
  }

  private get game(): Merge {
    return getGame();
  }

  private changed(whenSeen = atOnce): void {
    this.game.storeSave();
    whenSeen(() => this.onChangeItems());
  }
}
