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
  /** Gold paid for defused bombs. */
  paid: number;
  finds: Finds;
  /** True when the visit has ended: the finds are the player's. Before, closing the page costs a part of them. */
  isOver: boolean;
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
  const mine = new MineSweeper();
  let paid = 0;
  let isOver = false;
  const keep = (name: string) => {
    DataLoader.processSaveQueue();
    moments.push({ name, stored: new Map(world.stored), paid, finds: { ...mine.reward }, isOver });
  };
  keep('before the visit');
  Game.currentMiniGame = miniGameVisit.enterMine({ x: 3, y: 3 });
  world.game.stop();
  handClock.forgetTimeouts();
  keep('on the way');
  const end = (name: string) => {
    isOver = true;
    keep(name);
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

/** Kills the page in every moment of visits to the mine: no find may be paid twice, and no other amount may change. */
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
      for (const { name, stored, paid, finds, isOver } of moments) {
        world.stored.clear();
        for (const [key, text] of stored) world.stored.set(key, text);
        handClock.goTo(now);
        world.crash();
        world.wait(3000);
        const least = { ...before, gold: before.gold - paid };
        const has = readPurse(world);
        const isRight = (Object.keys(least) as (keyof typeof least)[]).every((kind) => {
          const refund = kind === 'gold' && !isOver && paid ? MineSweeper.REPLAY_PRICE : 0;
          const most = least[kind] + (finds[kind] ?? 0) + refund;
          return has[kind] <= most && has[kind] >= (isOver ? most : least[kind]);
        });
        const result = results.get(name) ?? { tries: 0, faults: [] };
        results.set(name, result);
        result.tries++;
        if (!isRight) result.faults.push(`seed ${seed}: ${JSON.stringify({ has, least, finds })}`);
      }
      world.stop();
    });
  }
  for (const [name, { tries, faults }] of results) report(`killed ${name}: ${tries} tries`, faults);
  handClock.release();
}
