import { Messages } from '../../../framework/core/Messages';
import { Random } from '../../../framework/core/Random';
import { Families } from '../../model/families/Families';
import { getGame } from '../../model/Game';
import type { UnitFilter } from '../../model/unitFilters';
import type { QuestDynamic, QuestRow } from './QuestRow';

/** Chests that every player finds. */
const COMMON_CHESTS = ['sacks', 'woodchest', 'stonechest', 'wagonchest', 'bamboochest', 'sapphirechest'];

const library = () => getGame().unitsLibrary;
const title = (quest: string, name?: string) => String(Messages.get(`Quest.${quest}.title`, { name }));
const familyTitle = (quest: string) => (unit?: UnitFilter) => title(quest, library().getFamilyName(unit!.code!));

const firstOf = (unit?: UnitFilter) => library().listShownUnits(unit!.code!)[0];
const lastOf = (unit?: UnitFilter) => library().listShownUnits(unit!.code!).at(-1)!;
const itself = (unit?: UnitFilter) => ({ code: unit!.code!, stage: unit!.stage! });

const drawFruit = (stage: number) => () => {
  const code = Random.choose(library().listAvailableByType('fruit'));
  return code ? { code, stage } : undefined;
};

const drawChest = () => {
  const code = Random.choose(
    library()
      .listAvailableByType('chest')
      .filter((one) => COMMON_CHESTS.includes(one)),
  );
  return code ? { code } : undefined;
};

const drawCastle = () => {
  const kinds = library()
    .listAvailableByType('resource')
    .map((code) => lastOf({ code }));
  const castles = kinds.flatMap((kind) => getGame().map.listAvailableUnits(kind));
  const castle = Random.choose(castles);
  return castle && { code: castle.code, stage: castle.stage };
};

const drawGenerator = () => {
  const generator = Random.choose(getGame().map.listAvailableUnits({ type: 'generator' }));
  return generator && { code: generator.code };
};

/** Only this stall sells free chests and hero chests. */
const seller = { code: 'discountshop', stage: 0 };
const boughtChest: QuestDynamic = {
  filter: () => library().isOpened(seller),
  getTitle: familyTitle('r_open_chest'),
  getIcon: lastOf,
  listSuppliers: () => [seller],
};

/** The fruit stall has sacks. Other common chests come from the trees and rocks of their resource. */
const listChestSuppliers = (chest?: UnitFilter): UnitFilter[] =>
  chest?.code === 'sacks'
    ? [{ code: 'fruitshop' }]
    : Object.values(Families).flatMap(({ code, resource }) => (`${resource}chest` === chest?.code ? { code } : []));

/** Quests that are drawn repeatedly from level 5 on. */
export const RepeatedQuests: Record<string, QuestRow> = {
  r_collectfruit: {
    quest: { type: 'harvest' },
    dynamic: { getUnit: drawFruit(4), getTitle: familyTitle('r_collectfruit'), getIcon: itself },
  },
  r_createfruit: {
    quest: { type: 'spawn' },
    dynamic: { getUnit: drawFruit(3), getTitle: familyTitle('r_createfruit'), getIcon: itself },
  },
  r_bonusmerge: {
    quest: { type: 'merge', minUnits: 5 },
    dynamic: {
      getTitle: () => title('r_bonusmerge'),
      getIcon: () => ({ bundle: 'repeated_quests', frame: 'bonus_merge' }),
    },
  },
  r_open_freechest: { quest: { type: 'prizeharvested', unit: { code: 'freechest' } }, dynamic: boughtChest },
  r_open_herochest: { quest: { type: 'prizeharvested', unit: { code: 'herochest' } }, dynamic: boughtChest },
  r_open_randomchest: {
    quest: { type: 'prizeharvested' },
    dynamic: {
      getUnit: drawChest,
      getTitle: familyTitle('r_open_randomchest'),
      getIcon: lastOf,
      listSuppliers: listChestSuppliers,
    },
  },
  r_use_randomcastle: {
    quest: { type: 'prizeharvested' },
    dynamic: {
      getUnit: drawCastle,
      getTitle: (unit) => title('r_use_randomcastle', library().getUnitName(itself(unit))),
      getIcon: lastOf,
    },
  },
  r_use_randommine: {
    quest: { type: 'completemining' },
    dynamic: { getUnit: drawGenerator, getTitle: familyTitle('r_use_randommine'), getIcon: firstOf },
  },
  r_builditems: {
    quest: { type: 'build', unit: { type: 'resource' } },
    dynamic: {
      getTitle: () => title('r_builditems'),
      getIcon: () => ({ bundle: 'repeated_quests', frame: 'build_object' }),
    },
  },
};
