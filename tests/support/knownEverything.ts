import { TABS } from '../../framework/store/TABS';
import { Families } from '../../merge/model/families/Families';

const { UNITS_FRUIT, UNITS_RESOURCE, UNITS_DISCOUNT } = TABS;

/** Returns the record of a player who knows all units and shops, so that no window introduces them. */
export const knownEverything = () => ({
  unitsLibrary: {
    opened: Object.fromEntries(Object.values(Families).map(({ code, units }) => [code, 2 ** units.length - 1])),
  },
  unitsShop: Object.fromEntries(
    [UNITS_FRUIT, UNITS_RESOURCE, UNITS_DISCOUNT].map((tab) => [tab, { refreshTime: Date.now() }]),
  ),
});
