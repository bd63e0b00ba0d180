import { mergeBonus } from '../board/mergeBonus';
import { getKey } from '../unitKeys';
import type { TestWorld } from './TestWorld';

/**
 * Drags a unit and returns an error when the island doesn't hold the same units as before, or the result of a merge.
 */
export function dropUnit(world: TestWorld, from: { x: number; y: number }, to: { x: number; y: number }): string[] {
  const { game } = world;
  const expected = countUnits(world);
  const { merge } = game;
  game.merge = (group, unit, target, preview) => {
    const { bonus, keepLast } = mergeBonus(target, group.length + 1);
    const consumed = [unit, ...group.map(({ x, y }) => game.map.getUnit(x, y))];
    for (const one of consumed) if (one) add(expected, getKey(one), -1);
    add(expected, getKey(target), keepLast);
    add(expected, getKey({ code: target.code, stage: target.stage + 1 }), bonus);
    merge.call(game, group, unit, target, preview);
  };
  world.drag(from.x, from.y, to.x, to.y);
  game.merge = merge;
  const actual = countUnits(world);
  return [...new Set([...expected.keys(), ...actual.keys()])]
    .filter((key) => (expected.get(key) ?? 0) !== (actual.get(key) ?? 0))
    .map((key) => `${actual.get(key) ?? 0} ${key} instead of ${expected.get(key) ?? 0} after a drop`);
}

function countUnits(world: TestWorld): Map<string, number> {
  const counts = new Map<string, number>();
  for (const unit of world.game.map.listUnits()) if (unit.isNeedSave()) add(counts, unit.getKey(), 1);
  return counts;
}

function add(counts: Map<string, number>, key: string, amount: number): void {
  counts.set(key, (counts.get(key) ?? 0) + amount);
}
