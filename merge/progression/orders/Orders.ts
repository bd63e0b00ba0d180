import { EventEmitter } from '../../../framework/core/EventEmitter';
import { Random } from '../../../framework/core/Random';
import { quarvel } from '../../../framework/quarvel';
import type { MakesOrder } from '../../model/components/MakesOrder';
import { type Recipe, Recipes } from '../../model/families/Recipes';
import { Game } from '../../model/Game';

/** Chance to pass over the best recipe left for the next lower one. */
const STEP_DOWN = 0.6;
/** With so few recipes all are equally likely. */
const FEW = 3;

/**
 * The heroes' orders. Each hero keeps his own; here they are chosen, so that no two heroes want the same,
 * and everybody who shows orders hears of changes: `updateOrder` (the hero's maker) and `canCook`.
 */
export class Orders extends EventEmitter {
  readonly makers: MakesOrder[] = [];

  addOrder(maker: MakesOrder): void {
    if (!this.makers.includes(maker)) this.makers.push(maker);
  }

  /** The maker of a hero; nothing until the player has him. */
  getMaker(code: string): MakesOrder | undefined {
    return this.makers.find((maker) => maker.unit.code === code);
  }

  /** Those who have something to show. */
  listAvailableMakers(): MakesOrder[] {
    return this.makers.filter((maker) => maker.recipe);
  }

  findMaker(recipe: Recipe): MakesOrder | undefined {
    return this.makers.find((maker) => maker.recipe === recipe);
  }

  findCanCook(): MakesOrder | undefined {
    return this.makers.find((maker) => maker.canCook());
  }

  findReady(): MakesOrder | undefined {
    return this.makers.find((maker) => maker.isReady());
  }

  updateOrder(maker: MakesOrder): void {
    this.trigger('updateOrder', maker);
    this.updateIngredients();
  }

  /** There is more or less fruit than before. */
  updateIngredients(): void {
    for (const maker of this.makers) maker.onUpdateIngredients();
    this.trigger('canCook');
    quarvel.sideBar.resetByClassName('OrdersIcon');
  }

  /** An order for a hero who has rested. High recipes come more often; ice cream is always possible, except on level 1. */
  chooseFreeRecipe(): Recipe | undefined {
    const { gameLevel, harvested } = Game.currentGame!;
    const [fallback, ...others] = Recipes;
    const free = others.filter(
      (recipe) =>
        recipe.level <= gameLevel.getLevel() &&
        harvested.isAvailableList(recipe.ingredients) &&
        !this.findMaker(recipe),
    );
    if (free.length === 0 && gameLevel.getLevel() > 1) return fallback;
    if (free.length <= FEW) return Random.choose(free);
    let index = free.length - 1;
    while (index > 0 && Random.nextDouble() < STEP_DOWN) index--;
    return free[index];
  }
}
