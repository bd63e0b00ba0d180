import { isDeepStrictEqual } from 'node:util';
import { Dice } from '../../../framework/core/testing/Dice';
import type { ServerState } from '../../../framework/data/sync/SyncIn';
import type { IslandContent } from '../IslandContent';
import { changeDevice } from './changeDevice';
import { describeGame } from './describeGame';
import { describeEvents, playEvents } from './playEvents';
import { ServerLine } from './ServerLine';
import { startRandomGame } from './startRandomGame';

const MOVES = 30;
const REST = 5 * 60_000;

const mapValues = (copy: ServerState, change: (value: unknown) => unknown): ServerState =>
  Object.fromEntries(Object.entries(copy).map(([name, value]) => [name, change(value)]));

/** Copies of a player that a broken server might send. */
const damages: Record<string, (copy: ServerState) => unknown> = {
  nothing: () => ({}),
  'a text': () => 'all of it',
  'no account': ({ users: _, ...copy }) => copy,
  'no game': ({ games: _, ...copy }) => copy,
  'no island': ({ units: _, ...copy }) => copy,
  'an empty island': (copy) => ({ ...copy, units: {} }),
  'only numbers': (copy) => mapValues(copy, () => 5),
  'only lists': (copy) => mapValues(copy, () => [null, 'x', {}]),
  'numbers for families': (copy) => ({ ...copy, units: mapValues(copy.units as ServerState, () => 5) }),
};

/**
 * Sends a damaged copy to the player's second device: it must leave the server's copy as it was, and the device must
 * have everything as soon as the server is well again. Returns what differs, by the kind of damage.
 */
export function spoilAnswers({ level, seed }: { level: IslandContent; seed: number }): Record<string, string[]> {
  const random = new Dice(seed);
  const line = new ServerLine(seed);
  const { world, player } = startRandomGame({ level, seed, moves: MOVES, player: { level: 8 }, line });
  line.onNewIsland = () => void world.openIsland();
  for (let move = 0; move < MOVES; move++) {
    player.play();
    playEvents(random);
  }
  world.wait(REST);
  const describe = () => ({ ...describeGame(world), ...describeEvents() });
  const listParts = () => structuredClone(line.server.players.byId.get(world.player.id)!.tasks);
  const newDevice = new Map([['hollowmere_nosocial', JSON.stringify({ id: world.player.id })]]);
  const faults: Record<string, string[]> = {};
  for (const [name, changeCopy] of Object.entries(damages)) {
    const copy = listParts();
    const before = changeDevice(world, newDevice);
    const wanted = describe();
    line.changeCopy = changeCopy;
    changeDevice(world, newDevice);
    world.wait(REST);
    const now = listParts();
    const changed = Object.keys(copy).filter((part) => !isDeepStrictEqual(copy[part], now[part]));
    faults[name] = changed.map((part) => `the server has another "${part}"`);
    line.changeCopy = (whole) => whole;
    world.load();
    const has: Record<string, unknown> = describe();
    faults[name].push(
      ...Object.entries(wanted).flatMap(([key, value]) => (has[key] === value ? [] : [`${key} differs`])),
    );
    changeDevice(world, before);
  }
  world.stop();
  return faults;
}
