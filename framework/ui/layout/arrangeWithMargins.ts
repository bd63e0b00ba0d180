import { Label, type Node, type Point, type Size } from '../../../engine';

/** Which way a row runs. The first two are also the ways in which a node can slide out of the screen. */
export const HORIZONTAL = 0;
export const VERTICAL = 1;
export const TOP_TO_BOTTOM = 2;
export type Direction = 0 | 1 | 2;

export const ALIGN_START = 1;
export const ALIGN_CENTER = 2;
export const ALIGN_END = 3;

export interface RowOptions {
  /** To the right by default, or as its words are read; `VERTICAL` runs upwards, with `TOP_TO_BOTTOM` the first node ends on top. */
  direction?: Direction;
  margin?: number;
  align?: 1 | 2 | 3;
  /** The line on which the nodes stand (`y` of a row, `x` of a column), and where the row begins. */
  x?: number;
  y?: number;
  /** Places a node in its own way. */
  iterator?: (node: Node, place: Point) => void;
}

/** The scale at which a node counts in a layout: one that pulses doesn't push its neighbours. */
export const layoutScale = ({ baseScale, baseScaleX, baseScaleY, scaleX, scaleY }: Node): Point => ({
  x: baseScaleX || baseScale || scaleX,
  y: baseScaleY || baseScale || scaleY,
});

export function layoutSize(node: Node): Size {
  const scale = layoutScale(node);
  return { width: node.width * Math.abs(scale.x), height: node.height * Math.abs(scale.y) };
}

const shifts = { [ALIGN_START]: 0.5, [ALIGN_CENTER]: 0, [ALIGN_END]: -0.5 };

/** Who reads Arabic words from the right looks for what follows them on their left. */
const isReadFromRight = (node: Node): boolean => node instanceof Label && node.isRightToLeft;

/** Puts nodes in a row or column and answers how long it is. */
export function arrangeWithMargins(nodes: readonly Node[], options: RowOptions = {}): number {
  const { direction = HORIZONTAL, margin = 0, align = ALIGN_CENTER, x, y, iterator } = options;
  const isRow = direction === HORIZONTAL;
  const start = (isRow ? x : y) ?? 0;
  let cursor = start;
  const isReversed = direction === TOP_TO_BOTTOM || (isRow && nodes.some(isReadFromRight));
  for (const node of isReversed ? [...nodes].reverse() : nodes) {
    const { width, height } = layoutSize(node);
    const place: Point = isRow
      ? { x: cursor + width * node.anchorX, y: y === undefined ? node.y : y - (0.5 - node.anchorY) * height }
      : { x: x === undefined ? node.x : x - (0.5 - node.anchorX) * width, y: cursor + height * node.anchorY };
    if (iterator) iterator(node, place);
    else if (isRow) node.setPositionRound(place.x, place.y + shifts[align] * node.height * node.scaleY);
    else node.setPositionRound(place.x + shifts[align] * node.width * node.scaleX, place.y);
    cursor += (isRow ? width : height) + margin;
  }
  return cursor - margin - start;
}
