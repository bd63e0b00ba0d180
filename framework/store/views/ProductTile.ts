import { Node, type Size } from '../../../engine';
import { createScale9Sprite } from '../../ui/sprites/createScale9Sprite';
import type { TileModel } from '../tiles/TileModel';
import { shopFrame } from './showAvailable';
import type { TileBadge } from './TileBadge';

/** Base of the shop's tiles: a card whose parts are centred horizontally. */
export abstract class ProductTile<Model extends TileModel = TileModel> extends Node {
  /** Appears after the tile when the shop opens. */
  tileBadge?: TileBadge;

  constructor(
    readonly tileModel: Model,
    { width, height }: Size,
  ) {
    super();
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    const background = createScale9Sprite(shopFrame('shop_tile_bg_png'));
    background.setContentSize(width, height);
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
}
