import type { Level } from './Level';

/** A picture of a terrain bundle on a cell. */
export interface Tile {
  terrain: string;
  key: string;
}

const TERRAINS: Record<string, string> = { g: 'green', i: 'ice', p: 'purple', s: 'sand', b: 'blue' };
const SLOPE = 10;

/** 0 sea, 1 lower and 2 upper plateau, 10 the slope between them. */
export function groundAt({ map }: Level, x: number, y: number): number {
  const value = Number(map[y]?.[x] ?? 0);
  const hill = (dx: number, dy: number) => map[y + dy]?.[x + dx] === '2';
  return value === 1 && (hill(0, -1) || hill(1, 0) || hill(1, -1)) ? SLOPE : value;
}

/** The pictures that the game lays on a cell, in their order. */
export function tilesOn(level: Level, x: number, y: number): Tile[] {
  const tile = (dx: number, dy: number, key: string): Tile => ({
    terrain: TERRAINS[level.terrains[y + dy]![x + dx]!]!,
    key,
  });
  const here = groundAt(level, x, y);
  if (here === 0) return shore(level, x, y).map((piece) => tile(...piece));
  if (here !== SLOPE) return [tile(0, 0, `green_ground_${(x + y) % 2 ? 1 : 2}`)];
  const left = groundAt(level, x, y - 1) === 2;
  const right = groundAt(level, x + 1, y) === 2;
  return [tile(0, 0, `grow12_${left && right ? 'both' : left ? 'left' : right ? 'right' : 'corner'}`)];
}

/** The border pictures of a sea cell, each with the neighbour whose land it shows. */
function shore(level: Level, x: number, y: number): [number, number, string][] {
  const at = (dx: number, dy: number) => groundAt(level, x + dx, y + dy);
  const sea = (dx: number, dy: number) => at(dx, dy) === 0;
  const land = (dx: number, dy: number) => at(dx, dy) === 1 || at(dx, dy) === 2;
  const top = at(1, -1);
  type Piece = [number, number, string];
  const upper = (): Piece | undefined => {
    if (top === 2 && at(0, -1) !== 2 && at(1, 0) !== 2) return [1, -1, 'level2_up_corner'];
    if (at(0, -1) === 2 && at(1, 0) === 2) return [1, 0, 'level2_up_both'];
    if (sea(0, -1) && sea(1, 0) && top === 1) return [1, -1, 'level1_up_corner'];
    if (at(0, -1) === 1 && at(1, 0) === 1) return [1, 0, 'level1_up_both'];
    return undefined;
  };
  const side = (
    name: string,
    down: [number, number],
    up: [number, number],
    beside: [number, number],
  ): Piece | undefined => {
    for (const n of [2, 1]) {
      if (at(...down) === n && at(...up) === n) return [...down, `level${n}_${name}_inner${top !== n ? '_last' : ''}`];
    }
    if (at(...up) === 2) return [...up, `level2_up_${name}_only${top === 0 ? '_last' : ''}`];
    if (at(...up) === 1) return [...up, `level1_up_${name}_only${top !== 1 ? '_last' : ''}`];
    if (sea(...down) && sea(...up) && land(...beside)) return [...beside, `level1_${name}_corner`];
    return undefined;
  };
  const lower = (): Piece | undefined => {
    const [right, left] = [at(0, 1), at(-1, 0)];
    if (right === left && land(0, 1)) return [0, 1, 'level1_down_both'];
    if (sea(-1, 0) && sea(0, 1) && land(-1, 1)) return [-1, 1, 'level1_down_corner'];
    if (land(-1, 0)) return [-1, 0, 'level1_down_left_only'];
    if (land(0, 1)) return [0, 1, 'level1_down_right_only'];
    return undefined;
  };
  let locked = '';
  return [upper(), side('right', [0, 1], [1, 0], [1, 1]), side('left', [-1, 0], [0, -1], [-1, -1]), lower()].filter(
    (piece): piece is Piece => {
      if (!piece) return false;
      const corners = cornersOf(piece[2]);
      if ([...corners].some((corner) => locked.includes(corner))) return false;
      locked += corners;
      return true;
    },
  );
}

function cornersOf(key: string): string {
  if (/_up_(corner|both|left_only|right_only)$/.test(key)) return 'lr';
  if (/(left_only_last|left_inner(_last)?)$/.test(key)) return 'l';
  return /(right_only_last|right_inner(_last)?)$/.test(key) ? 'r' : '';
}
