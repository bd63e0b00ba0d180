import { expect, test } from 'vitest';
import { Families } from '../../model/families/Families';
import { TestWorld } from '../../model/testing/TestWorld';
import { UnitsLibrary } from './UnitsLibrary';

test('opened stages are stored as bits, the older format is read, and unknown families are dropped', () => {
  new TestWorld().start();
  const library = new UnitsLibrary({
    opened: { wood: 5, stone: { 3: true }, griffin: 1, woodgenerator: 1 },
    fresh: { wood: 6, woodgenerator: 1 },
  });
  expect([0, 1, 2].map((stage) => library.isOpened({ code: 'wood', stage }))).toEqual([true, false, true]);
  expect(library.save()).toEqual({ opened: { wood: 5, stone: 8, woodgenerator: 1 }, fresh: { wood: 4 } });
  expect(library.getCurrentResource()).toBe('stone');
  expect(new UnitsLibrary().getCurrentResource()).toBe('wood');
});

test('a new unit is announced once, and looking at it pays once', () => {
  const world = new TestWorld();
  const { unitsLibrary: library } = world.start();
  const opened: string[] = [];
  library.on('unitAvailable', ({ code }) => void opened.push(code));
  const stone = { code: 'stone', stage: 4 };
  for (const unit of [stone, stone, { code: 'dishes', stage: 0 }]) library.openUnit(unit);
  expect(opened).toEqual(['stone', 'dishes']);
  expect([library.isFresh(stone), library.hasFresh('dishes')]).toEqual([true, false]);
  library.removeFresh(stone);
  library.removeFresh(stone);
  expect(world.restart().coins).toBe(109);
});

test('the current and the next hero depend on the units on the island', () => {
  const { unitsLibrary: library } = new TestWorld().start();
  expect([library.getCurrentHero(), library.getNextHero()]).toEqual(['dwarf', 'king']);
  expect(library.listCodesByType(['magicplant', 'hero']).slice(0, 2)).toEqual(['magicplant', 'dwarf']);
  expect(library.getUnitName({ code: 'treasure', stage: 2 })).toBe('treasure stage 3');
});

test('families and units that are not meant for the library are not listed', () => {
  const { unitsLibrary: library } = new TestWorld().start();
  const codes = library.listShownCodes([...new Set(Object.values(Families).map(({ type = '' }) => type))]);
  expect(codes).toContain('coins');
  expect(codes).not.toContain('dishes');
  const passing = Object.values(Families).find(({ units }) => units.some(({ temporary }) => temporary))!;
  expect(library.listShownUnits(passing.code).length).toBeLessThan(passing.units.length);
});
