/*
 * Shows one order and carries its player through cooking, speeding up and claiming. `updateState`
 * derives ingredients, button and timer from the current state of `maker`; it runs once in the
 * constructor and again on each 'updateOrder' event for the same maker. The button leads to
 * `cookOrder`, `speedUpOrder` or `claimOrder`, which act on the maker or the map and leave
 * redrawing to that event. The panel is bound to one maker for its whole life, so showing another
 * order takes a new instance.
 */
import { delay, forMode, Node, removeSelf, Sprite, scaleTo, sequence, show } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { CountDown } from '../../../framework/core/time/CountDown';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { FingerView } from '../../../framework/flow/forces/FingerView';
import { quarvel } from '../../../framework/quarvel';
import { UseGoldButton } from '../../../framework/store/views/UseGoldButton';
import { Button } from '../../../framework/ui/buttons/Button';
import { Layout } from '../../../framework/ui/layout/Layout';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { CountDownView } from '../../../framework/ui/widgets/CountDownView';
import { windowSizes } from '../../../framework/ui/window/windowSizes';
import { calcPrice } from '../../model/calcPrice';
import { MakesOrder } from '../../model/components/MakesOrder';
import { getGame } from '../../model/Game';
import { IngredientOrderIcon } from './IngredientOrderIcon';
import { OrderRewards } from './OrderRewards';

// Positions are offsets from the panel's centre.
const lying = {
  size: { width: 1345, height: 410 },
  rewards: { x: -420, y: 15 },
  timer: { x: 0, y: 0 },
  ingredients: { x: 410, y: 68 },
  button: { x: 410, y: -65 },
};
const upright: typeof lying = {
  size: { width: 780, height: 680 },
  rewards: { x: 0, y: 185 },
  timer: { x: 0, y: 5 },
  ingredients: { x: 0, y: -112 },
  button: { x: 0, y: -256 },
};

export const orderDetailsStyle = styleTable('OrderDetails', {
  places: [upright, lying, lying] as [typeof lying, typeof lying, typeof lying],
  ingredients: { margin: 20 },
  /** Seconds between two rounds of the pointing hand. */
  finger: { scale: 0.8, delay: 2.5 },
  timer: { width: 320, height: 70, icon: { scale: 0.6 } },
});

const middle = { align: 'center' as const };

/** One hero's order: reward, ingredients, cooking time, and the button for the next step. */
export class OrderDetails extends Node {
  private readonly places = forMode(orderDetailsStyle.places);
  private readonly rewards: OrderRewards;
  private ingredients?: Node;
  /**
   * The icons of the latest `updateIngredients` call. `claimIngredients` sends these flying, so
   * the list must match the layout on display.
   */
  private ingredientsIcons: IngredientOrderIcon[] = [];
  private button?: Button;
  private timer?: Node;

  constructor(readonly maker: MakesOrder) {
    super();
    const { width, height } = this.places.size;
    this.setContentSize(width, height);
    this.setAnchorPoint(0.5, 0.5);
    const background = createPlate('@mergeui#frame#details_background', { width, height });
    background.setPosition(width / 2, height / 2);
    this.addChild(background);
    // The rewards are built once from the recipe present at construction; `updateState` does not
    // rebuild them.
    this.rewards = new OrderRewards(maker.recipe?.prize ?? []);
    this.put(this.rewards, this.places.rewards);
    this.updateState();
    const update = this.createListener((changed: MakesOrder) => {
      // The event is shared by all orders, so changes to other makers are filtered out here.
      if (changed === maker) this.updateState();
    });
    getGame().orders.on('updateOrder', update, this);
  }

  updateState(): void {
    this.updateIngredients();
    this.updateButton();
    this.updateTimer();
  }

  /** Starts cooking with ingredients from the larder. If some are missing, offers to sell them and then starts. */
  cookOrder(): void {
    const { maker } = this;
    // Cooking can begin only from the recipe state, so a call that arrives after the state has
    // changed does nothing.
    if (maker.state !== MakesOrder.STATE_RECIPE) return;
    // A falsy result from `cook` means that cooking has not started, and the purchase window takes
    // over. The ingredient animation runs only after a successful start.
    if (!maker.cook()) {
      this.showBuyIngredientsWindow();
      return;
    }
    this.claimIngredients();
  }

  /** Finishes the order at once. Called after the price has been paid. */
  speedUpOrder(): void {
    this.maker.enjoy();
  }

  /** Closes the window, scrolls to the hero and collects the finished order, unless the player tapped it first. */
  claimOrder(): void {
    const { maker } = this;
    const { unit } = maker;
    if (!maker.isReady()) return;
    const claim = () => {
      // The check is repeated because the map has to scroll first, and the order may have been
      // collected by then. The closure uses only `maker` and `unit`, not the closed window.
      if (maker.isReady()) unit.handleClick();
    };
    quarvel.windows.currentWindow()?.close();
    getGame().map.onCenterTo(unit.x, unit.y, { callback: claim });
  }

  claimIngredients(): void {
    for (const icon of this.ingredientsIcons) icon.flyIconAnimation(this.rewards);
    // The flash waits 0.8 seconds to give the flying icons time to reach the rewards.
    this.runAfter(0.8, () => this.rewards.playHighlight());
  }

