import { expect, test } from 'vitest';
import { RandomGenerator } from '../../../framework/core/Random';
import { quarvel } from '../../../framework/quarvel';
import { followHint } from '../../model/testing/followHint';
import { TestWorld } from '../../model/testing/TestWorld';
import type { UnitRecord } from '../../model/UnitRecord';
import { getKey } from '../../model/unitKeys';

/** Uses families that start no tutorial. */
function scatter(random: RandomGenerator): Record<string, UnitRecord> {
  const cells = Array.from({ length: 24 }, () => `${random.random(0, 8)}_${random.random(0, 8)}`);
  const draw = () => ({ code: random.choose(['coins', 'rubies', 'wands'])!, stage: random.random(0, 1) });
  return Object.fromEntries(cells.map((cell) => [cell, draw()]));
}

test('following the hints merges everything that can be merged', () => {
  const random = new RandomGenerator();
  random.seed(1);
  for (let island = 0; island < 12; island++) {
    const world = new TestWorld({ units: scatter(random) });
    const { advice, map } = world.start();
    const countMerges = () => world.events.filter(({ type }) => type === 'merge').length;
    advice.setLogic('merge');
    let vain = 0;
    for (let move = advice.findMove(); move; move = advice.findMove()) {
      const merges = countMerges();
      followHint(world, move);
      world.wait(1000);
      vain = countMerges() > merges ? 0 : vain + 1;
      expect(vain, `${JSON.stringify(move)} on the island ${island}`).toBeLessThan(3);
    }
    const keys = map.listAvailableUnits().map(getKey);
    expect(keys.filter((key) => keys.filter((other) => other === key).length > 2)).toEqual([]);
  }
});

test.each([
  { layout: 'touching', cells: [1, 2, 3].map((x) => ({ x, y: 1 })) },
  { layout: 'scattered', cells: [1, 3, 5].map((y) => ({ x: 2, y })) },
])('$layout units in reach are suggested before covered ones', ({ cells }) => {
  const place = (code: string, shift: number) => cells.map(({ x, y }) => [`${x + shift}_${y}`, { code, stage: 0 }]);
  const { advice, map } = new TestWorld({
    units: Object.fromEntries([...place('coins', 0), ...place('rubies', 4)]),
  }).start();
  map.isScreenCell = () => true;
  map.isClear = (wanted) => wanted.every(({ x }) => x > 4);
  advice.setLogic('merge');
  expect(map.getUnit(advice.findMove()!.cells![0]!.x, advice.findMove()!.cells![0]!.y)?.code).toBe('rubies');
});

const hero = { code: 'dwarf', stage: 1 };
const units: Record<string, UnitRecord> = {
  '1_1': { code: 'woodsource', stage: 1, mined: 1 },
  '3_1': { code: 'woodsource', stage: 1 },
  '5_1': { code: 'wood', stage: 2, unbuilt: true },
  '7_1': { code: 'wands', stage: 2 },
  '1_5': hero,
  '3_5': { code: 'woodchest', stage: 0 },
};

test.each([
  ['startmining', {}, { cells: [{ x: 1, y: 1 }], unitView: ['energy'] }],
  ['startbuilding', { targets: { code: 'wood', stage: 2 } }, { cells: [{ x: 5, y: 1 }], unitView: ['build'] }],
  ['speedup', {}, undefined],
  ['harvest', {}, { cells: [{ x: 7, y: 1 }] }],
  ['spawn', { targets: hero, prizes: { code: 'wands', stage: 0 } }, { cells: [{ x: 1, y: 5 }] }],
  ['spawn', { targets: hero, prizes: { code: 'coins', stage: 6 } }, undefined],
  ['spawn', { targets: { code: 'woodchest', stage: 0 } }, { cells: [{ x: 3, y: 5 }] }],
  ['merge', {}, undefined],
  ['openfog', { targets: 'fog2' }, undefined],
])('finds the move for "%s" with %j', (type, options, move) => {
  const { advice } = new TestWorld({ units, player: { level: 1 } }).start();
  advice.setLogic(type, options);
  expect(advice.findMove()).toEqual(move);
});

test.each([
  { level: 5, seconds: 10 },
  { level: 6, seconds: 60 },
  { level: 16, seconds: Number.POSITIVE_INFINITY },
])('an idle player at level $level gets a hint after $seconds seconds', ({ level, seconds }) => {
  const coins = { code: 'coins', stage: 0 };
  const world = new TestWorld({ player: { level: level - 1 }, units: { '1_1': coins, '2_1': coins, '5_5': coins } });
  const { advice, userStatus } = world.start();
  userStatus.reportUserAction();
  let shown = 0;
  advice.on('showHint', () => void shown++);
  world.wait(Math.min(seconds, 300) * 1000 - 2000);
  expect(shown).toBe(0);
  world.wait(8000);
  expect([shown, advice.hintActive]).toEqual([seconds < 300 ? 2 : 0, false]);
  quarvel.metha.grabFocus('test');
  world.wait(120_000);
  expect(shown).toBeLessThan(3);
});
