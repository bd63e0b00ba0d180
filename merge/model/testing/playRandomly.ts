import { RandomGenerator } from '../../../framework/core/Random';
import type { LevelContent } from '../../../framework/levels/episodes/LevelContent';
import { Families } from '../families/Families';
import type { UnitRecord } from '../UnitRecord';
import { describeGame } from './describeGame';
import { findFaults } from './findFaults';
import { RandomPlayer } from './RandomPlayer';
import { TestWorld } from './TestWorld';

interface RandomGame {
  level: LevelContent;
  seed: number;
  moves: number;
  /** Starts with nothing but what the first fog reveals. */
  isNew?: boolean;
}

/** Moves from one visit of the player to the next. */
const VISIT = 50;

/**
 * Plays so many random moves on an island that has all its things, leaving and coming back now and then. Stops at the
 * first broken rule and tells which moves led there.
 */
export function playRandomly({ level, seed, moves, isNew }: RandomGame): { faults: string[]; world: TestWorld } {
  const stored = isNew ? [] : level.field.filter(isStored);
  const units = Object.fromEntries(stored.map(({ x, y, ...unit }) => [`${x}_${y}`, unit]));
  const chance = new RandomGenerator();
  chance.seed(seed);
  Math.random = () => chance.nextDouble();
  const world = new TestWorld({ level, units, isNew });
  const player = new RandomPlayer(world, seed);
  world.start();
  // The records were written by hand: now all are as the game writes them.
  for (const unit of world.game.map.listUnits()) unit.save();
  const latest: string[] = [];
  for (let move = 1; move <= moves; move++) {
    latest.push(`${move}: ${player.play()}`);
    // On the battlefield and in the dragon's mine there is no island.
    if (world.game.stopped) continue;
    const faults =
      move % VISIT
        ? findFaults(world.game, { withRecords: move % 10 === 0 })
        : visitAgain(world, move % (2 * VISIT) === 0);
    faults.push(...player.faults);
    if (faults.length > 0) return { faults: [...latest.slice(-5), ...faults], world };
  }
  world.stop();
  return { faults: [], world };
}

const isStored = ({ code }: UnitRecord) => code !== 'decorator' && !!Families[code];

/** A game that has come to rest must be the same after loading; one left in a hurry must still be sound. */
function visitAgain(world: TestWorld, isHurried: boolean): string[] {
  if (!isHurried) world.wait(10000);
  if (world.game.stopped) return [];
  const before = describeGame(world);
  world.stop();
  world.load();
  const after = describeGame(world);
  world.game.counter.trigger();
  world.wait(2000);
  const changes = Object.keys({ ...before, ...after }).filter((key) => before[key] !== after[key]);
  const faults = isHurried ? [] : changes.map((key) => `${key}: ${before[key]} became ${after[key]} by loading`);
  return [...faults, ...findFaults(world.game)];
}
