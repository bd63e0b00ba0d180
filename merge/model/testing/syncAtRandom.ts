import { isDeepStrictEqual } from 'node:util';
import { playerActivity } from '../../../framework/core/platform/playerActivity';
import { Dice } from '../../../framework/core/testing/Dice';
import { findSynced, listSyncTasks } from '../../../framework/data/sync/syncTasks';
import { quarvel } from '../../../framework/quarvel';
import { changeDevice } from './changeDevice';
import { describeGame } from './describeGame';
import { describeEvents, playEvents } from './playEvents';
import { ServerLine } from './ServerLine';
import { type RandomGame, startRandomGame } from './startRandomGame';
import type { TestWorld } from './TestWorld';

/** Number of moves between two changes of the device. */
const VISIT = 50;
/** Time in which everything ends and is uploaded, in milliseconds. */
const REST = 5 * 60_000;

/**
 * Plays random moves while the server fails in every way and the page crashes. As soon as the server works again, it
 * must have the same data as the device. The player's second device, which starts empty, must receive all of it.
 */
export function syncAtRandom(options: RandomGame): { faults: string[]; requests: number } {
  const random = new Dice(options.seed);
  const line = new ServerLine(options.seed);
  const { world, player } = startRandomGame({ ...options, player: { level: options.isNew ? 0 : 8 }, line });
  line.onNewIsland = () => {
    world.openIsland();
    world.game.counter.trigger();
  };
  const faults: string[] = [];
  let other = new Map([['hollowmere_nosocial', JSON.stringify({ id: world.player.id })]]);
  let hasParted = false;
  for (let move = 1; move <= options.moves && faults.length === 0; move++) {
    line.isBad = true;
    playerActivity.isPlaying = true;
    player.play();
    playEvents(random);
    if (random.random(20) === 0) world.crash();
    if (random.random(40) === 0) {
      // Unsent changes may be lost, because the other device may have a newer game.
      other = changeDevice(world, other);
      hasParted = true;
    }
    if (move % VISIT) continue;
    line.isBad = false;
    comeToRest(world, line);
    const changes = compareWithServer(line);
    if (line.setbacks > 0) changes.push('an older island has taken the place of a newer one');
    // A new player without a hero starts over at each visit.
    const hasHero = world.game.map.listUnits().some((unit) => unit.getData().makesorder);
    const before = { ...describeGame(world), ...describeEvents() };
    other = changeDevice(world, other);
    if (hasHero && !hasParted) changes.push(...compare(before, { ...describeGame(world), ...describeEvents() }));
    hasParted = false;
    world.game.counter.trigger();
    world.wait(2000);
    faults.push(...changes.map((change) => `move ${move}: ${change}`));
  }
  world.stop();
  return { faults, requests: line.server.received.length };
}

/** Waits until everything is uploaded. */
function comeToRest(world: TestWorld, line: ServerLine): void {
  // During a tutorial, the game doesn't load a newer island. It does so at the restart.
  world.restart();
  world.wait(REST);
  if (world.game.stopped) world.returnToIsland();
  world.wait(REST);
  // Workers continue: their last results may still be on their way.
  for (let second = 0; second < 20 && compareWithServer(line).length > 0; second++) world.wait(1000);
}

function compareWithServer({ server }: ServerLine): string[] {
  const tasks = server.players.byId.get(quarvel.user.id)?.tasks ?? {};
  const toSend = (task: string) => JSON.parse(JSON.stringify(findSynced(task)?.getInfo() ?? null));
  const differs = (task: string) => !isDeepStrictEqual(tasks[task] ?? null, toSend(task));
  return listSyncTasks()
    .filter(differs)
    .map((task) => `the server has another "${task}"`);
}

const compare = (before: Record<string, unknown>, after: Record<string, unknown>): string[] =>
  Object.keys({ ...before, ...after })
    .filter((key) => before[key] !== after[key])
    .map((key) => `${key}: ${before[key]} became ${after[key]} on the other device`);
