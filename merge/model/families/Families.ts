import { TABS } from '../../../framework/store/TABS';
import type { UnitKind } from '../UnitRecord';
import { ChestFamily } from './ChestFamily';
import { CustomFamily } from './CustomFamily';
import type { Family, FamilyDraft, StageData } from './Family';
import { FruitFamily } from './FruitFamily';
import { GeneratorFamily } from './GeneratorFamily';
import { HeroFamily } from './HeroFamily';
import { MagicPlantFamily } from './MagicPlantFamily';
import { CoinsPlantFamily, EnergyPlantFamily, RubiesPlantFamily } from './PrizePlantFamily';
import { Recipes } from './Recipes';
import { ResourceFamily } from './ResourceFamily';
import { SourceFamily } from './SourceFamily';
import { ShapeSquare, ShapeTopRightCorner } from './shapes';
import { ValuableFamily } from './ValuableFamily';

/** Finished dishes, one stage for each recipe. */
const DishesFamily = (): FamilyDraft => ({
  type: 'dish',
  units: Recipes.map(({ code }) => ({ dish: code, bubble: true, unmergeable: true })),
});

const DecoratorFamily = (): FamilyDraft => ({
  type: 'decorator',
  units: [{ multicell: ShapeTopRightCorner, unmergeable: true }],
});

const UnitsShopFamily = ({ tab }: { tab: number }): FamilyDraft => ({
  type: 'unitsshop',
  units: [{ unmergeable: true, important: true, unitsshop: true, tab }],
});

const SpecialUnitFamily = (data: StageData): FamilyDraft => ({ units: [data] });

/** All families. The order matters: the first hero that a player lacks is their next one. */
const drafts: Record<string, FamilyDraft> = {
  wood: ResourceFamily(9, 'wood'),
  stone: ResourceFamily(10, 'stone'),
  wagon: ResourceFamily(10, 'wagon'),
  bamboo: ResourceFamily(10, 'bamboo'),
  sapphire: ResourceFamily(11, 'sapphire'),

  wheat: FruitFamily({ hours: 3 }),
  candies: FruitFamily({ hours: 4 }),
  apple: FruitFamily({ hours: 5 }),
  strawberry: FruitFamily({ hours: 3 }),
  mushrooms: FruitFamily({ hours: 4 }),
  corn: FruitFamily({ hours: 5 }),

  treasure: ChestFamily('treasure'),
  herochest: ChestFamily('herochest'),
  freechest: ChestFamily('freechest'),
  dailytaskchest: ChestFamily('dailytaskchest'),
  sacks: ChestFamily('sacks'),
  coinsplantchest: ChestFamily('coinsplantchest'),
  rubiesplantchest: ChestFamily('rubiesplantchest'),
  energyplantchest: ChestFamily('energyplantchest'),
  woodchest: ChestFamily('woodchest'),
  stonechest: ChestFamily('stonechest'),
  wagonchest: ChestFamily('wagonchest'),
  bamboochest: ChestFamily('bamboochest'),
  sapphirechest: ChestFamily('sapphirechest'),

  wands: ValuableFamily('wands', { amounts: [5, 15, 45, 135, 405, 1215], exp: [0, 1, 3, 5, 7, 10] }),
  coins: ValuableFamily('coins', {
    amounts: [0, 1, 3, 10, 30, 90, 270, 810],
    exp: [0, 1, 2, 3, 5, 7, 9, 15],
    shineFrom: 4,
  }),
  rubies: ValuableFamily('rubies', { amounts: [0, 2, 6, 20, 60, 180], exp: [0, 1, 1, 2, 3, 10], shineFrom: 2 }),
  worker: CustomFamily(5, { instantWorker: true }),
  crystal: CustomFamily(4, { shine: true, crystal: true }),

  woodsource: SourceFamily('wood'),
  stonesource: SourceFamily('stone'),
  wagonsource: SourceFamily('wagon'),
  bamboosource: SourceFamily('bamboo'),
  sapphiresource: SourceFamily('sapphire'),
  woodgenerator: GeneratorFamily('wood'),
  stonegenerator: GeneratorFamily('stone'),
  wagongenerator: GeneratorFamily('wagon'),
  bamboogenerator: GeneratorFamily('bamboo'),
  sapphiregenerator: GeneratorFamily('sapphire'),

  dishes: DishesFamily(),
  dwarf: HeroFamily(2),
  king: HeroFamily(4),
  bear: HeroFamily(7),
  elf: HeroFamily(8),
  warlock: HeroFamily(9),
  troll: HeroFamily(10),
  knight: HeroFamily(11),

  multiCellBody: SpecialUnitFamily({ multiCellBody: true }),
  specialoffer: SpecialUnitFamily({ unmergeable: true, specialoffer: true }),
  dragonmine: SpecialUnitFamily({
    minigame: 'minesweeper',
    unmergeable: true,
    multicell: ShapeSquare,
    important: true,
  }),
  decorator: DecoratorFamily(),

  magicplant: MagicPlantFamily(9),
  rubiesplant: RubiesPlantFamily(3),
  coinsplant: CoinsPlantFamily(3),
  energyplant: EnergyPlantFamily(3),

  fruitshop: UnitsShopFamily({ tab: TABS.UNITS_FRUIT }),
  resourceshop: UnitsShopFamily({ tab: TABS.UNITS_RESOURCE }),
  discountshop: UnitsShopFamily({ tab: TABS.UNITS_DISCOUNT }),
};

/** All families by code. */
export const Families: Readonly<Record<string, Family>> = Object.fromEntries(
  Object.entries(drafts).map(([code, family]) => [code, { code, ...family }]),
);

/** Returns the family of a known unit. Stored and received codes are checked with `isKnownUnit` first. */
export function getFamily(code: string): Family {
  const family = Families[code];
  if (!family) throw new Error(`Unknown unit family: ${code}`);
  return family;
}

export function getStageData({ code, stage }: UnitKind): StageData {
  const data = getFamily(code).units[stage];
  if (!data) throw new Error(`Unknown unit: ${code} ${stage}`);
  return data;
}

export const getLastStage = (code: string): number => getFamily(code).units.length - 1;
