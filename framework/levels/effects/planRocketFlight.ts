import type { Bezier, Point } from '../../../engine';

/** A position on the field: its cell, with rows counted downwards, and its place on the screen. */
export interface RocketStop {
  cell: Point;
  place: Point;
}

export interface RocketField {
  columns: number;
  cellSize: number;
  /** Height of the curve above both cells. */
  flyUp: number;
}

/** Returns the curve of a rocket. Over short ways it swings out towards the middle of the field. */
export function planRocketFlight(from: RocketStop, to: RocketStop, { columns, cellSize, flyUp }: RocketField): Bezier {
  const top = Math.max(from.place.y, to.place.y) + flyUp;
  const control1 = { x: from.place.x, y: top };
  const control2 = { x: to.place.x, y: top };
  const rows = to.cell.y - from.cell.y;
  const distance = Math.abs(to.cell.x - from.cell.x);
  const inwards = from.cell.x < columns / 2 ? 1 : -1;
  const height = Math.abs(rows) * cellSize;
  if (rows > 0 && distance <= 1) control2.x += inwards * height;
  else if (rows < 0 && distance === 0) {
    control1.x += (inwards * height) / 2;
    control1.y -= height / 2;
    control2.x = control1.x;
    control2.y = to.place.y + cellSize;
  }
  return { control1, control2, end: to.place };
}
