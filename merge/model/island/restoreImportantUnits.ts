import { getFamily } from '../families/Families';
import type { Merge } from '../Merge';
import type { MapUnit } from '../readMapUnit';
import type { Unit } from '../Unit';

/**
 * Puts castles, generators and shops on their cells of the level, which may have changed since the last game. Each cell
 * gets the player's highest unit of its kind, or a new one.
 */
export function restoreImportantUnits(game: Merge): void {
  const { map, fogs } = game;
  const places = fogs.fakeUnits.filter(({ important, x, y }) => important && map.isGround(x, y) && !map.getFog(x, y));
  const candidates = new Set(map.listUnits().filter((unit) => unit.getData().important));
  const chosen = places.map((place) => {
    const unit = findHighest(candidates, place);
    if (unit) candidates.delete(unit);
    return { place, unit };
  });
  // Remove duplicates. A unit whose only cell is still under fog stays.
  const settled = new Set(chosen.map(({ place }) => place.code));
  for (const leftOver of candidates) if (settled.has(leftOver.code)) leftOver.remove();
  // Clear all old cells first, so that two units can swap places.
  const moves = chosen.filter(({ place, unit }) => !unit || map.getUnit(place.x, place.y) !== unit);
  for (const { unit } of moves) unit?.leaveLayer();
  for (const { place, unit } of moves) {
    const one = unit ?? game.createUnit(place);
    one.move(place.x, place.y);
    if (!unit) map.showUnit(one);
  }
}

function findHighest(candidates: Iterable<Unit>, place: MapUnit): Unit | undefined {
  let highest: Unit | undefined;
  for (const unit of candidates) {
    const isKind = unit.code === place.code && unit.getType() === getFamily(place.code).type;
    if (isKind && unit.stage > (highest?.stage ?? -1)) highest = unit;
  }
  return highest;
}
