/*
 * Builds the level from two drawings of the same size: one tells which place or water each cell
 * belongs to, the other what lies on it. Both are first read into maps with the key "x,y", so a
 * thing finds its place by its own key. Tiles and terrains come first, then the cells of the
 * regions, then the things, whose meaning depends on the place below them. Wild plants come last,
 * since `decorate` reads the finished map, terrains and regions. A mark that can't be explained
 * throws an error instead of leaving a gap.
 */
import type { Cell } from '../../merge/model/Cell';
import { TILE_GREEN_LEVEL_1, TILE_GREEN_LEVEL_2, TILE_WATER } from '../../merge/model/mapLayers';
import type { UnitKind } from '../../merge/model/UnitRecord';
import { decorate, ornament } from './decorate';
import { LAND, LEFT, THINGS, TOP } from './drawnMap';
import type { Level } from './Level';
import { afloat, type Place, places, waters } from './places';

/**
 * Width and height of the map in cells. `drawIsland` has a constant of its own with the same
 * value, so change both together.
 */
const SIZE = 80;

/** Converts the drawn map to the level that the game loads. */
export function composeLevel(): Level {
  const level: Level = {
    visibleBox: { height: 0.6, cutLeft: 0.31, cutRight: 0.29 },
    map: [],
    terrains: [],
    field: [],
    regions: Object.fromEntries(regionNames.map((name) => [name, { positions: [] }])),
    decorators: [],
  };
  const land = readMarks(LAND);
  const things = readMarks(THINGS);
  for (let y = 0; y < SIZE; y++) {
    // A row of the level runs along x, which is a diagonal of the drawing, so each cell is looked
    // up by its key. Cells without a mark become blanks, and those become sea.
    const cells = Array.from({ length: SIZE }, (_, x) => land.get(keyOf({ x, y })) ?? ' ');
    level.map.push(cells.map(tileOf).join(''));
    level.terrains.push(cells.map((mark) => placeOf(mark)?.terrain ?? '.').join(''));
  }
  for (const [key, mark] of land) {
    // Letters lead to a place and figures to a water. All regions exist already with empty lists,
    // so a missing one means that the mark is unknown.
    const region = level.regions[placeOf(mark)?.region ?? waters[mark] ?? ''];
    if (!region) throw new Error(`Island: no place or water for the mark "${mark}"`);
    region.positions.push(cellOf(key));
  }
  for (const [key, mark] of things) {
    const cell = cellOf(key);
    const place = placeOf(land.get(key));
    // Without a place below it, a mark is an ornament, also on waters with a name. This test comes
    // first, so such waters get no `head`, and a dot at sea is looked up in `afloat` too.
    if (!place) level.decorators.push(ornament(readAfloat(mark), cell));
    else if (mark === '@') level.regions[place.region]!.head = cell;
    else if (mark !== '.' && mark !== '+') level.field.push({ ...cell, ...readThing(place, mark) });
  }
  // The floating ornaments are in the list already; the plants are appended to them. Calling this
  // earlier would leave out terrain or gardens that aren't filled in yet.
  level.decorators.push(...decorate(level));
  return level;
}

const regionNames = [...Object.values(places).map(({ region }) => region), ...Object.values(waters)];

/**
 * Both cases of a letter mean the same place; they differ in height, which `tileOf` decides.
 * Blanks and figures have no place.
 */
const placeOf = (mark = ' '): Place | undefined => places[mark.toLowerCase()];

/** Capital letters mark the upper plateau. */
function tileOf(mark: string): number {
  // Must precede the comparison below: a blank or a figure equals its own lower case and would
  // become lower plateau.
  if (!placeOf(mark)) return TILE_WATER;
  return mark === mark.toLowerCase() ? TILE_GREEN_LEVEL_1 : TILE_GREEN_LEVEL_2;
}

/** Returns the characters of a drawn map by their cells, from back to front. */
function readMarks(drawing: string): Map<string, string> {
  const marks = new Map<string, string>();
  for (const [line, text] of drawing.split('\n').slice(1).entries()) {
    for (const [column, mark] of [...text].entries()) {
      if (mark === ' ') continue;
      const right = LEFT + column;
      const up = TOP - line;
      // `right` is x + y and `up` is x - y. Their sum is 2x, so an odd one belongs to no cell.
      // Such a mark is usually shifted by one blank, and the message counts lines and columns from
      // 1 to help find it.
      if ((right + up) % 2)
        throw new Error(`Island: mark "${mark}" is between two cells, line ${line + 1}, column ${column + 1}`);
      marks.set(keyOf({ x: (right + up) / 2, y: (right - up) / 2 }), mark);
    }
  }
  return marks;
}

const keyOf = ({ x, y }: Cell) => `${x},${y}`;

/**
 * Reverses `keyOf`, so the two must keep the same format.
 */
function cellOf(key: string): Cell {
  const [x, y] = key.split(',').map(Number) as [number, number];
  return { x, y };
}

/** Returns the name of an ornament in the sea. */
function readAfloat(mark: string): string {
  const name = afloat[mark];
  if (!name) throw new Error(`Island: no ornament at sea for the mark "${mark}"`);
  return name;
}

function readThing({ things, name }: Place, mark: string): UnitKind {
  // An entry holds code and stage with one blank between them: "dwarf 0" becomes code `dwarf` and
  // stage 0.
  const [code, stage] = things[mark]?.split(' ') ?? [];
  // The stage is still text here, so "0" counts as present. Converting it to a number before this
  // test would reject the first stage of everything.
  if (!code || !stage) throw new Error(`Island: ${name} has no object for the mark "${mark}"`);
  return { code, stage: Number(stage) };
}
