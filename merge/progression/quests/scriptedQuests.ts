import { Messages } from '../../../framework/core/Messages';
import { TABS } from '../../../framework/store/TABS';
import { getGame } from '../../model/Game';
import type { UnitKind } from '../../model/UnitRecord';
import type { QuestDynamic, QuestRow } from './QuestRow';

const unit = (code: string, stage: number): UnitKind => ({ code, stage });
const beforeLevel = (level: number) => ({ filter: () => getGame().gameLevel.getLevel() < level });

const upgradeTitle = (stage: number): QuestDynamic => ({
  getTitle: () => {
    const name = getGame().unitsLibrary.getUnitName(unit('woodgenerator', stage));
    return String(Messages.get('Quest.woodgenerator_1.title', { name }));
  },
});

const shopQuest = (code: string, tab: number): QuestRow => ({
  trigger: unit(code, 0),
  tutorial: `${code}_0`,
  // Players may have found the shop's unit before the shop was released.
  dynamic: { comesLate: () => !getGame().unitsShop[tab]!.isKnown() },
  quest: { type: 'buyfreeunit', unit: unit(code, 0), tab },
});

/** Quests of the story. */
export const scriptedQuests: Record<string, QuestRow> = {
  wheat_3: {
    trigger: unit('dwarf', 1),
    tutorial: 'wheat_3',
    dynamic: beforeLevel(4),
    quest: { type: 'spawn', unit: unit('wheat', 3), silent: true },
  },
  dishes_0: {
    trigger: unit('wheat', 3),
    tutorial: 'dishes_0',
    dynamic: beforeLevel(5),
    quest: { type: 'spawn', unit: unit('wands', 0) },
  },
  woodsource_1_0: { trigger: unit('woodsource', 1), quest: { type: 'openfog' } },
  woodsource_1_1: {
    trigger: unit('woodsource', 1),
    tutorial: 'woodsource_1_1',
    quest: { type: 'mine', unit: unit('woodsource', 1) },
  },
  candies_4: { trigger: unit('candies', 4), quest: { type: 'harvest', unit: unit('candies', 4) } },
  wheat_4: { trigger: unit('wood', 8), quest: { type: 'harvest', unit: unit('wheat', 4) } },
  dragonisland_1: {
    trigger: unit('king', 3),
    dynamic: {
      filter: () => !getGame().unitsLibrary.isOpened(unit('dragonmine', 0)),
      comesLate: () => true,
      getIcon: () => unit('dragonmine', 0),
      attentionTo: () => getGame().fogs.getBlockById('dragonIsland')?.head,
    },
    quest: { type: 'opendragon' },
  },
  woodgenerator_1: {
    trigger: unit('woodgenerator', 0),
    tutorial: 'woodgenerator_1',
    dynamic: upgradeTitle(1),
    quest: { type: 'spawn', unit: unit('woodgenerator', 1) },
  },
  woodgenerator_2: {
    trigger: unit('woodgenerator', 1),
    dynamic: upgradeTitle(2),
    quest: { type: 'spawn', unit: unit('woodgenerator', 2) },
  },
  fruitshop_0: shopQuest('fruitshop', TABS.UNITS_FRUIT),
  resourceshop_0: shopQuest('resourceshop', TABS.UNITS_RESOURCE),
  discountshop_0: shopQuest('discountshop', TABS.UNITS_DISCOUNT),
};
