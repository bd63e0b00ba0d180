import { EventEmitter } from '../../../framework/core/EventEmitter';
import { Random } from '../../../framework/core/Random';
import { quarvel } from '../../../framework/quarvel';
import type { MakesOrder } from '../../model/components/MakesOrder';
import { type Recipe, Recipes } from '../../model/families/Recipes';
import { getGame } from '../../model/Game';

/** Probability of trying the next cheaper recipe instead of the most expensive one left. */
const STEP_DOWN = 0.6;
/** Up to this number of recipes, all are equally likely. */
const EQUAL_CHANCE_LIMIT = 3;

export interface OrdersEvents {
  updateOrder: [maker: MakesOrder];
  /** The stock or an order has changed: another order may be ready to cook. */
  canCook: [];
}

/**
 * Chooses the heroes' orders, so that no two are the same, and emits their changes. Each order is stored with its hero
 * (`MakesOrder`).
 */
export class Orders extends EventEmitter<OrdersEvents> {
  makers: MakesOrder[] = [];

  /** Adds a hero's maker. A hero that was removed for lack of room returns with a new one, which replaces it. */
  addOrder(maker: MakesOrder): void {
    if (this.makers.includes(maker)) return;
    const isReplaced = ({ unit }: MakesOrder) => unit.isRemoved && unit.code === maker.unit.code;
    this.makers = [...this.makers.filter((one) => !isReplaced(one)), maker];
  }

  /** Returns the maker of a hero, also while the hero waits for a free cell. Undefined for a hero yet to come. */
  getMaker(code: string): MakesOrder | undefined {
    return this.makers.find((maker) => maker.unit.code === code);
  }

  /** Returns the makers on the map that have an order. */
  listAvailableMakers(): MakesOrder[] {
    return this.makers.filter(({ recipe, unit }) => recipe && !unit.isRemoved);
  }

  findMaker(recipe: Recipe): MakesOrder | undefined {
    return this.makers.find((maker) => maker.recipe === recipe);
  }

  findCanCook(): MakesOrder | undefined {
    return this.listAvailableMakers().find((maker) => maker.canCook());
  }

  findReady(): MakesOrder | undefined {
    return this.listAvailableMakers().find((maker) => maker.isReady());
  }

  updateOrder(maker: MakesOrder): void {
    this.trigger('updateOrder', maker);
    this.updateIngredients();
  }

  /** Call it when the amount of harvested fruit has changed. */
  updateIngredients(): void {
    for (const maker of this.makers) maker.onUpdateIngredients();
    this.trigger('canCook');
    quarvel.sideBar.resetByClassName('OrdersIcon');
  }

  /** Returns a random recipe that no hero has, preferably an expensive one. Ice cream is the fallback above level 1. */
  chooseFreeRecipe(): Recipe | undefined {
    const { gameLevel, harvested } = getGame();
    const [fallback, ...others] = Recipes;
    const free = others.filter(
      (recipe) =>
        recipe.level <= gameLevel.getLevel() &&
        harvested.isAvailableList(recipe.ingredients) &&
        !this.findMaker(recipe),
    );
    if (free.length === 0 && gameLevel.getLevel() > 1) return fallback;
    if (free.length <= EQUAL_CHANCE_LIMIT) return Random.choose(free);
    let index = free.length - 1;
    while (index > 0 && Random.nextDouble() < STEP_DOWN) index--;
    return free[index];
  }
}
