import { findPurchasePass, takesPoints } from '../../model/battlePass';
import { getGame } from '../../model/Game';
import type { UnitKind } from '../../model/UnitRecord';
import { equals } from '../../model/unitFilters';
import {
  DEFAULT_PRODUCTS,
  FRUIT_TEMPLATE,
  HERO_ITEMS_TEMPLATE,
  RESOURCE_CHESTS_TEMPLATE,
  RESOURCE_DATA,
  RESOURCE_TEMPLATE,
  RUBY_PRICE,
  type ShelfRow,
} from './shelves';
import { UnitsShopTileModel } from './UnitsShopTileModel';

/** A product of the units shop, as its tile needs it. */
export interface UnitsShopProduct extends ShelfRow {
  /** Points for the battle pass; only while a season for purchases runs. */
  battlePassPoints?: number;
  TileModelClass: typeof UnitsShopTileModel;
}

/** A product bought since the last delivery. */
export interface Purchase extends UnitKind {
  amount: number;
}

/** Returns a tab's products. They depend on the units that the player has discovered, less `bought`. */
export function generateProducts(tab: number, bought: readonly Purchase[]): UnitsShopProduct[] {
  const hasPass = takesPoints(findPurchasePass());
  const products = listRows()
    .filter((row) => row.tab === tab)
    .map((row) => ({
      ...row,
      ...(hasPass && { battlePassPoints: calcPoints(row) }),
      TileModelClass: UnitsShopTileModel,
    }));
  for (const purchase of bought) {
    const product = products.find((one) => one.left > 0 && isSame(one, purchase));
    if (product) product.left -= 1;
  }
  return products;
}

function listRows(): ShelfRow[] {
  const { unitsLibrary } = getGame();
  const resource = unitsLibrary.getCurrentResource();
  const { basicPrice, stages } = RESOURCE_DATA[resource] ?? RESOURCE_DATA.default;
  const rows: ShelfRow[] = [
    ...DEFAULT_PRODUCTS,
    ...FRUIT_TEMPLATE.flatMap((row) => unitsLibrary.listAvailableByType('fruit').map((code) => fill(row, code))),
    ...RESOURCE_CHESTS_TEMPLATE.map((row) => fill(row, `${resource}chest`)),
    ...Array.from({ length: stages }, (_, stage) => ({
      ...RESOURCE_TEMPLATE,
      unit: { code: resource, stage },
      price: basicPrice * 3 ** stage,
    })),
  ];
  const hero = unitsLibrary.getNextHero();
  if (hero && hero !== 'dwarf') for (const row of HERO_ITEMS_TEMPLATE) rows.unshift(fill(row, hero));
  return rows;
}

const fill = ({ stage, ...row }: (typeof FRUIT_TEMPLATE)[number], code: string): ShelfRow => ({
  unit: { code, stage },
  ...row,
});

/** Compares amounts too, because the same fruit is sold in two pack sizes. */
const isSame = ({ unit, amount }: ShelfRow, purchase: Purchase) => equals(unit, purchase) && amount === purchase.amount;

/** Returns points rounded down to a multiple of 5, at least 5. */
function calcPoints({ price = 0, priceType }: ShelfRow): number {
  const points = priceType === RUBY_PRICE ? price * 3 : price / 11;
  return Math.max(5, 5 * Math.floor(points / 5));
}
