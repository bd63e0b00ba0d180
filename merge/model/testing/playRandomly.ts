import { describeGame } from './describeGame';
import { findFaults } from './findFaults';
import { type RandomGame, startRandomGame } from './startRandomGame';
import type { TestWorld } from './TestWorld';

/** Number of moves between two restarts. */
const VISIT = 50;

/**
 * Plays random moves on a complete island and restarts now and then. Stops at the first broken rule and returns it with
 * the last moves.
 */
export function playRandomly(options: RandomGame): { faults: string[]; world: TestWorld } {
  const { world, player } = startRandomGame(options);
  const latest: string[] = [];
  for (let move = 1; move <= options.moves; move++) {
    latest.push(`${move}: ${player.play()}`);
    // There is no island during a battle or in the mine.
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

/** After a pause, the game must be the same after loading. Without a pause, it must still keep the rules. */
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
