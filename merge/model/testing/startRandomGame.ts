import { Dice } from '../../../framework/core/testing/Dice';
import { Families } from '../families/Families';
import type { IslandContent } from '../IslandContent';
import type { UnitRecord } from '../UnitRecord';
import { RandomPlayer } from './RandomPlayer';
import { TestWorld, type WorldOptions } from './TestWorld';

export interface RandomGame {
  level: IslandContent;
  /** Seed of all random numbers. */
  seed: number;
  moves: number;
  /** True to start with only the units of the first fog block. */
  isNew?: boolean;
  player?: WorldOptions['player'];
  line?: WorldOptions['line'];
}

const isStored = ({ code }: UnitRecord) => code !== 'decorator' && !!Families[code];

/** Opens a complete island, or that of a new player, with a simulated player. */
export function startRandomGame({ level, seed, isNew, ...options }: RandomGame): {
  world: TestWorld;
  player: RandomPlayer;
} {
  const stored = isNew ? [] : level.field.filter(isStored);
  const units = Object.fromEntries(stored.map(({ x, y, ...unit }) => [`${x}_${y}`, unit]));
  const chance = new Dice(seed);
  Math.random = () => chance.nextDouble();
  const world = new TestWorld({ level, units, isNew, ...options });
  const player = new RandomPlayer(world, seed);
  world.start();
  // Rewrites the hand-written records in the game's own format.
  for (const unit of world.game.map.listUnits()) unit.save();
  return { world, player };
}
