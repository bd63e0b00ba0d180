import { type Coordinate, Node, type Rect, type Size, Sprite } from '../../../engine';
import { type Padding, sidesOf } from './wrapWithPadding';

interface SeparatorStyle {
  image: string;
  x?: Coordinate;
  y?: Coordinate;
}

export interface GridOptions {
  columns?: number;
  /** The first row is at the top, except with `BOTTOM_TO_TOP`. */
  direction?: number;
  margin?: { x?: number; y?: number };
  padding?: Padding;
  align?: { x?: 0 | 1 | 2; y?: 0 | 1 | 2 };
  /** Common size of all cells. By default, columns and rows have the size of their largest node. */
  cell?: Size;
  /** Images between columns (`horizontal`) and rows (`vertical`). */
  separator?: { horizontal?: SeparatorStyle; vertical?: SeparatorStyle };
}

const anchors = { 0: 0.5, 1: 0, 2: 1 };
const REVERSED = 256;

class Separator extends Sprite {}

/** Arranges nodes in columns and rows. */
export class GridLayout extends Node {
  static readonly ALIGN_CENTER = 0;
  static readonly ALIGN_START = 1;
  static readonly ALIGN_END = 2;
  static readonly BOTTOM_TO_TOP = 1;
  static readonly REVERSED = REVERSED;
  static readonly TOP_TO_BOTTOM = 257;

  constructor(
    nodes: readonly Node[],
    private readonly gridOptions: GridOptions = {},
  ) {
    super();
    for (const node of nodes) this.addChild(node);
    this.reshape();
  }

  reshape(): this {
    const { direction = GridLayout.TOP_TO_BOTTOM, margin = {}, padding = {}, align = {}, separator } = this.gridOptions;
    const { x: marginX = 0, y: marginY = 0 } = margin;
    const sides = sidesOf(padding);
    for (const child of [...this.children]) if (child instanceof Separator) this.removeChild(child);
    const rows = this.cutIntoRows();
    if (direction & REVERSED) rows.reverse();
    const widths = this.measureColumns(rows);

    let top = sides.bottom;
    rows.forEach((row, rowNumber) => {
      const height = this.gridOptions.cell?.height ?? largest(row.map((node) => node.height * node.scaleY));
      let left = sides.left;
      row.forEach((node, column) => {
        const width = widths[column]!;
        const anchorX = anchors[align.x ?? 0];
        const anchorY = anchors[align.y ?? 0];
        node.setAnchorPoint(anchorX, anchorY);
        node.setPositionRound(left + width * anchorX, top + height * anchorY);
        if (separator?.horizontal && column < row.length - 1)
          this.addSeparator(separator.horizontal, { x: left + width, y: top, width: marginX, height });
        if (separator?.vertical && rowNumber < rows.length - 1)
          this.addSeparator(separator.vertical, { x: left, y: top + height, width, height: marginY });
        left += width + marginX;
      });
      top += height + marginY;
    });
    const width = widths.reduce((sum, column) => sum + column + marginX, -marginX);
    this.setContentSize2(width + sides.left + sides.right, top - marginY + sides.top);
    return this;
  }

  private addSeparator({ image, x, y }: SeparatorStyle, gap: Rect): void {
    const sprite = new Separator(image);
    sprite.setPosition(
      gap.x + (x === undefined ? gap.width / 2 : sprite.calculateCoordinate(x, 'x', gap.width)),
      gap.y + (y === undefined ? gap.height / 2 : sprite.calculateCoordinate(y, 'y', gap.height)),
    );
    this.addChild(sprite);
  }

  private cutIntoRows(): Node[][] {
    const { columns = 1 } = this.gridOptions;
    const rows: Node[][] = [];
    this.children.forEach((node, index) => {
      if (index % columns === 0) rows.push([]);
      rows.at(-1)!.push(node);
    });
    return rows;
  }

  private measureColumns(rows: Node[][]): number[] {
    const { columns = 1, cell } = this.gridOptions;
    if (cell) return Array.from({ length: columns }, () => cell.width);
    const used = Math.max(0, ...rows.map((row) => row.length));
    return Array.from({ length: used }, (_, column) =>
      largest(rows.map((row) => (row[column] ? row[column].width * row[column].scaleX : 0))),
    );
  }
}

const largest = (lengths: number[]): number => Math.max(0, ...lengths);
