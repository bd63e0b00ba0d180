/*
 * Draws a selectable hero card with a mark in its corner that reflects the order's state. The
 * owner switches the selection through `onSelect` and `onUnSelect`, and a tap is merely reported
 * through `onTap`. Both selection changes and order events end in `updateAttention`, which touches
 * the mark only when its image differs.
 */
import { type Node, removeSelf, Sprite, scaleTo, sequence } from '../../../engine';
import { styleTable } from '../../../framework/core/styles/styles';
import { applyHover, onClick } from '../../../framework/ui/pointer';
import { MakesOrder } from '../../model/components/MakesOrder';
import { getGame } from '../../model/Game';

export const orderMakerIconStyle = styleTable('OrderMakerIcon', {
  hero: { y: 12, selectedY: 30, opacity: 140 },
  /** Offset from the card's centre. */
  attention: { x: 100, y: 100 },
  unselectedColor: 0xa0a0a0,
});

const mark = (name: string) => `@mergeui#frame#attention_${name}`;

/**
 * The order of the checks matters: ready and cooking come first, then an empty maker gets no mark.
 * What remains is a waiting recipe, marked by whether it can be cooked now.
 */
function getAttention(maker: MakesOrder): string | undefined {
  if (maker.isReady()) return mark('ok');
  if (maker.isCooking()) return mark('sandglass');
  if (maker.state === MakesOrder.STATE_EMPTY) return undefined;
  return mark(maker.canCook() ? 'exclamation' : 'exclamation_disabled');
}

/** A hero's card in the tavern. Its mark shows the state of the order: ready, cooking, or waiting for ingredients. */
export class OrderMakerIcon extends Sprite {
  private readonly hero: Node;
  private attention?: Node;
  private attentionImage?: string;

  constructor(
    readonly maker: MakesOrder,
    onTap: () => void,
  ) {
    super('@orderswindow#frame#hero_background');
    this.hero = new Sprite(`@unitslibrarywindow#frame#icon_${maker.unit.code}`);
    this.hero.setAnchorPoint(0.5, 0);
    this.addChild(this.hero);
    applyHover(this);
    onClick(this, onTap, { ignoreOnTouchMoved: true, swallowTouches: false, useInteractiveScale: true });
    const { orders } = getGame();
    const update = this.createListener(() => this.updateAttention());
    // This event is needed besides 'updateOrder' because the choice between the two exclamation
    // marks depends on `canCook`, not only on the order's state.
    orders.on('canCook', update, this);
    orders.on('updateOrder', update, this);
    // Gives a new card its colours, position and first mark. Cards therefore start unselected, and
    // the owner has to select one afterwards.
    this.onUnSelect();
  }

  onSelect(): void {
    this.setSelected(true);
  }

  onUnSelect(): void {
    this.setSelected(false);
  }

  updateAttention(): void {
    const image = getAttention(this.maker);
    // Events arrive even when the mark stays the same; returning here avoids replaying the shrink
    // animation.
    if (image === this.attentionImage) return;
    this.attention?.runAction(sequence(scaleTo(0.15, 0), removeSelf()));
    // The old mark removes itself after 0.15 seconds. Dropping the reference now keeps a further
    // update from animating it again.
    this.attention = undefined;
    this.attentionImage = image;
    if (!image) return;
    const { x, y } = orderMakerIconStyle.attention;
    this.attention = new Sprite(image);
    this.put(this.attention, { x, y }, 1);
  }

  private setSelected(isSelected: boolean): void {
    const { hero, unselectedColor } = orderMakerIconStyle;
    this.setSpriteFrame(`@orderswindow#frame#hero_${isSelected ? 'selected_' : ''}background`);
    this.color = isSelected ? 0xffffff : unselectedColor;
    this.hero.color = this.color;
    this.hero.opacity = isSelected ? 255 : hero.opacity;
    this.hero.setPosition(this.width / 2, isSelected ? hero.selectedY : hero.y);
    this.updateAttention();
  }
}
