import { describeGame } from './describeGame';
import { findFaults } from './findFaults';
import { type RandomGame, startRandomGame } from './startRandomGame';
import type { TestWorld } from './TestWorld';

/** Moves from one visit of the player to the next. */
const VISIT = 50;

/**
 * Plays so many random moves on an island that has all its things, leaving and coming back now and then. Stops at the
 * first broken rule and tells which moves led there.
 */
export function playRandomly(options: RandomGame): { faults: string[]; world: TestWorld } {
  const { world, player } = startRandomGame(options);
  const latest: string[] = [];
  for (let move = 1; move <= options.moves; move++) {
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
