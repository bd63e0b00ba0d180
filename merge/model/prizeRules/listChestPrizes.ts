import { Random } from '../../../framework/core/Random';
import { getLastStage } from '../families/Families';
import type { Merge } from '../Merge';
import type { Unit } from '../Unit';
import type { UnitKind } from '../UnitRecord';
import { type ChestItem, listChestItems } from './ChestListPrize';

/** Level from which hero items appear. */
export const HERO_ITEMS_LEVEL = 3;

/** Prize of a small hero chest that would be empty, because the player has all heroes. */
const CONSOLATION: UnitKind = { code: 'coins', stage: 0 };

/**
 * Returns a chest's contents. The draw is seeded by player and cell, so the chest's window shows exactly what the chest
 * will give, also after a restart.
 */
export function listChestPrizes(game: Merge, chest: Unit): UnitKind[] {
  chest.seedRandom();
  const contents = listChestItems(chest).flatMap(([key, item]) => {
    const stages = listStages(item);
    const always = stages.flatMap((stage) => Array<number>(item.basic[stage]!).fill(stage));
    const prizes = always.map((stage) => makePrize(game, key, item, stage));
    for (let left = item.bonus ? Random.random(...item.bonus) : 0; left > 0; left--) {
      if (item.prob !== undefined && Random.nextDouble() > item.prob) continue;
      const stage = drawStage(item, stages);
      if (stage !== undefined) prizes.push(makePrize(game, key, item, stage));
    }
    return prizes.filter((prize) => prize !== undefined);
  });
  return contents.length > 0 ? contents : [{ ...CONSOLATION }];
}

/** Returns the stages that can appear. */
export const listStages = (item: ChestItem): number[] =>
  [...item.basic.keys()].filter((stage) => item.basic[stage]! >= 0);

/** Returns the probability of a stage within one draw. */
export const weightOf = (item: ChestItem, stage: number, stages: readonly number[]): number =>
  item.itemsProb ? (item.itemsProb[stage] ?? 0) : 1 / stages.length;

function drawStage(item: ChestItem, stages: readonly number[]): number | undefined {
  const draw = Random.nextDouble();
  let sum = 0;
  return stages.find((stage) => {
    sum += weightOf(item, stage, stages);
    return draw <= sum;
  });
}

function makePrize(game: Merge, key: string, item: ChestItem, stage: number): UnitKind | undefined {
  const code = chooseCode(game, key, item, stage);
  return code ? game.decreasePrizeStageIfNeeded({ code, stage }) : undefined;
}

function chooseCode(game: Merge, key: string, item: ChestItem, stage: number): string | undefined {
  if (item.family) return Random.choose(game.unitsLibrary.listAvailableByType(key));
  if (!item.hero) return key;
  const hero = game.unitsLibrary.getNextHero();
  const isThing = hero && stage < getLastStage(hero);
  return isThing && game.gameLevel.getLevel() >= HERO_ITEMS_LEVEL ? hero : undefined;
}
