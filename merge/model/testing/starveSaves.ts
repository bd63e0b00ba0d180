import { noop } from '../../../framework/core/noop';
import { Dice } from '../../../framework/core/testing/Dice';
import { DataLoader } from '../../../framework/data/DataLoader';
import { Journal } from '../../../framework/data/Journal';
import { type RandomGame, startRandomGame } from './startRandomGame';

type Texts = Record<string, string | null>;

const JOURNAL = 'hollowmere_nosocial_journal';
const MOST_WRITES = 15;

/**
 * Plays random moves on a device that soon refuses writes. After each write, a restart must find the state before the
 * move or after it.
 */
export function starveSaves(options: RandomGame): { contents: number; refusals: number; faults: string[] } {
  const { world, player } = startRandomGame(options);
  const random = new Dice(options.seed);
  const faults: string[] = [];
  let [contents, refusals] = [0, 0];
  for (let move = 1; move <= options.moves && faults.length === 0; move++) {
    player.prepare();
    DataLoader.processSaveQueue();
    const before = readTexts(world.stored);
    const name = player.move();

    const seen: Texts[] = [];
    let room = random.random(MOST_WRITES);
    world.hasRoom = () => room-- > 0;
    world.onStored = () => void seen.push(readTexts(world.stored));
    DataLoader.processSaveQueue();
    if (DataLoader.corrupted) refusals++;
    world.hasRoom = () => true;
    world.onStored = noop;
    DataLoader.processSaveQueue();

    const after = readTexts(world.stored);
    contents += seen.length;
    if (!seen.every((texts) => isEqual(texts, before) || isEqual(texts, after)))
      faults.push(`seed ${options.seed}, move ${move}, ${name}: the device holds what never was`);
    world.wait(random.choose([50, 1200, 60_000]) as number);
    if (world.game.stopped) world.returnToIsland();
  }
  world.stop();
  return { contents, refusals, faults };
}

/** Returns the contents that the next start would read. */
function readTexts(stored: ReadonlyMap<string, string>): Texts {
  const storage = { getItem: (key: string) => stored.get(key), setItem: noop, removeItem: noop };
  const texts = { ...Object.fromEntries(stored), ...new Journal(storage, JOURNAL).restore() };
  delete texts[JOURNAL];
  return texts;
}

const isEqual = (a: Texts, b: Texts): boolean =>
  Object.keys({ ...a, ...b }).every((key) => (a[key] ?? null) === (b[key] ?? null));
