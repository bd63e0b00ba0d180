import { Random } from '../../../framework/core/Random';
import { Families } from '../families/Families';
import type { FamilyType } from '../families/Family';
import type { Merge } from '../Merge';
import type { UnitKind } from '../UnitRecord';
import { HERO_ITEMS_LEVEL } from './listChestPrizes';

/** A unit of a known family, or of any family of a type that the player has met. */
export type Pick = UnitKind | { type: FamilyType; stage: number };

export const Times = (count: number, unit: Pick): Pick[] => Array(count).fill(unit);

export const Maybe = (chance: number, unit: Pick): Pick[] => (Random.nextDouble() < chance ? [unit] : []);

/** A thing of the next hero, of one of his first stages. */
export function HeroItem(game: Merge, chance: number, stages: number): Pick[] {
  if (Random.nextDouble() >= chance) return [];
  const stage = Math.floor(Random.nextDouble() * stages);
  const code = game.unitsLibrary.getNextHero();
  const isThing = code && stage < Families[code].units.length - 1;
  return isThing && game.gameLevel.getLevel() >= HERO_ITEMS_LEVEL ? [{ code, stage }] : [];
}

/** Draws so many units, each by its share; what the shares leave is for `rest`. The rare ones come first. */
export function Probability(count: number, rest: Pick, ...shares: readonly [number, Pick][]): Pick[] {
  const all = [...shares, [100, rest] as const];
  return Array.from({ length: count }, () => {
    let draw = Random.nextDouble();
    return all.find(([share]) => {
      draw -= share;
      return draw < 0;
    })!;
  })
    .sort(([a], [b]) => a - b)
    .map(([, unit]) => unit);
}