  showBuyIngredientsWindow(): void {
    const { maker } = this;
    const { metha, windows } = quarvel;
    const missing = getGame().harvested.calcMissingIngredients(maker.recipe!);
    metha.showControlsWhileFocused('MenuBarGoldItem');
    windows.open('BuyIngredientsWindow', missing, () => {
      // Undoes the call made before the window opened. The two calls must stay paired, or the gold
      // counter would keep its changed visibility setting.
      metha.hideControlsWhileFocused('MenuBarGoldItem');
      // Without this check, closing the purchase window with ingredients still missing would lead
      // through `cookOrder` straight back to the same window.
      if (maker.canCook()) this.cookOrder();
    });
  }

  private updateIngredients(): void {
    const { maker } = this;
    this.ingredients?.removeFromParent();
    // An order without a recipe yields no codes, and so an empty layout.
    const codes = Object.keys(maker.recipe?.ingredients ?? {});
    this.ingredientsIcons = codes.map((code) => new IngredientOrderIcon(code, maker));
    this.ingredients = new Layout(this.ingredientsIcons, orderDetailsStyle.ingredients);
    this.put(this.ingredients, this.places.ingredients);
  }

  /** Disables the old button before it shrinks: a late tap would pay a second time. */
  private updateButton(): void {
    const { button: old } = this;
    old?.disable();
    // The old button shrinks for 0.15 seconds. Its replacement waits hidden for the same time and
    // then grows for another 0.15, so the swap takes 0.3 seconds and the two are not shown at full
    // size together.
    old?.runAction(sequence(scaleTo(0.15, 0.1), removeSelf()));
    // `createButton` must run before the field is overwritten, because it reads the old value to
    // learn whether a button is being replaced.
    this.button = this.createButton();
    if (!this.button) return;
    Object.assign(this.button, { adviceTarget: 'spawn' });
    this.put(this.button, this.places.button);
    // The first button has nothing to replace and appears at full size without animation.
    if (!old) return;
    this.button.visible = false;
    this.button.setScale(0.1);
    this.button.runAction(sequence(delay(0.15), show(), scaleTo(0.15, 1)));
  }

  /**
   * Maps the state to the next step: a recipe can be cooked, a ready order claimed, a cooking one
   * sped up for gold. In any other state there is no button, and the following one will then
   * appear without the swap animation.
   */
  private createButton(): Button | undefined {
    const { maker } = this;
    // The new button replaces the one that the player has just pressed.
    const needsReading = this.button !== undefined;
    const green = { ...windowSizes.button, button_images: Button.Images.button_green, needsReading };
    if (maker.state === MakesOrder.STATE_RECIPE)
      return new Button({ ...green, text: 'messages:OrdersWindow.button.make', onClicked: () => this.cookOrder() });
    if (maker.isReady()) {
      const text = 'messages:OrdersWindow.button.claim';
      return pointAt(new Button({ ...green, text, onClicked: () => this.claimOrder() }));
    }
    if (!maker.isCooking()) return undefined;
    // The price is computed once, from the time left when the button is created. It does not fall
    // along with the countdown until `updateState` builds a new button.
    const sale = {
      price: calcPrice(maker.getTimeLeft()),
      canCoins: true,
      needsReading,
      eventName: 'speedup_order_ruby',
      onClicked: () => this.speedUpOrder(),
    };
    return new UseGoldButton(sale);
  }

  private updateTimer(): void {
    const { width, height, icon } = orderDetailsStyle.timer;
    this.timer?.removeFromParent();
    // A ready order has no time to show, so the old timer is removed and none takes its place.
    if (this.maker.isReady()) return;
    const plate = createPlate('@mergeui#frame#timer_substrate', { width, height });
    this.timer = new CountDownView(this.calcCountDown(), { font: FONTS.LIGHT_TEXT!, background_content: plate });
    const clock = new Sprite('@mergeui#frame#timer_icon_large');
    clock.setScale(icon.scale);
    clock.setPositionRound({ x: { align: 'left', anchor: 'center' }, y: middle });
    this.timer.addChild(clock);
    this.put(this.timer, this.places.timer);
  }

  /** Returns the fixed duration of the recipe, or a running countdown while the hero cooks. */
  private calcCountDown(): CountDown | number {
    // A `CountDown` runs, while a plain number is shown as a fixed duration. An order that is
    // neither cooking nor in the recipe state gives 0.
    const { maker } = this;
    if (maker.isCooking()) return new CountDown(maker.getTimeLeft());
    return maker.state === MakesOrder.STATE_RECIPE ? parseInterval(maker.recipe!.time) : 0;
  }
}

/** Adds a pointing hand to the button, unless a running tutorial already shows one. */
function pointAt(button: Button): Button {
  if (getGame().tutorial.isActive()) return button;
  // `delay` is the pause in seconds from the style table here and hides the engine's `delay`
  // action inside this function.
  const { scale, delay } = orderDetailsStyle.finger;
  const finger = new FingerView(scale);
  // As a child of the button, the hand shrinks and disappears together with it.
  button.put(finger);
  finger.standardLoop({ delay, delayOnBegin: true });
  return button;
}
