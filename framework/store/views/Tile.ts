import type { Node } from '../../../engine';
import type { TileModel } from '../tiles/TileModel';
import type { TileBadge } from './TileBadge';

export interface TileOptions<Cart = unknown> {
  /** The player wants what the tile shows. */
  onClicked: (tileModel: TileModel) => void;
  /** Where a shop gathers what was bought. */
  cart?: Cart;
}

/** What a shop window needs of its tiles, whatever they sell. */
export interface Tile extends Node {
  readonly tileModel: TileModel;
  readonly tileBadge?: TileBadge;
  isSmall(): boolean;
  /** Points at the tile that the shop was opened for. */
  showAttentionFinger?(): void;
}

export type TileClass = new (tileModel: never, options: TileOptions) => Tile;
