import { noop } from '../../../framework/core/noop';
import { playerActivity } from '../../../framework/core/platform/playerActivity';
import { cancelTimer } from '../../../framework/core/time/cancelTimer';
import { LongTimeout } from '../../../framework/core/time/LongTimeout';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { calcTimeLeft } from '../../../framework/core/time/wallClock';
import { dailyTaskTypes } from '../../../framework/missions/dailyTaskTypes';
import { quarvel } from '../../../framework/quarvel';
import { Component } from '../Component';
import { displayOnTap } from '../displayOnTap';
import { type Recipe, Recipes } from '../families/Recipes';
import type { Unit } from '../Unit';
import type { UnitRecord } from '../UnitRecord';

type OrderState = 0 | 1 | 2 | 3;

/**
 * A hero on the island. It orders a dish, takes the ingredients, and pays soldiers and coins when the dish is ready.
 */
export class MakesOrder extends Component {
  /** Pause before the next order. */
  static readonly STATE_EMPTY = 0;
  /** The hero has ordered a dish. */
  static readonly STATE_RECIPE = 1;
  /** The ingredients are paid. */
  static readonly STATE_COOKING = 2;
  /** The prizes can be taken. */
  static readonly STATE_READY = 3;
  static readonly ORDER_TIMEOUT = '30 seconds';

  onChangeState: () => void = noop;
  onUpdateIngredients: () => void = noop;

  state: OrderState = MakesOrder.STATE_EMPTY;
  recipe?: Recipe;
  /** Wall-clock time at which the dish is ready. */
  timeToReady?: number;
  private timeout?: LongTimeout;

  constructor(unit: Unit, record: UnitRecord) {
    super(unit);
    unit.onPrizeHarvested = () => this.reset();
    this.game.orders.addOrder(this);
    if (!quarvel.config.editorMode) this.restore(record);
  }

  override save(record: UnitRecord): void {
    record.state = this.state;
    record.recipe = this.recipe?.code;
    record.timeToReady = this.timeToReady;
  }

  override clear(): void {
    cancelTimer(this.timeout);
  }

  /** Opens the orders window, unless there are prizes to take. */
  override handleClick(): boolean {
    if (this.state !== MakesOrder.STATE_RECIPE && !this.isCooking()) return false;
    const actions = [quarvel.metha.showWindow('OrdersWindow', this)];
    displayOnTap(this.unit, { focus: 'openOrdersWindow', actions });
    return true;
  }

  restore({ recipe: code, state, timeToReady = 0 }: UnitRecord): void {
    const recipe = code ? this.restoreRecipe(code) : undefined;
    if (!recipe || !state) this.setState(MakesOrder.STATE_EMPTY);
    else if (state === MakesOrder.STATE_RECIPE) this.setState(state, recipe);
    else if (state === MakesOrder.STATE_COOKING) {
      const time = parseInterval(recipe.time);
      this.setState(state, recipe, calcTimeLeft(timeToReady - time, time));
      // Units can't be saved while the game is loading.
      if (this.timeToReady! < timeToReady) setTimeout(() => this.unit.save());
    } else {
      this.setState(MakesOrder.STATE_READY, recipe);
      this.unit.setPrizes(this.createPrizeUnits());
    }
  }

  /** Returns a saved order, if the player has discovered all its ingredients. */
  restoreRecipe(code: string): Recipe | undefined {
    return Recipes.find((recipe) => recipe.code === code && this.game.harvested.isAvailableList(recipe.ingredients));
  }

  /** Chooses the next order, if a recipe is free. */
  order(): void {
    const recipe = this.game.orders.chooseFreeRecipe();
    if (!recipe) {
      this.reset();
      return;
    }
    this.setState(MakesOrder.STATE_RECIPE, recipe);
    this.unit.save();
  }

  canCook(): boolean {
    return (
      this.state === MakesOrder.STATE_RECIPE &&
      !!this.recipe &&
      this.game.harvested.canTakeList(this.recipe.ingredients)
    );
  }

  /** Pays the ingredients and starts cooking. Returns false when some are missing. */
  cook(): boolean {
    const { recipe } = this;
    if (!recipe || !this.canCook() || !this.game.harvested.takeList(recipe.ingredients)) return false;
    this.setState(MakesOrder.STATE_COOKING, recipe, parseInterval(recipe.time));
    this.unit.save();
    quarvel.dailyTasks.addProgress(dailyTaskTypes.MAKE_ORDER);
    this.game.pushes.updateOrders();
    return true;
  }

  /** Finishes the dish, after its time or for rubies. */
  enjoy(): boolean {
    if (!this.isCooking()) return false;
    this.setState(MakesOrder.STATE_READY, this.recipe);
    this.unit.setPrizes(this.createPrizeUnits());
    quarvel.sideBar.resetByClassName('OrdersIcon');
    this.game.pushes.updateOrders();
    return true;
  }

  /** Called when all prizes have been taken. */
  reset(): void {
    this.setState(MakesOrder.STATE_EMPTY);
    this.unit.save();
  }

  isCooking(): boolean {
    return this.state === MakesOrder.STATE_COOKING;
  }

  isReady(): boolean {
    return this.state === MakesOrder.STATE_READY;
  }

  getTimeLeft(): number {
    const { recipe, timeToReady } = this;
    if (!recipe || timeToReady === undefined) return 0;
    const time = parseInterval(recipe.time);
    return calcTimeLeft(timeToReady - time, time);
  }

  createPrizeUnits(): Unit[] {
    return this.recipe?.prize.map((prize) => this.createUnit({ ...prize })) ?? [];
  }

  private setState(state: OrderState, recipe?: Recipe, milliseconds = 0): void {
    if (quarvel.config.editorMode) return;
    cancelTimer(this.timeout);
    this.state = state;
    this.recipe = recipe;
    this.timeToReady = undefined;
    if (state === MakesOrder.STATE_COOKING) {
      this.timeToReady = Date.now() + milliseconds;
      this.timeout = new LongTimeout(() => this.enjoy(), milliseconds);
    } else if (state === MakesOrder.STATE_EMPTY) {
      const order = () => playerActivity.ignore(() => this.order());
      this.timeout = new LongTimeout(order, parseInterval(MakesOrder.ORDER_TIMEOUT));
    }
    this.onChangeState();
    this.game.orders.updateOrder(this);
  }
}
