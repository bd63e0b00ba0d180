import { Random } from '../../../framework/core/Random';
import { getLastStage } from '../families/Families';
import type { FamilyType } from '../families/Family';
import type { Merge } from '../Merge';
import type { UnitKind } from '../UnitRecord';
import { HERO_ITEMS_LEVEL } from './listChestPrizes';

/** A unit of a given family, or of a random discovered family of a type. */
export type Pick = UnitKind | { type: FamilyType; stage: number };

export const Times = (count: number, unit: Pick): Pick[] => Array(count).fill(unit);

export const Maybe = (chance: number, unit: Pick): Pick[] => (Random.nextDouble() < chance ? [unit] : []);

/** Returns an item of the next hero, in one of its first `stages` stages. */
export function HeroItem(game: Merge, chance: number, stages: number): Pick[] {
  if (Random.nextDouble() >= chance) return [];
  const stage = Math.floor(Random.nextDouble() * stages);
  const code = game.unitsLibrary.getNextHero();
  const isThing = code && stage < getLastStage(code);
  return isThing && game.gameLevel.getLevel() >= HERO_ITEMS_LEVEL ? [{ code, stage }] : [];
}

/** Draws `count` units by their probabilities; the remainder goes to `rest`. The result lists rare units first. */
export function Probability(count: number, rest: Pick, ...chances: readonly [number, Pick][]): Pick[] {
  const all = [...chances, [100, rest] as const];
  return Array.from({ length: count }, () => {
    let draw = Random.nextDouble();
    return all.find(([chance]) => {
      draw -= chance;
      return draw < 0;
    })!;
  })
    .sort(([a], [b]) => a - b)
    .map(([, unit]) => unit);
}
