import { Dice } from '../../../framework/core/testing/Dice';
import { Families } from '../families/Families';
import type { IslandContent } from '../IslandContent';
import type { UnitRecord } from '../UnitRecord';
import { RandomPlayer } from './RandomPlayer';
import { TestWorld, type WorldOptions } from './TestWorld';

export interface RandomGame {
  level: IslandContent;
  /** Chance is the same for the same seed. */
  seed: number;
  moves: number;
  /** Starts with nothing but what the first fog reveals. */
  isNew?: boolean;
  line?: WorldOptions['line'];
}

const isStored = ({ code }: UnitRecord) => code !== 'decorator' && !!Families[code];

/** Opens an island that has all its things, or that of a new player, with somebody who plays at random. */
export function startRandomGame({ level, seed, isNew, line }: RandomGame): { world: TestWorld; player: RandomPlayer } {
  const stored = isNew ? [] : level.field.filter(isStored);
  const units = Object.fromEntries(stored.map(({ x, y, ...unit }) => [`${x}_${y}`, unit]));
  const chance = new Dice(seed);
  Math.random = () => chance.nextDouble();
  const world = new TestWorld({ level, units, isNew, line });
  const player = new RandomPlayer(world, seed);
  world.start();
  // The records were written by hand: now all are as the game writes them.
  for (const unit of world.game.map.listUnits()) unit.save();
  return { world, player };
}
