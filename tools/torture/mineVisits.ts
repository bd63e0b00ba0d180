import { Dice } from '../../framework/core/testing/Dice';
import { DataLoader } from '../../framework/data/DataLoader';
import { quarvel } from '../../framework/quarvel';
import { type Finds, MineSweeper } from '../../merge/minigames/mine/MineSweeper';
import { Game } from '../../merge/model/Game';
import { miniGameVisit } from '../../merge/model/miniGameVisit';
import { handClock } from '../../merge/model/testing/handClock';
import { meadow } from '../../merge/model/testing/islandLevel';
import { TestWorld } from '../../merge/model/testing/TestWorld';
import { report } from '../report';
import { silently } from '../silently';

const VISITS = 30;
const MOVES = 400;
const noop = () => {};

/** Local storage at some moment of a visit, and what the player must have when the page is killed then. */
interface Moment {
  name: string;
  stored: ReadonlyMap<string, string>;
  /** Gold paid for defused bombs; it comes back unless the visit has ended. */
  paid: number;
  /** Set once the visit has ended. */
  finds?: Finds;
}

const readPurse = ({ game, player }: TestWorld) => ({
  gold: player.gold,
  coins: game.coins,
  energy: quarvel.lives.amount,
});

function openAtMine(): TestWorld {
  const world = new TestWorld({
    level: meadow(10),
    player: { gold: 1000, level: 8 },
    units: { '3_3': { code: 'dragonmine', stage: 0 } },
  });
  world.start();
  Object.assign(quarvel, {
    audio: { playSound: noop, fadeOut: noop, playMusic: noop },
    playSession: { inc: noop, set: noop, endSession: noop },
  });
  world.wait(2000);
  return world;
}

/** Plays one visit and returns its moments. Every third player never pays for a bomb. */
function visitMine(world: TestWorld, random: Dice, paysForBombs: boolean): Moment[] {
  const moments: Moment[] = [];
  let paid = 0;
  const keep = (name: string, finds?: Finds) => {
    DataLoader.processSaveQueue();
    moments.push({ name, stored: new Map(world.stored), paid, finds: finds && { ...finds } });
  };
  keep('before the visit');
  Game.currentMiniGame = { x: 3, y: 3 };
  miniGameVisit.cancelIfLost();
  world.game.stop();
  handClock.forgetTimeouts();
  keep('on the way');
  const mine = new MineSweeper();
  let isOver = false;
  const end = (name: string) => {
    isOver = true;
    keep(name, mine.reward);
  };
  mine.onAskContinue = (place) => {
    if (paysForBombs && world.player.takeGold(MineSweeper.REPLAY_PRICE)) {
      paid += MineSweeper.REPLAY_PRICE;
      mine.defuse();
      keep('after a bomb was paid');
      mine.resume();
    } else {
      mine.explode(place);
      end('after a bomb exploded');
    }
  };
  mine.onWin = () => end('after the victory');
  for (let move = 0; move < MOVES && !isOver; move++) {
    mine.open({ col: random.random(8), row: random.random(7) });
    if (move % 10 === 0 && !isOver) keep('while digging');
    world.wait(700);
  }
  return moments;
}

/** Kills the page in every moment of visits to the mine: gold must come back, and finds must be paid once. */
export function run(): void {
  const results = new Map<string, { tries: number; faults: string[] }>();
  for (let seed = 1; seed <= VISITS; seed++) {
    silently(() => {
      const random = new Dice(seed);
      Math.random = () => random.nextDouble();
      const world = openAtMine();
      const before = readPurse(world);
      const moments = visitMine(world, random, seed % 3 > 0);
      const now = handClock.now + 5000;
      for (const { name, stored, paid, finds } of moments) {
        world.stored.clear();
        for (const [key, text] of stored) world.stored.set(key, text);
        handClock.goTo(now);
        world.crash();
        world.wait(3000);
        const wanted = finds
          ? {
              gold: before.gold - paid + (finds.gold ?? 0),
              coins: before.coins + (finds.coins ?? 0),
              energy: before.energy + (finds.energy ?? 0),
            }
          : before;
        const has = readPurse(world);
        const result = results.get(name) ?? { tries: 0, faults: [] };
        results.set(name, result);
        result.tries++;
        if (JSON.stringify(has) !== JSON.stringify(wanted))
          result.faults.push(`seed ${seed}: ${JSON.stringify(has)} instead of ${JSON.stringify(wanted)}`);
      }
      world.stop();
    });
  }
  for (const [name, { tries, faults }] of results) report(`killed ${name}: ${tries} tries`, faults);
  handClock.release();
}
