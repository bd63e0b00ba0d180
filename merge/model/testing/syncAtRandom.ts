import { isDeepStrictEqual } from 'node:util';
import { Dice } from '../../../framework/core/testing/Dice';
import { findSynced, listSyncTasks } from '../../../framework/data/sync/syncTasks';
import { quarvel } from '../../../framework/quarvel';
import { describeGame } from './describeGame';
import { ServerLine } from './ServerLine';
import { type RandomGame, startRandomGame } from './startRandomGame';
import type { TestWorld } from './TestWorld';

/** Moves until the player takes another device. */
const VISIT = 50;
/** In this time everything comes to rest, and the server gets what it hasn't got yet. */
const REST = 5 * 60_000;

/**
 * Plays at random while the game server fails in every way, and the page is killed now and then. Whenever the line is
 * good again, the server must get just what the device has, and an empty device of the same player all that from it.
 */
export function syncAtRandom(options: RandomGame): { faults: string[]; requests: number } {
  const random = new Dice(options.seed);
  const line = new ServerLine(options.seed);
  const { world, player } = startRandomGame({ ...options, line });
  const faults: string[] = [];
  for (let move = 1; move <= options.moves && faults.length === 0; move++) {
    line.isBad = true;
    player.play();
    if (random.random(20) === 0) world.crash();
    if (move % VISIT) continue;
    line.isBad = false;
    world.wait(REST);
    if (world.game.stopped) world.returnToIsland();
    world.wait(REST);
    const changes = [...compareWithServer(line), ...changeDevice(world)];
    faults.push(...changes.map((change) => `move ${move}: ${change}`));
  }
  world.stop();
  return { faults, requests: line.server.received.length };
}

function compareWithServer({ server }: ServerLine): string[] {
  const tasks = server.players.byId.get(quarvel.user.id)?.tasks ?? {};
  const toSend = (task: string) => JSON.parse(JSON.stringify(findSynced(task)?.getInfo() ?? null));
  const differs = (task: string) => !isDeepStrictEqual(tasks[task] ?? null, toSend(task));
  return listSyncTasks()
    .filter(differs)
    .map((task) => `the server has another "${task}"`);
}

/** The same player, on a device that knows nothing but his name. */
function changeDevice(world: TestWorld): string[] {
  const before = describeGame(world);
  const { id } = world.player;
  world.stop();
  world.stored.clear();
  world.stored.set('hollowmere_nosocial', JSON.stringify({ id }));
  world.load();
  const after = describeGame(world);
  const changed = Object.keys({ ...before, ...after }).filter((key) => before[key] !== after[key]);
  world.game.counter.trigger();
  world.wait(2000);
  return changed.map((key) => `${key}: ${before[key]} became ${after[key]} on the other device`);
}
