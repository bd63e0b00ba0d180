import { Node, type Placement, type Size } from '../../../engine';
import { bounce } from '../../ui/effects/bounce';
import { onClick } from '../../ui/pointer/onClick';
import { createPlate } from '../../ui/sprites/createPlate';
import { MoneyTileModel } from '../tiles/MoneyTileModel';
import type { TileModel } from '../tiles/TileModel';
import { shopFrame } from './showAvailable';
import { TileBadge } from './TileBadge';
import { TileButton, type TileButtonOptions } from './TileButton';

/** Base of the shop's tiles: a card whose parts are centred horizontally. */
export abstract class ProductTile<Model extends TileModel = TileModel> extends Node {
  /** Appears after the tile when the shop opens. */
  tileBadge?: TileBadge;
  private buyButton?: TileButton;

  constructor(
    readonly tileModel: Model,
    { width, height }: Size,
  ) {
    super();
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    const background = createPlate(shopFrame('shop_tile_bg_png'), { width, height });
    this.putAt(background, height / 2);
  }

  /** Selects the small or large places of the shop's layout. */
  abstract isSmall(): boolean;

  /** Highlights the tile that the shop was opened for. */
  showAttentionFinger(): void {}

  protected putAt(node: Node, y: number, parent: Node = this): void {
    node.setAnchorPoint2();
    node.setPosition(this.width / 2, y);
    parent.addChild(node);
  }

  /** Adds the model's badge, if it has one. */
  protected addBadge(place: Placement): void {
    const seal = this.tileModel.getSeal();
    if (!seal) return;
    this.tileBadge = new TileBadge({ ...seal, place });
    this.addChild(this.tileBadge, 2);
  }

  /** Shows the buy button, or a new one in its place. A product for money is also bought by a press beside it. */
  protected showButton({ y, ...options }: TileButtonOptions & { y: number }): void {
    const { tileModel } = this;
    const isFirst = !this.buyButton;
    const needsMoney = tileModel instanceof MoneyTileModel;
    this.buyButton?.removeFromParent();
    // A swipe doesn't buy.
    this.buyButton = new TileButton(tileModel, { ...options, ignoreOnTouchMoved: needsMoney });
    this.putAt(this.buyButton, y);
    if (!needsMoney) return;
    const onTap = () => options.onClicked(tileModel);
    if (isFirst) onClick(this, onTap, { useInteractiveScale: true, ignoreOnTouchMoved: true });
    // One more advert was counted.
    else bounce(this.buyButton.content!, { scale: 1.5, seconds: 0.2 });
  }
}
