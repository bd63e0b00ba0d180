import { LAND, LEFT, THINGS, TOP } from './drawnMap';
import type { Cell, Decorator, FieldUnit, Level } from './Level';
import { places } from './places';

const SIZE = 80;

/** Reads the drawn map into the level that the game loads. */
export function composeLevel(decorators: Decorator[] = []): Level {
  const map = grid('0');
  const terrains = grid('.');
  const field: FieldUnit[] = [];
  const regions: Level['regions'] = {};
  for (const { region } of Object.values(places)) regions[region] = { positions: [] };

  const things = new Map([...marks(THINGS)].map(([cell, mark]) => [`${cell.x},${cell.y}`, mark]));
  for (const [cell, letter] of marks(LAND)) {
    const { x, y } = cell;
    const place = places[letter.toLowerCase()];
    if (!place) throw new Error(`No place of the island has the letter "${letter}"`);
    map[y]![x] = letter === letter.toLowerCase() ? '1' : '2';
    terrains[y]![x] = place.terrain;
    const region = regions[place.region]!;
    region.positions.push(cell);

    const thing = things.get(`${x},${y}`) ?? '.';
    if (thing === '@') region.head = cell;
    else if (thing !== '.' && thing !== '+') field.push({ x, y, ...readThing(place.things[thing], thing, place.name) });
  }
  return {
    visibleBox: { height: 0.48, cutLeft: 0.31, cutRight: 0.29 },
    map: map.map((row) => row.join('')),
    terrains: terrains.map((row) => row.join('')),
    field,
    regions,
    decorators,
  };
}

const grid = (mark: string) => Array.from({ length: SIZE }, () => new Array<string>(SIZE).fill(mark));

/** The marks of a drawn map with their cells, from the back to the front. */
function* marks(drawing: string): Generator<[Cell, string]> {
  const lines = drawing.split('\n').slice(1);
  for (const [line, text] of lines.entries()) {
    for (const [column, mark] of [...text].entries()) {
      if (mark === ' ') continue;
      const right = LEFT + column;
      const up = TOP - line;
      if ((right + up) % 2)
        throw new Error(`"${mark}" stands between two cells: line ${line + 1}, column ${column + 1}`);
      yield [{ x: (right + up) / 2, y: (right - up) / 2 }, mark];
    }
  }
}

function readThing(thing: string | undefined, mark: string, place: string): { code: string; stage: number } {
  const [code, stage] = thing?.split(' ') ?? [];
  if (!code || !stage) throw new Error(`${place} has no thing with the mark "${mark}"`);
  return { code, stage: Number(stage) };
}
