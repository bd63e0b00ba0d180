import { Dice } from '../../../framework/core/testing/Dice';
import { DataLoader } from '../../../framework/data/DataLoader';
import { miniGameVisit } from '../miniGameVisit';
import { countBelongings } from './countBelongings';
import { handClock } from './handClock';
import type { RandomPlayer } from './RandomPlayer';
import { type RandomGame, startRandomGame } from './startRandomGame';
import type { TestWorld } from './TestWorld';

/** What the device held at a moment. */
interface Moment {
  stored: ReadonlyMap<string, string>;
  time: number;
}

/** Milliseconds from a move to the death of the page. */
const DELAYS = [0, 0, 0, 50, 150, 250, 350, 450, 700, 1000, 1500, 3000];
/** Milliseconds in which all that a move begins comes to its end. */
const REST = 40_000;
const SECOND_LOOK = 7000;
/** Milliseconds after which a tap has opened its window. */
const WINDOW = 450;
/** Now and then the player leaves the island alone for some hours. */
const PAUSE = 4 * 60 * 60 * 1000;
const MOVES_BETWEEN_PAUSES = 50;

/**
 * Kills the page after each random move, at some moment of the next seconds. Who comes back must in the end have all
 * that he has who wasn't killed, or else what he has who didn't make the move.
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
    // On the battlefield or in the dragon's mine nothing is decided before the end.
    const isAway = world.game.stopped && !random.random(2);
    if (!isAway) miniGameVisit.end({ fog: true });
    const killed = save(world);
    const delay = killed.time - before.time;
    if (world.game.stopped) world.start();
    const whole = finish(world, player, killed.time + REST);
    const alive = save(world);
    const resume = (moment: Moment, end: number) => comeBack(world, player, moment, end);
    if (compare(whole, resume(killed, alive.time)).length === 0) continue;
    // Something may just have come to its end, or the move has waited for a window that never opened.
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

/** All that has changed reaches the device, as it may at any moment. */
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

/** Waits until nothing goes on any more; what waits for a tap in a window is taken. */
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
