import { backIn, call, delay, ease, type Node, scaleTo, sequence } from '../../../engine';
import { noop } from '../../core/noop';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { popIn } from '../../ui/effects/popIn';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { Layout, type LayoutOptions } from '../../ui/layout/Layout';
import type { ChosenTiles } from './chooseTiles';
import type { ProductTile } from './ProductTile';

export const tileLayoutStyle = styleTable('TileLayout', { margin: 30 });

/** Delay between the last tile and the badges. */
const BADGE_DELAY_SECONDS = 0.5;
/** Start time of a tile's animation in seconds: the first tile alone, the others in pairs. */
const startOf = (place: number) => 0.075 * Math.ceil(place / 2);

/** Places the shop's tiles, and animates them one after the other when the shop opens and closes. */
export class TileLayout extends Layout {
  private readonly tiles: readonly ProductTile[];

  /** `align` places shorter rows; by default they are centred. */
  constructor({ plan, large, small }: ChosenTiles<ProductTile>, { align }: Pick<LayoutOptions, 'align'> = {}) {
    const { margin } = tileLayoutStyle;
    const height = plan.rightColumnHeight;
    const columns = height && Math.min(plan.rightColumns, Math.ceil(small.length / height));
    const right = Array.from({ length: columns }, (_, column) => {
      const tiles = small.slice(0, columns * height).filter((_, place) => place % columns === column);
      return new Layout(tiles, { direction: TOP_TO_BOTTOM, margin });
    });
    const [first = [], ...others] = inRows<Node>(large, plan.largeInRow);
    const rows = [[...first, ...right], ...others, ...inRows(small.slice(columns * height), plan.smallInBottomRow)];
    super(
      rows.filter(({ length }) => length > 0).map((row) => new Layout(row, { margin })),
      { direction: TOP_TO_BOTTOM, margin, align },
    );
    this.tiles = [...large, ...small];
  }

  onShow(): void {
    const playSound = () => quarvel.audio.playSound('@main#url#badge_appear_effect');
    const last = startOf(this.tiles.length - 1);
    this.tiles.forEach((tile, place) => {
      popIn(tile, { delay: startOf(place) });
      if (tile.tileBadge) popIn(tile.tileBadge, { delay: last + BADGE_DELAY_SECONDS, onStart: playSound });
    });
  }

  /** Calls back when the last tile has disappeared. */
  onClose(done: () => void): void {
    const last = this.tiles.at(-1);
    this.tiles.forEach((tile, place) => {
      const shrink = ease(scaleTo(0.3, 0), backIn);
      tile.stopAllActions();
      tile.runAction(sequence(delay(startOf(place)), shrink, call(tile === last ? done : noop)));
    });
    if (!last) done();
  }
}

function inRows<T>(tiles: readonly T[], length: number): T[][] {
  const rows = length && Math.ceil(tiles.length / length);
  return Array.from({ length: rows }, (_, row) => tiles.slice(row * length, (row + 1) * length));
}
