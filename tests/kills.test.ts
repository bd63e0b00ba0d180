/*
 * Plays a fixed round of moves on an island and ends the page in a randomly chosen way after a
 * random delay. Moves and the reader of belongings are sent to the page as source text, which
 * returns the belongings before and after the move. A new page in the same browser context then
 * reads what was stored. It must match the state after the move once a second has passed, and may
 * match either state before that.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { Dice } from '../framework/core/testing/Dice';
import type { Unit } from '../merge/model/Unit';
import { openGame } from './openGame';
import { crash } from './support/crash';
import { Island } from './support/Island';

/** Number of killed pages. `npm run torture pages` sets a higher one. */
const KILLS = Number(process.env.KILLS ?? 4);

/** Ways in which a page can end. */
const ways: Record<string, (page: Page) => Promise<unknown>> = {
  crash,
  // The page object stays open here, so the test has to close it later.
  leave: (page) => page.goto('about:blank'),
  close: (page) => page.close(),
};

/**
 * The wheat leaves x 35 free in its row: the merge drags the unit at 36 onto 34, next to the one
 * at 33.
 */
const things = [
  ...[33, 34, 36].map((x) => ({ code: 'wheat', stage: 0, x, y: 42 })),
  { code: 'rubies', stage: 2, x: 33, y: 43 },
  { code: 'coins', stage: 4, x: 34, y: 43 },
  { code: 'wands', stage: 2, x: 35, y: 43 },
  { code: 'wood', stage: 7, unbuilt: true, x: 33, y: 44 },
];

const tap = (x: number, y: number) => `() => {
  const unit = Game.currentGame.map.getUnit(${x}, ${y});
  if (!unit.onTouchBeginEvent()) unit.handleClick();
}`;

/**
 * The order of the keys is the order of play. With 4 kills the round stops at `soldiers`;
 * `builder` and `build` need at least 5 and 6. The functions are turned into text, so they can't
 * use variables of this module.
 */
const moves: Record<string, string | (() => void)> = {
  merge: () => {
    const unit = Game.currentGame!.map.getUnit(36, 42) as Unit;
    unit.handleDragStart();
    unit.handleDragMove(34, 42);
    unit.handleDragEnd();
  },
  rubies: tap(33, 43),
  coins: tap(34, 43),
  soldiers: tap(35, 43),
  builder: () => void Game.currentGame!.workers.buyBonusWorker(),
  build: () => {
    const { map, workers } = Game.currentGame!;
    workers.findFree()!.assign(map.getUnit(33, 44) as Unit, 7_200_000);
  },
};

/** Returns units, jobs and amounts as text. */
const readBelongings = () => {
  const { map, coins, wands, workers } = Game.currentGame!;
  const { gold, exp } = quarvel.user;
  const units = map.listAvailableUnits().filter((unit) => unit.isNeedSave());
  const jobs = workers.listBusy().map(({ unit, start }) => `${unit!.getKey()} since ${start}`);
  const amounts = { coins, wands, gold, exp, builders: workers.regular.length };
  // Sorting keeps the text equal when a new page lists the same units in another order.
  return JSON.stringify([...units.map((unit) => `${unit.getKey()} at ${unit.x}_${unit.y}`).sort(), ...jobs, amounts]);
};

/** Returns a script that makes a move and returns the belongings before and after it. It logs a line a second later. */
const play = (move: string | (() => void)) => `(async () => {
  const read = ${readBelongings};
  await new Promise((resolve) => setTimeout(resolve, 1100));
  const before = read();
  (${move})();
  setTimeout(() => console.log('A second later'), 1100);
  return [before, read()];
})()`;

test(
  `a killed page loses at most the last second of play (${KILLS} times)`,
  async () => {
    let island = await Island.open(things);
    const random = new Dice(1);
    const seen = { before: 0, after: 0 };
    for (let kill = 0; kill < KILLS; kill++) {
      const names = Object.keys(moves);
      const name = names[kill % names.length]!;
      if (kill > 0 && kill % names.length === 0) {
        await island.page.context().close();
        island = await Island.open(things);
      }
      const way = random.choose(Object.keys(ways))!;
      const delay = random.random(1500);
      const { page } = island;
      const context = page.context();
      await island.rest();
      let isSafe = false;
      // The listener must be there before the move is made, or the line that marks the move as
      // stored could be missed.
      page.on('console', (message) => {
        isSafe ||= message.text() === 'A second later';
      });
      const [before, after] = await page.evaluate<[string, string]>(play(moves[name]!));
      await new Promise((resolve) => setTimeout(resolve, delay));
      // Fixed before the page ends, so a line that arrives during the ending doesn't make the
      // check stricter.
      const mustBeThere = isSafe;
      await ways[way]!(page);
      island = new Island(await openGame({ context }));
      if (!page.isClosed()) await page.close();
      const found = await island.page.evaluate(readBelongings);
      // If a move changed nothing, the next check couldn't tell a stored move from a lost one.
      expect(before, name).not.toBe(after);
      // After a delay of 300 ms no line has been logged and both states pass; after 1400 ms the
      // line has normally arrived and only the later state does.
      expect(mustBeThere ? [after] : [before, after], `${name}, ${way} after ${delay} ms`).toContain(found);
      seen[found === after ? 'after' : 'before']++;
    }
    console.log(
      `${KILLS} kills: ${seen.after} times the move was there, ${seen.before} times the page died before it was stored`,
    );
  },
  KILLS * 300_000,
);
