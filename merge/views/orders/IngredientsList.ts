/*
 * Builds a panel of fruit slots with harvested amounts and blinks a red frame over each fruit that
 * the given order lacks. The constructor builds the slots first, then fills in the amounts and
 * highlights, which both work from the list collected during that build. Every 'updateOrder' event
 * repeats these two steps for the order last passed to `updateMaker`, so the panel follows both
 * the stock and the selection.
 */
import { fadeIn, fadeOut, forMode, Node, repeatForever, Sprite, sequence } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { Layout } from '../../../framework/ui/layout/Layout';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { FRUIT_STAGE } from '../../model/components/Fruit';
import { MakesOrder } from '../../model/components/MakesOrder';
import { getGame } from '../../model/Game';
import { getStillUnitImage } from '../units/getUnitImage';

/**
 * With 8 columns the loop in `createShelves` makes one shelf of 8; with 4 columns it starts at 0
 * and 4 and makes two shelves of 4.
 */
const SLOTS = 8;

const lying = { width: 1345, height: 180, columns: 8 };
const upright = { width: 780, height: 340, columns: 4 };

export const ingredientsListStyle = styleTable('IngredientsList', {
  places: [upright, lying, lying] as [typeof lying, typeof lying, typeof lying],
  margin: 25,
  fruit: { width: 110, height: 110 },
  amount: { width: 110, height: 60, x: -10, y: 6 },
  missingColor: 0xff1000,
});

interface Slot {
  code: string;
  node: Node;
  amount?: Node;
}

/** The larder at the bottom of the tavern window. Ingredients that the selected order lacks blink red. */
export class IngredientsList extends Node {
  /**
   * Holds just the slots that show a fruit. It is filled as a side effect of `createSlots`, so the
   * shelves must exist before amounts or highlights are updated.
   */
  private readonly slots: Slot[] = [];
  private highlights: Node[] = [];

  constructor(private maker?: MakesOrder) {
    super();
    const { width, height, columns } = forMode(ingredientsListStyle.places);
    this.setContentSize(width, height);
    this.setAnchorPoint(0.5, 0.5);
    const background = createPlate('@mergeui#frame#details_background', { width, height });
    for (const node of [background, this.createShelves(columns)]) {
      node.setPositionRound(width / 2, height / 2);
      this.addChild(node);
    }
    this.updateAmounts();
    this.updateMaker(maker);
    // Runs for a change in any order, since they all draw on the same harvested stock.
    const refresh = this.createListener(() => {
      this.updateAmounts();
      this.updateMaker(this.maker);
    });
    getGame().orders.on('updateOrder', refresh, this);
  }

  updateAmounts(): void {
    const { width, height, x, y } = ingredientsListStyle.amount;
    for (const slot of this.slots) {
      slot.amount?.removeFromParent();
      const text = generateTTFText(getGame().harvested.get(slot.code), FONTS.REWARDS_LIST_TEXT!);
      text.fitTo(width, height);
      text.setAnchorPoint(1, 0);
      // The text is anchored at its bottom right corner, so x = -10 leaves 10 units between the
      // number and the slot's right edge.
      text.setPosition(slot.node.width + x, y);
      slot.node.addChild(text, 2);
      slot.amount = text;
    }
  }

  /** Highlights the ingredients that the order of `maker` lacks. */
  updateMaker(maker?: MakesOrder): void {
    this.maker = maker;
    for (const highlight of this.highlights) highlight.removeFromParent();
    // Ingredients count as missing just while the order is in the recipe state. In other states
    // the empty object clears all highlights.
    const missing =
      maker?.state === MakesOrder.STATE_RECIPE ? getGame().harvested.calcMissingIngredients(maker.recipe!) : {};
    this.highlights = this.slots.filter(({ code }) => missing[code]).map(({ node }) => createHighlight(node));
  }

  private createShelves(columns: number): Node {
    const { margin } = ingredientsListStyle;
    const slots = this.createSlots();
    const shelves: Node[] = [];
    for (let start = 0; start < SLOTS; start += columns)
      shelves.push(new Layout(slots.slice(start, start + columns), { margin }));
    return new Layout(shelves, { direction: TOP_TO_BOTTOM, margin });
  }

  private createSlots(): Node[] {
    const codes = getGame().listAvailableByType('fruit').slice(0, SLOTS);
    return Array.from({ length: SLOTS }, (_, index) => {
      const node = new Sprite('@orderswindow#frame#ingredients_icon');
      const code = codes[index];
      // With fewer than 8 fruits available, the remaining places keep an empty frame and are not
      // recorded, so they get neither a number nor a highlight.
      if (!code) return node;
      const fruit = getStillUnitImage({ code, stage: FRUIT_STAGE });
      fitToBox(fruit, { ...ingredientsListStyle.fruit, maxScale: 1.4 });
      node.put(fruit);
      this.slots.push({ code, node });
      return node;
    });
  }
}

function createHighlight(slot: Node): Node {
  const frame = new Sprite('@orderswindow#frame#ingredients_icon_white');
  frame.color = ingredientsListStyle.missingColor;
  frame.opacity = 0;
  frame.runAction(repeatForever(sequence(fadeIn(1), fadeOut(1))));
  // Layer 1 lies above the fruit but below the amount, which is on layer 2, so the number stays
  // readable while the frame blinks.
  slot.put(frame, {}, 1);
  return frame;
}
