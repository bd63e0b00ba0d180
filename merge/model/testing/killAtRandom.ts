import { Dice } from '../../../framework/core/testing/Dice';
import { DataLoader } from '../../../framework/data/DataLoader';
import { miniGameVisit } from '../miniGameVisit';
import { countBelongings } from './countBelongings';
import { handClock } from './handClock';
import type { RandomPlayer } from './RandomPlayer';
import { type RandomGame, startRandomGame } from './startRandomGame';
import type { TestWorld } from './TestWorld';

/** Contents of local storage at a time. */
interface Moment {
  stored: ReadonlyMap<string, string>;
  time: number;
}

/** Delays between a move and the crash in milliseconds. */
const DELAYS = [0, 0, 0, 50, 150, 250, 350, 450, 700, 1000, 1500, 3000];
/** Time after which all effects of a move have ended, in milliseconds. */
const REST = 40_000;
const SECOND_LOOK = 7000;
/** Time until a tap has opened its window, in milliseconds. */
const WINDOW = 450;
/** A pause without moves, in milliseconds. */
const PAUSE = 4 * 60 * 60 * 1000;
const MOVES_BETWEEN_PAUSES = 50;

/**
 * Crashes the page at a random moment after each move. In the end, the player must have the same as without the crash,
 * or as without the move.
 */
export function killAtRandom(options: RandomGame): { faults: string[]; world: TestWorld } {
  const { world, player } = startRandomGame(options);
  const random = new Dice(options.seed);
  for (let move = 1; move <= options.moves; move++) {
    if (move % MOVES_BETWEEN_PAUSES === 0) world.wait(PAUSE);
    player.prepare();
    const before = save(world);
    const name = player.move();
    world.wait(random.choose(DELAYS) as number);
    // A battle or a round in the mine is decided only at its end.
    const isAway = world.game.stopped && !random.random(2);
    if (!isAway) miniGameVisit.end({ fog: true });
    const killed = save(world);
    const delay = killed.time - before.time;
    if (world.game.stopped) world.start();
    const whole = finish(world, player, killed.time + REST);
    const alive = save(world);
    const resume = (moment: Moment, end: number) => comeBack(world, player, moment, end);
    if (compare(whole, resume(killed, alive.time)).length === 0) continue;
    // A job may just have ended, or the move may have needed a window that never opened: compare again later.
    const later = alive.time + SECOND_LOOK;
    const again = resume(killed, later);
    const changes = compare(resume(alive, later), again);
    const hasBegun = (delay >= WINDOW && !isAway) || compare(resume(before, later), again).length > 0;
    if (changes.length > 0 && hasBegun)
      return { world, faults: [`seed ${options.seed}, move ${move}, ${name}, killed after ${delay} ms`, ...changes] };
    resume(alive, later);
  }
  world.stop();
  return { world, faults: [] };
}

/** Writes all pending changes. */
function save({ stored }: TestWorld): Moment {
  DataLoader.processSaveQueue();
  return { stored: new Map(stored), time: handClock.now };
}

function comeBack(world: TestWorld, player: RandomPlayer, { stored, time }: Moment, end: number) {
  world.stored.clear();
  for (const [key, text] of stored) world.stored.set(key, text);
  handClock.goTo(time);
  world.crash();
  return finish(world, player, end);
}

/** Waits until nothing is running, and takes the prizes of finished quests. */
function finish(world: TestWorld, player: RandomPlayer, end: number): Record<string, number> {
  world.wait(Math.max(0, end - handClock.now));
  if (world.game.stopped) world.start();
  const { game } = world;
  const { quests } = game;
  for (const quest of quests.quests.filter((one) => one.isFinished()))
    player.claim(quest, () => {
      quests.quests = quests.quests.filter((one) => one !== quest);
      quests.chooseSelected();
    });
  game.gameLevel.checkLevelUp();
  return countBelongings(world);
}

const compare = (whole: Record<string, number>, again: Record<string, number>): string[] =>
  Object.keys({ ...whole, ...again })
    .filter((name) => whole[name] !== again[name])
    .map((name) => `${name}: ${again[name] ?? 0} instead of ${whole[name] ?? 0}`);
