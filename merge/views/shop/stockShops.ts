/*
 * Fills the framework's shared shop tables with the merge game's products, item lists and tile
 * plans when it is imported.
 */
import { shopItems } from '../../../framework/store/shopItems';
import { TABS } from '../../../framework/store/TABS';
import { VirtualProducts } from '../../../framework/store/VirtualProducts';
import { inOneRow, inPairs, tilePlans } from '../../../framework/store/views/TilePlan';
import { islandProducts } from '../../economy/shop/islandProducts';

const upTo = <T>(count: number, make: (count: number) => T): T[] =>
  Array.from({ length: count }, (_, index) => make(index + 1));

// Runs once, when the first shop window is loaded. The merge game uses large tiles only.
Object.assign(VirtualProducts, islandProducts);
// Replaces the whole list of each tab named here; other tabs keep theirs.
Object.assign(shopItems, {
  [TABS.LIVES]: ['energyLottery', 'buyEnergy350', 'buyEnergy700', 'buyEnergy', 'energyForVideo', 'energyForVideoShort'],
  [TABS.SOFT_CURRENCY]: ['softCurrencyVerySmall', 'softCurrencySmall', 'softCurrencyMedium', 'softCurrencyLarge'],
});
// Index 0 holds the plan made for a count of 1, so `upTo(7, …)` covers counts 1 to 7.
Object.assign(tilePlans, {
  lying: { compact: upTo(7, inOneRow), expanded: upTo(20, inOneRow) },
  upright: { compact: upTo(7, inPairs), expanded: upTo(20, inOneRow) },
});
