import { Random } from '../../../framework/core/Random';
import { getFamily } from '../../model/families/Families';
import type { UnitKind } from '../../model/UnitRecord';

/** Values of a fighter. Times are milliseconds from the start of a strike. */
export interface Fighter {
  unit: UnitKind;
  hp: number;
  damage: number;
  /** When the target is hit. */
  attackTime: number;
  /** When the fighter can strike again. */
  recoveryTime: number;
}

const MAX_FIGHTERS = 6;
/** Strength of the enemies, as a fraction of the player's squad. */
const WEAKNESS = 0.9;
/** Stage of the enemy trees, by the rank of the player's soldiers. */
const enemyStages = [1, 1, 1, 3, 3, 5];

/**
 * Returns the squad for `force` soldiers, the strongest first, and its enemies. Uses the shared generator: seed it
 * before.
 */
export function chooseForces(force: number): { soldiers: Fighter[]; enemies: Fighter[] } {
  const ranks = chooseRanks(force);
  const soldiers = ranks.map(createSoldier);
  const count = Random.random(Math.max(ranks.length - 1, 1), Math.min(ranks.length + 1, MAX_FIGHTERS));
  const perEnemy = (key: 'hp' | 'damage') =>
    Math.floor((soldiers.reduce((sum, soldier) => sum + soldier[key], 0) / count) * WEAKNESS);
  const enemies = Array.from({ length: count }, () => ({
    unit: { code: 'woodsource', stage: Random.choose(ranks.map((rank) => enemyStages[rank]!)) ?? enemyStages[0]! },
    hp: perEnemy('hp'),
    damage: perEnemy('damage'),
    attackTime: 550,
    recoveryTime: 2000,
  }));
  return { soldiers, enemies };
}

/** Returns as many soldiers of the highest rank as the force pays for, then of the next one. */
function chooseRanks(force: number): number[] {
  const prices = getFamily('wands').units.map(({ value = 0 }) => value);
  const ranks: number[] = [];
  let left = force;
  for (let rank = prices.length - 1; rank >= 0; rank--) {
    while (ranks.length < MAX_FIGHTERS && prices[rank]! <= left) {
      ranks.push(rank);
      left -= prices[rank]!;
    }
  }
  return ranks;
}

function createSoldier(rank: number): Fighter {
  const level = 1 + 2 * rank;
  return {
    unit: { code: 'wands', stage: rank },
    hp: 50 + 10 * level,
    damage: 20 + 4 * level,
    attackTime: 450,
    recoveryTime: 1800,
  };
}
