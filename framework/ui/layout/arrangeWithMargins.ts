import { Label, type Node, type Point, type Size } from '../../../engine';

/** Direction of a layout. The first two are also directions in which a node can be hidden. */
export const HORIZONTAL = 0;
export const VERTICAL = 1;
export const TOP_TO_BOTTOM = 2;
export type Direction = 0 | 1 | 2;

export const ALIGN_START = 1;
export const ALIGN_CENTER = 2;
export const ALIGN_END = 3;

export interface RowOptions {
  /**
   * Rows follow the reading direction of their text. `VERTICAL` goes upwards; with `TOP_TO_BOTTOM`, the first node is
   * at the top.
   */
  direction?: Direction;
  margin?: number;
  align?: 1 | 2 | 3;
  /** Position of the common line (`y` of a row, `x` of a column) and of the start. */
  x?: number;
  y?: number;
  /** Places a node in a custom way. */
  iterator?: (node: Node, place: Point) => void;
}

/** Returns the scale of a node in a layout. Pulsing nodes use their scale at rest. */
export const layoutScale = ({ baseScale, baseScaleX, baseScaleY, scaleX, scaleY }: Node): Point => ({
  x: baseScaleX || baseScale || scaleX,
  y: baseScaleY || baseScale || scaleY,
});

export function layoutSize(node: Node): Size {
  const scale = layoutScale(node);
  return { width: node.width * Math.abs(scale.x), height: node.height * Math.abs(scale.y) };
}

const shifts = { [ALIGN_START]: 0.5, [ALIGN_CENTER]: 0, [ALIGN_END]: -0.5 };

/** After a right-to-left text, the row continues on the left. */
const isReadFromRight = (node: Node): boolean => node instanceof Label && node.isRightToLeft;

/** Arranges nodes in a row or column and returns its length. */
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
