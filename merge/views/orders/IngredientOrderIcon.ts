import { Node, scaleTo, sequence } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { jumpAnimation } from '../../../framework/ui/effects/jumpAnimation';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { FRUIT_STAGE } from '../../model/components/Fruit';
import { MakesOrder } from '../../model/components/MakesOrder';
import { getGame } from '../../model/Game';
import { getStillUnitImage } from '../units/getUnitImage';

export const ingredientOrderIconStyle = styleTable('IngredientOrderIcon', {
  width: 140,
  height: 140,
  scale: 1.4,
  amountWidth: 200,
  missing: { color: 0xb4b4b4, amountColor: 0xd8d8d8, opacity: 200 },
});

/** One ingredient of an order with the needed amount. Grey while the larder holds too little of it. */
export class IngredientOrderIcon extends Node {
  private readonly fruit: Node;

  constructor(
    private readonly code: string,
    maker: MakesOrder,
  ) {
    super();
    const { width, height, scale, amountWidth, missing } = ingredientOrderIconStyle;
    this.setContentSize(width, height);
    this.setAnchorPoint(0.5, 0.5);
    const needed = maker.recipe?.ingredients[code] ?? 0;
    this.fruit = createFruit(code, scale);
    this.fruit.setPosition(width / 2, height / 2);
    this.addChild(this.fruit);
    const amount = generateTTFText(`x${needed}`, FONTS.REWARDS_LIST_TEXT!);
    amount.fitTo(amountWidth);
    amount.setAnchorPoint(1, 0);
    amount.setPosition(width, 0);
    this.addChild(amount, 1);
    const isThere = maker.state === MakesOrder.STATE_RECIPE && getGame().harvested.get(code) >= needed;
    if (isThere) return;
    this.fruit.setRecCascadeColorEnabled();
    this.fruit.color = missing.color;
    this.fruit.opacity = missing.opacity;
    // Kept opaque: its dark outline makes the grey readable on the light panel.
    amount.color = missing.amountColor;
  }

  /** Lets a copy of the fruit jump to `target`; the icon itself stays. */
  flyIconAnimation(target: Node): void {
    const { scale } = ingredientOrderIconStyle;
    const space = target.parent!;
    const start = space.convertToNodeSpace(this.convertToWorldSpace(this.fruit.getPosition()));
    const flyer = createFruit(this.code, scale);
    flyer.setPosition(start.x, start.y);
    space.addChild(flyer, 10);
    const offset = { x: target.x - start.x, y: target.y - start.y };
    const grow = sequence(scaleTo(0.6, 2), scaleTo(0.2, scale));
    jumpAnimation(flyer, offset, {
      time: 0.8,
      h: 200,
      parent: space,
      spawn: grow,
      callback: () => flyer.removeFromParent(),
    });
  }
}

function createFruit(code: string, scale: number): Node {
  const image = getStillUnitImage({ code, stage: FRUIT_STAGE });
  image.setScale(scale);
  return image;
}
