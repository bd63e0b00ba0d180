/*
 * Checks `checkLevel` from both sides: the composed island must yield no fault, and a copy that is
 * spoiled in one way must yield the matching sentence. The island is composed once, and each case
 * spoils its own clone, so the cases don't depend on their order.
 */
import { describe, expect, it } from 'vitest';
import { checkLevel } from './checkLevel';
import { composeLevel } from './composeLevel';
import type { Level } from './Level';

const island = composeLevel();

describe('checkLevel', () => {
  it('the island has no faults', () => {
    expect(checkLevel(island)).toEqual([]);
  });

  // Returns the function that spoils a level by removing all units of one code. It assigns a new
  // array and leaves the old one as it is.
  const without = (code: string) => (level: Level) => {
    level.field = level.field.filter((unit) => unit.code !== code);
  };
  // One change can cause several faults, so the pattern has to match just one of the joined
  // sentences. For the camera case, row 0 gets land at 0,0: there (x + y) / 160 is 0, less than
  // the left cut of 0.31, so the cell is out of view.
  it.each<[string, RegExp, (level: Level) => void]>([
    [
      'a unit at sea',
      /dwarf 0 at 38,37 stands on a slope or in the water/,
      ({ field }) => void field.push(at('dwarf')),
    ],
    ['two things on one cell', /stands on/, ({ field }) => void field.push({ ...field[0]!, code: 'coins' })],
    ['an unknown stage', /dwarf 7 at .* is no unit/, ({ field }) => void field.push({ ...at('dwarf'), stage: 7 })],
    ['a fog without a place', /fog7 has no middle/, ({ regions }) => void delete regions.fog7],
    [
      'land beyond the camera',
      /Nobody can see the land at 0,0/,
      ({ map }) => void map.splice(0, 1, '1'.padEnd(80, '0')),
    ],
    ['a hero whom nobody can summon', /fog8 can't be reached: bear/, without('bear')],
    [
      'a castle without parts',
      /castle of stone lacks parts: 0 of 5/,
      (level) => {
        // Takes away the building material but leaves other stages of the same code. The castle
        // itself must stay on the field, because `checkCastles` counts the parts for each castle
        // it finds there.
        level.field = level.field.filter(({ code, stage }) => code !== 'stone' || stage !== 8);
      },
    ],
    ['an opening without helmets', /fog0 needs 3 dwarf 0/, without('dwarf')],
  ])('reports %s', (_name, fault, spoil) => {
    // The spoiling functions change arrays in place. Without a deep copy, a fault would leak into
    // the cases that follow.
    const level = structuredClone(island);
    spoil(level);
    expect(checkLevel(level).join('\n')).toMatch(fault);
  });
});

/**
 * Cell 38,37 is sea, where `checkLevel` expects the barrel, so a unit here always has a wrong
 * place. The constant may stand below the cases because their functions call it when the tests
 * run, not when they are listed.
 */
const at = (code: string) => ({ code, stage: 0, x: 38, y: 37 });
