import { getLastStage } from '../families/Families';
import type { Merge } from '../Merge';
import type { UnitKind } from '../UnitRecord';
import { type ChestItem, listChestItems } from './ChestListPrize';
import { listStages, weightOf } from './listChestPrizes';

/** Content of the odds window; `prob` is in percent. */
export interface ChestOdds {
  minAmount: number;
  maxAmount: number;
  types: (UnitKind & { prob: number })[];
}

/** Returns the families from which a chest's item can be drawn for this player. */
function listCodes(game: Merge, key: string, item: ChestItem): string[] {
  if (item.family) return game.unitsLibrary.listAvailableByType(key);
  if (!item.hero) return [key];
  const hero = game.unitsLibrary.getNextHero();
  return hero ? [hero] : [];
}

const isHeroHimself = (item: ChestItem, code: string, stage: number) => item.hero && stage >= getLastStage(code);

/** Returns every unit that the chest can contain now. */
export const listChestReach = (game: Merge, chest: UnitKind): UnitKind[] =>
  listChestItems(chest).flatMap(([key, item]) =>
    listCodes(game, key, item).flatMap((code) =>
      listStages(item)
        .filter((stage) => !isHeroHimself(item, code, stage))
        .map((stage) => ({ code, stage })),
    ),
  );

function describeItem(game: Merge, key: string, item: ChestItem): ChestOdds {
  const stages = listStages(item);
  const always = stages.reduce((sum, stage) => sum + item.basic[stage]!, 0);
  const [least, most] = item.bonus ?? [0, 0];
  const types = stages.flatMap((stage) => {
    const weight = weightOf(item, stage, stages);
    const codes = listCodes(game, key, item).filter((code) => !isHeroHimself(item, code, stage));
    return weight ? codes.map((code) => ({ code, stage, prob: weight / codes.length })) : [];
  });
  return { minAmount: always + (item.prob === undefined ? least : 0), maxAmount: always + most, types };
}

/** Returns the percentage of each unit among all contents, the most likely first. */
export function chestOdds(game: Merge, chest: UnitKind): ChestOdds {
  const items = listChestItems(chest)
    .map(([key, item]) => describeItem(game, key, item))
    .filter(({ types, maxAmount }) => types.length > 0 && maxAmount > 0);
  const minAmount = items.reduce((sum, item) => sum + item.minAmount, 0);
  const maxAmount = items.reduce((sum, item) => sum + item.maxAmount, 0);
  const mean = (minAmount + maxAmount) / 2;

  const types = items.flatMap((item) =>
    item.types.map((type) => ({ ...type, prob: (type.prob * (item.minAmount + item.maxAmount)) / 2 / mean })),
  );
  return { minAmount, maxAmount, types: toPercent(types) };
}

/** Rounds so that the sum is 100: the last type gets the remainder. */
function toPercent(types: ChestOdds['types']): ChestOdds['types'] {
  let before = 0;
  const shown: ChestOdds['types'] = [];
  for (const type of types) {
    shown.push(type);
    if (type === types.at(-1) || before + type.prob >= 1) break;
    before += type.prob;
  }
  const last = shown.at(-1);
  if (last) last.prob = 1 - before;
  return shown.map((type) => ({ ...type, prob: Math.round(10000 * type.prob) / 100 })).sort((a, b) => b.prob - a.prob);
}
