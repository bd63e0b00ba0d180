/*
 * Plays battles on fake timers and checks the squads, their strength, the length of a fight and
 * single blows. A battle draws its random numbers from a seed made of the user's id and the cell,
 * so results repeat from run to run. `createBattle` sets both before it constructs the battle, and
 * `play` runs one to its end.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { quarvel } from '../../../framework/quarvel';
import { Game } from '../../model/Game';
import { FogsConfig } from '../../progression/fog/FogsConfig';
import { Battle } from './Battle';
import type { BattleSoldier } from './BattleSoldier';

beforeEach(() => {
  vi.useFakeTimers();
  // Vitest calls the returned function after each test, which restores the real clock.
  return () => void vi.useRealTimers();
});

function createBattle(force: number, cell = { x: 12, y: 7 }): Battle {
  Object.assign(quarvel, { user: { id: '__5' } });
  Game.currentMiniGame = cell;
  return new Battle({ force, hero: 'dwarf', enemies: ['wood'] });
}

const listStages = (side: readonly BattleSoldier[]) => side.map(({ unit }) => unit.stage);

// Squads are bought from the highest stage down, with at most six soldiers. At 1000 the squad goes
// from stage 2 straight to 0, because the force left no longer pays for stage 1.
test.each([
  [5, [0]],
  [15, [1]],
  [20, [1, 0]],
  [115, [2, 2, 1, 0, 0]],
  [225, [3, 2, 2]],
  [265, [3, 2, 2, 1, 1, 0]],
  [1000, [4, 4, 3, 2, 0, 0]],
  [4160, [5, 5, 5, 4, 2, 2]],
])('%i soldiers form the squad %o and meet about as many enemies', (force, squad) => {
  const { soldiers, enemies } = createBattle(force);
  expect(listStages(soldiers)).toEqual(squad);
  expect(Math.abs(enemies.length - squad.length)).toBeLessThanOrEqual(1);
  const sum = (side: readonly BattleSoldier[]) => side.reduce((hp, soldier) => hp + soldier.hp, 0);
  // Enemies share 0.9 of the squad's health, rounded down for each. A single soldier of stage 0
  // has 60, so one enemy gets 54, or two get 27 each.
  expect(sum(enemies) / sum(soldiers)).toBeCloseTo(0.9, 1);
});

/** Plays a battle for the land at a cell and returns the seconds until victory. */
function play(force: number, cell: { x: number; y: number }): number {
  const battle = createBattle(force, cell);
  const start = Date.now();
  let seconds = 0;
  // If victory never comes, `seconds` stays 0, which the check of the shortest time catches.
  battle.onWin = () => {
    seconds = (Date.now() - start) / 1000;
  };
  battle.runBattle();
  vi.runAllTimers();
  return seconds;
}

/**
 * Takes the prices of land that is paid for with soldiers, leaving out land for money and land
 * without a price.
 */
const prices = Object.values(FogsConfig).flatMap(({ price = 0, money }) => (money || !price ? [] : [price]));

test.each([...new Set(prices)])('land for %i soldiers is always won within a reasonable time', (price) => {
  // Sixty cells give sixty seeds. After sorting, the first entry is the shortest battle and entry
  // 30 lies in the middle, so a few extreme battles don't fail the test.
  const times = Array.from({ length: 60 }, (_, index) => play(price, { x: index, y: 3 })).sort((a, b) => a - b);
  expect(times[0]).toBeGreaterThan(0);
  expect(times[30]).toBeGreaterThan(6);
  expect(times[30]).toBeLessThan(17);
});

test('two battles for the same land are identical', () => {
  const record = () => {
    const { soldiers, enemies } = createBattle(500);
    return listStages([...soldiers, ...enemies]);
  };
  expect(record()).toEqual(record());
  // `runBattle` seeds again, so the fight doesn't depend on how many numbers the constructor drew.
  expect(play(500, { x: 1, y: 1 })).toBe(play(500, { x: 1, y: 1 }));
});

test('a strike hits the nearest enemy after its delay, and the last soldier dodges a deadly one', () => {
  const battle = createBattle(20);
  const [first, second] = battle.soldiers;
  const target = battle.findTarget(first!)!;
  const struck = vi.fn();
  first!.onAttack = struck;
  // The second call fails because the fighter hasn't recovered from its first strike.
  expect([first!.attack(), first!.attack()]).toEqual([true, false]);
  expect([struck.mock.calls.length, target.hp]).toEqual([1, target.maxHp]);
  // The blow lands after 450 / 1.4, about 321 milliseconds, so 2000 is ample.
  vi.advanceTimersByTime(2000);
  expect(target.hp).toBeLessThan(target.maxHp);

  const evaded = vi.fn();
  second!.onEvade = evaded;
  // A fighter evades one blow in ten on average, so strike until one lands. The first soldier can
  // die because the second is still alive.
  while (!first!.isDead()) first!.takeDamage(1000);
  // Each of these blows would kill the last soldier, so all fifty must end in `onEvade`, by chance
  // or because it can't die.
  for (let blow = 0; blow < 50; blow++) second!.takeDamage(1000);
  expect([evaded.mock.calls.length, second!.hp]).toEqual([50, second!.maxHp]);
});

test('a stopped battle sends no more events', () => {
  const battle = createBattle(115);
  const blow = vi.fn();
  for (const soldier of [...battle.soldiers, ...battle.enemies]) soldier.onTakeDamage = blow;
  battle.onWin = blow;
  battle.runBattle();
  // The first strike is already under way when `runBattle` returns, so this also shows that a
  // pending blow is dropped.
  battle.stop();
  vi.runAllTimers();
  expect(blow).not.toHaveBeenCalled();
});
