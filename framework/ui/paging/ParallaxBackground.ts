import { director, Node } from '../../../engine';

/** Tiles overlap by this length, so that no gap can show between them. */
const OVERLAP = 2;

/** An endless background layer behind the pages of a strip. It moves more slowly than they do. */
export class ParallaxBackground extends Node {
  private readonly tiles: readonly [Node, Node];
  private stripPosition?: number;

  /** `ratio` is the fraction of the strip's movement that the layer follows. */
  constructor(
    private readonly ratio: number,
    private readonly axis: 'x' | 'y',
    createTile: () => Node,
  ) {
    super();
    this.tiles = [createTile(), createTile()];
    for (const tile of this.tiles) this.addChild(tile);
    this.scheduleUpdate();
  }

  override onEnter(): void {
    super.onEnter();
    const { width, height } = director.size;
    const middle = this.parent!.convertToNodeSpace({ x: width / 2, y: height / 2 });
    if (this.axis === 'x') this.y = middle.y;
    else this.x = middle.x;
    this.update();
  }

  override update(): void {
    const { axis, ratio, tiles } = this;
    const strip = this.parent![axis];
    if (strip === this.stripPosition) return;
    this.stripPosition = strip;
    this[axis] = -strip * (1 - ratio);
    const side = axis === 'x' ? 'width' : 'height';
    const size = tiles[0][side];
    const scrolled = -strip * ratio;
    const first = Math.floor(scrolled / size) * size;
    place(tiles[0], first);
    place(tiles[1], first + size - OVERLAP);

    function place(tile: Node, start: number): void {
      tile[axis] = start + size / 2;
      tile.visible = start - scrolled < director.size[side];
    }
  }
}
