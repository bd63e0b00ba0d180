import type { Cell } from '../../merge/model/Cell';
import { Buildable } from '../../merge/model/components/Buildable';
import { ISO_NEIGHBORS } from '../../merge/model/Iso';
import type { Unit } from '../../merge/model/Unit';
import type { Hand } from './Hand';

/** Groups equal units that can merge, regardless of their place. */
export function listGroups({ game }: Hand, least = 3): Unit[][] {
  const groups = new Map<string, Unit[]>();
  for (const unit of game.map.listAvailableUnits()) {
    if (unit.getData().unmergeable || unit.isLast() || !Buildable.IsBuilt(unit) || !unit.isMoveable()) continue;
    const group = groups.get(unit.getKey());
    if (group) group.push(unit);
    else groups.set(unit.getKey(), [unit]);
  }
  return [...groups.values()].filter(({ length }) => length >= least);
}

/** Moves `size` units of a group together and merges them. A crystal in the group comes last. */
export function mergeUnits(hand: Hand, group: readonly Unit[], size: number): boolean {
  const { map } = hand.game;
  const equals = group.filter(({ code }) => code === group[0]!.code);
  const core = equals
    .map((unit) => map.bfs(unit.x, unit.y, unit).map(({ x, y }) => map.getUnit(x, y)!))
    .reduce((largest, part) => (part.length > largest.length ? part : largest));
  const others = group.filter((unit) => !core.includes(unit));
  // All units are adjacent already: take one from the edge and drop it on the others.
  if (others.length === 0) others.push(core.pop()!);
  while (core.length < size - 1 && others.length > 1) {
    const place = findPlaceBeside(hand, core);
    const unit = others.shift()!;
    if (!place) return false;
    hand.drag(unit, place);
    if (map.getUnit(place.x, place.y) !== unit) return false;
    core.push(unit);
  }
  const [last] = others;
  const target = core.find(({ x, y }) => last!.listMergeAtPoint(x, y));
  if (target) hand.drag(last!, target);
  return !!target;
}

/** Returns a free cell, or one whose unit can be pushed away. */
function findPlaceBeside({ game: { map } }: Hand, core: readonly Unit[]): Cell | undefined {
  const cells = core.flatMap(({ x, y }) => ISO_NEIGHBORS.map((side) => ({ x: x + side.x, y: y + side.y })));
  const isLoose = ({ x, y }: Cell) => {
    const unit = map.isGround(x, y) && !map.getFog(x, y) ? map.getUnit(x, y) : undefined;
    return !!unit && !core.includes(unit) && unit.isMoveable() && !unit.head;
  };
  return cells.find(({ x, y }) => map.isEmpty(x, y)) ?? cells.find(isLoose);
}
